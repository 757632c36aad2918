#pragma once
#include "campaign/events/RandomEventUIView.h"
#include "run/days/RandomEventDisposeService.h"
#include "run/save/SaveLoadService.h"
#include "shell/SceneManager.h"
#include "shell/ViewModelBase.h"
#include "tables/BG_RandomEvent.h"
#include "tales/lessons/TeachingService.h"
#include "tales/talks/TalkService.h"

namespace Tessaryn::Oathvane::Game::World::UI {

/// The parts of one answer.
struct ButtonUnit {
    explicit ButtonUnit(ResponseButton& button);

    ResponseButton* responseButton;
    Button* SpecialBtn;
    Button* NormalBtn;
    Button* PreviewBtn;  ///< says that the answer is rare
    Text* PreviewValue;
    Picture* UnderLine;
    Text* EffectDescribe;
    Text* OptionValue;
};

class RandomEventUIModel : public ModelBase {
public:
    /// What the answers on show stand for. Empty once one has been given.
    std::map<const ResponseButton*, const BG_RandomEvent*> ButtonCondition;
    std::map<const ResponseButton*, ButtonUnit> buttonPool;
    std::function<void()> RandomEventFinishCallback;
};

/// Somebody by the road: says what he wants, offers answers, and does what was chosen. When all is said, the fight or
/// the replace dialog follows that it has led to. Until then nothing of it is in the save file.
class RandomEventUIViewModel : public ViewModelBase<RandomEventUIModel, RandomEventUIView> {
public:
    RandomEventUIViewModel(EventBus& eventSystem, Project::Services::TalkService& talkService,
                           Services::RandomEventDisposeService& randomEventDisposeService, AddressableAssetPool& pool,
                           Project::Services::TeachingService& teachingService, SceneManager& sceneManager,
                           UIManager& uiManager, Project::Services::SaveLoadService& saveLoadService);

protected:
    void SetupModel(RandomEventUIView& view, RandomEventUIModel& model) override;
    void OnEnable(RandomEventUIView& view, RandomEventUIModel& model) override;
    void OnDisable(RandomEventUIView& view, RandomEventUIModel& model) override;

private:
    void StartEvent(RandomEventUIView& view, RandomEventUIModel& model);
    void FinishEvent(RandomEventUIView& view, RandomEventUIModel& model);
    static void ShowLine(Line& line);
    void BtnController(RandomEventUIModel& model, ResponseButton& button, const Answer& response);
    void Choose(RandomEventUIModel& model, const ResponseButton& button);
    static QString EffectDescController(const BG_RandomEvent& option);
    void LeaveForBattle();
    void OpenReplaceDialog(const Events::NoRoomLeft& newcomer);
    void Die(RandomEventUIView& view, RandomEventUIModel& model);

    EventBus& eventSystem;
    Project::Services::TalkService& talkService;
    Services::RandomEventDisposeService& randomEventDisposeService;
    AddressableAssetPool& pool;
    Project::Services::TeachingService& teachingService;
    SceneManager& sceneManager;
    Project::Services::SaveLoadService& saveLoadService;
    BG_Events* randomEvent = nullptr;
};

}  // namespace Tessaryn::Oathvane::Game::World::UI
