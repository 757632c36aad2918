#pragma once
#include "battle/rules/player/PlayerTurn.h"
#include "battle/rules/stage/StageService.h"
#include "battle/screens/events/ScreenEvents.h"
#include "engine/assets/AddressableAssetPool.h"
#include "engine/canvas/pictures/Picture.h"
#include "engine/canvas/widgets/Buttons.h"
#include "engine/motion/Tweens.h"
#include "shell/ViewModelBase.h"

namespace Tessaryn::Oathvane::Game::Battlefield::UI {

using Role = Tessaryn::Entity;

class PredictionModel : public ModelBase {};

/// What the role popup shows: one role of a side at a time, with its buffs or its next deeds.
class PredictionView : public ViewBase {
public:
    void InitWithView(Node& view) override;
    void SetServices(Services::RoleService& roles, AddressableAssetPool& pool, Tweens& moving);

    /// Told whenever another role is shown.
    std::function<void(Role&)> OnRole;

    void UpdateRole(Role& role, bool isShowBuff);
    /// The role of that head button.
    void ChangeRole(int index);
    void ChangeCamp(bool isEnemy, bool isAnimation);
    Part<Node> BkBtn{*this, "BKBtn"};

    /// One thing that a role means to do to another.
    struct SinglePrediction {
        Prediction prediction;
        int fromWho = 0;        ///< the position that it befalls
        bool isDebuff = false;  ///< a blow that also gives a debuff
        int times = 0;
    };
    /// Those of a role, but for what it means to do to the main role.
    static std::vector<SinglePrediction> GetPredictions(const Components::AttrComponent& role);
    /// In words; nothing for deeds that have none.
    static QString GetDesc(const SinglePrediction& deed);

private:
    /// One for each position of the side: who lives there, or else who fell there.
    EntityList RolesOf(bool isEnemy) const;
    bool IsOnRope(const Role& role) const;
    void UpdateTopBtn(bool isEnemy);
    void UpdateBuffNode(Node& row, const BG_Buff& buff, int layers);
    void UpdateInfo(Node& row, const SinglePrediction& deed);
    /// Empties the list and gives it so many rows.
    std::vector<Node*> Rows(const char* list, const char* rowTemplate, std::size_t count);
    void Show(Picture& picture, const QString& address);

    Services::RoleService* roleService = nullptr;
    AddressableAssetPool* addressableAssetPool = nullptr;
    Tweens* tweens = nullptr;
    Role* curRole = nullptr;
    bool IsEnemy = false;
    bool IsShowBuff = true;
    double PlayerWidth = 0;
    std::vector<Tween> switching;  // from one side to the other
};

/// The popup "PredictionUI". It opens in the player's turn only, when somebody asks for a role.
class PredictionViewModel : public ViewModelBase<PredictionModel, PredictionView> {
public:
    PredictionViewModel(UIManager& uiManager, EventBus& eventSystem, Services::RoleService& roleService,
                        Services::StageService& stageService, Services::PlayerTurn& turn,
                        AddressableAssetPool& addressableAssetPool, Tweens& tweens);

protected:
    void SetupModel(PredictionView& view, PredictionModel& model) override;
    void OnEnable(PredictionView& view, PredictionModel& model) override;
    void OnDisable(PredictionView& view, PredictionModel& model) override;

private:
    bool IsOpening() const;

    EventBus& eventSystem;
    Services::RoleService& roleService;
    Services::StageService& stageService;
    Services::PlayerTurn& turn;
    AddressableAssetPool& addressableAssetPool;
    Tweens& tweens;
    Entity* TargetRole = nullptr;
    bool IsShowBuff = true;
    bool IsLoading = false;
    Subscription Disposable;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::UI
