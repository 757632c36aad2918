#pragma once
#include <map>
#include <set>

#include "campaign/camp/NewCampView.h"
#include "campaign/camp/VisitorPanel.h"
#include "run/camp/CampDeeds.h"
#include "run/camp/RecoverService.h"
#include "run/events/ScreenArguments.h"
#include "shell/ViewModelBase.h"
#include "shell/audio/Sounds.h"
#include "tales/lessons/TeachingService.h"
#include "tales/stories/StoryService.h"

namespace Tessaryn::Oathvane::Game::World::UI {

/// The camp: everybody who visits it today sits round the fire. The player walks up to somebody, who talks and then
/// does what he can do. Screens that open from here come back to the same visitor, by the two arguments that they
/// leave: who, and what he says now.
class NewCampViewModel : public ViewModelBase<EmptyModel, NewCampView> {
public:
    NewCampViewModel(UIManager& uiManager, Scene& scene, Canvas& canvas, FrameLoop& loop, EventBus& events,
                     AddressableAssetPool& pool, Project::Services::RecoverService& recoverService,
                     Services::StoreDataService& stock, Services::CampDeeds& deeds, TalkService& talks,
                     Project::Services::TeachingService& teaching, Project::Services::StoryService& stories);

protected:
    void SetupModel(NewCampView& view, EmptyModel& model) override;
    void OnEnable(NewCampView& view, EmptyModel& model) override;
    void OnDisable(NewCampView& view, EmptyModel& model) override;

private:
    // ---- who is here
    void ShowVisitorsOfTheDay(NewCampView& view);
    void SetupVisit(NewCampView& view);
    /// Buttons and tags lie over the figures, once the camp stands at rest.
    Task<> PlaceNames(NewCampView& view);
    void IsNeedGameHelp(NewCampView& view);
    void BeginStories();
    void Leave();

    // ---- with a visitor
    void Press(NewCampView& view, const Visitor& visitor);
    void GoOn(NewCampView& view);
    /// None when the panel can't be made.
    VisitorPanel* Open(NewCampView& view, const Visitor& visitor, const QString& title);
    void StepBack(NewCampView& view, const Visitor& visitor);
    void HidePanels(NewCampView& view);
    void WalkUpTo(NewCampView& view, Node* figure);
    void SetUp(VisitorPanel& panel, CampType who);
    /// What he can do for the player just now.
    void ShowAvailability(VisitorPanel& panel, CampType who);

    // ---- what visitors do
    void SetUpDoctor(VisitorPanel& panel);
    void SetUpMercenary(VisitorPanel& panel);
    void SetUpTrader(VisitorPanel& panel);
    void SetUpTutor(VisitorPanel& panel);
    void SetUpClerk(VisitorPanel& panel);
    void Cure(VisitorPanel& panel);
    /// How well trader or mercenary knows the player, and what his next gift costs, if he takes any more.
    void ShowFavour(VisitorPanel& panel, CampType who);
    void TakeGifts(VisitorPanel& panel, CampType who, const char* talk);
    void OpenScreen(const char* name, Arguments datas = {});
    void ShowTeam(Project::Enums::CampRoleType type);
    void HideLesson();

    /// What the lessons of the first days wait for, each once in a visit of the map.
    enum class Hook {
        Doctor,
        Mercenary,
        Trader,
        Tutor,
        Clerk,
        TeamAdjust,
        Forget,
        Buy,
        Employ,
        DoctorLeft,
        MercenaryLeft,
        TraderLeft
    };
    void Reach(Hook hook);
    /// Left without having been there: so many lessons about it are left out.
    void PassBy(Hook hook, int lessons);

    Scene& scene;
    Canvas& canvas;
    FrameLoop& loop;
    EventBus& events;
    AddressableAssetPool& pool;
    Project::Services::RecoverService& recoverService;
    Services::StoreDataService& stock;
    Services::CampDeeds& deeds;
    TalkService& talks;
    Project::Services::TeachingService& teaching;
    Project::Services::StoryService& stories;

    std::map<CampType, std::unique_ptr<VisitorPanel>> panels;
    std::set<Hook> reached;
    bool isHelpShown = false;
    AlternatingSound coins{"Coins", 2};
};

}  // namespace Tessaryn::Oathvane::Game::World::UI
