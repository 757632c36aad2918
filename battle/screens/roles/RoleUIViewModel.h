#pragma once
#include <set>

#include "battle/rules/events/PlayerEvents.h"
#include "battle/rules/events/TimePointEvents.h"
#include "battle/rules/rounds/AnimationMessageSystem.h"
#include "battle/rules/stage/StageService.h"
#include "battle/screens/blows/AnimationService.h"
#include "battle/screens/events/ScreenEvents.h"
#include "battle/screens/roles/FlyingTexts.h"
#include "battle/screens/roles/RoleUIUnit.h"
#include "shell/ViewModelBase.h"

namespace Tessaryn::Oathvane::Game::Battlefield::UI {

using Components::RoleUIUnit;

class RoleUIModel : public ModelBase {
public:
    std::map<int, RoleUIUnit*> AllRoles;  ///< by position
    /// What the roles of a side had left when their shields were renewed. Their badges are set back to it when the
    /// banner of the round has gone; what came later is still to be shown.
    std::map<int, int> KeptShields;
};

class RoleUIView : public ViewBase {
public:
    void InitWithView(Node& view) override;

    /// Where the feet of each position stand, in the world.
    std::map<int, QPointF> Positions;
    Node* UIView = nullptr;
    Part<Picture> PredicDesImg{*this, "PredictionDes"};
    Part<Text> PredicDesTxt{*this, "PredictionDes/Des"};
    Part<Node> HidePredictionBtn{*this, "HidePrediction"};
};

/// The screen "BattleRoleUI": a widget for each position, and the one who listens to the battle for them. It passes on
/// skills and buffs to those who play them, offers targets to the arrow, and explains intents.
class RoleUIViewModel : public ViewModelBase<RoleUIModel, RoleUIView>, private Systems::AnimationBase {
public:
    RoleUIViewModel(UIManager& uiManager, EventBus& eventSystem, FrameLoop& loop, Scene& scene,
                    const Systems::AnimationMessageSystem& queue, Services::StageService& stageService,
                    AddressableAssetPool& addressableAssetPool, Services::AnimationService& animationService,
                    Services::FlyingTexts& flyingTexts);

protected:
    /// Makes all widgets at once: the battle must be able to speak to them before anything is shown.
    void SetupModel(RoleUIView& view, RoleUIModel& model) override;
    void SetupEvents(RoleUIView& view) override;

private:
    void CreateRole(Entity& role);
    void Arrange();
    RoleUIUnit* UnitAt(int position) const;
    /// The widget that shows this role now; none for a reserve whose picture hasn't come yet.
    RoleUIUnit* UnitOf(const Entity& role) const;

    Task<> ShowUltimate(EntityList roles);
    void Cheer(bool isEnemy);
    void NoteShields();
    void ResetShields(Enums::ReportType banner);

    void OnDeath(Entity& inPlace);
    Task<> FallWhenAllIsShown(Entity& dead);
    Task<> NoteNewcomer(Entity& role);
    Task<> ShowNewcomer(Entity& role, std::shared_ptr<const RoleUIUnit::Seen> seen);

    using BuffSteps = std::deque<Events::BuffAnimationUnit>;
    struct BuffBatch;
    void PlayBuffs(const Events::BuffAnimationRequest& request);
    Task<> ExecuteBuffAnimation(std::shared_ptr<const BuffSteps> steps, std::shared_ptr<BuffBatch> batch);
    void PlayBuffStep(const Events::BuffAnimationUnit& step);
    Task<> ShowBuffStep(std::shared_ptr<const Events::BuffAnimationUnit> step, double delay, bool isHit);

    void UpdateSelectEvent(SkillTargetType type);
    void SelectBtnHide();

    void UpdatePrediction(Entity& role, const Components::PredictionTable& predictions);
    void ShowPrediction(const RoleUIUnit& unit);
    static void PlaceBeside(Node& box, const RoleUIUnit& unit);
    void Light(const Entity* role);
    /// At one position, or everywhere with 0.
    void HidePrediction(int position);
    void HidePredictionDes();
    /// More than cards is concerned.
    static bool CheakSkillType(const std::vector<Prediction>& predictions);
    /// No single role and no whole side is meant.
    static bool CheakSkillTargetType(const std::vector<Prediction>& predictions);

    FrameLoop& loop;
    Scene& scene;
    const Systems::AnimationMessageSystem& queue;
    Services::StageService& stageService;
    AddressableAssetPool& addressableAssetPool;
    Services::AnimationService& animationService;
    Services::FlyingTexts& flyingTexts;
    RoleUIView* view = nullptr;
    RoleUIModel* model = nullptr;
    std::set<const Entity*> earlyIntents;  // of newcomers who aren't seen yet
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::UI
