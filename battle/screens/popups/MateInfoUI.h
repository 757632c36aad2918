#pragma once
#include "battle/rules/stage/StageService.h"
#include "battle/screens/events/ScreenEvents.h"
#include "engine/assets/AddressableAssetPool.h"
#include "engine/canvas/pictures/Picture.h"
#include "engine/canvas/widgets/Buttons.h"
#include "engine/canvas/widgets/Text.h"
#include "shell/ViewModelBase.h"
#include "tables/BG_Mates.h"
#include "tales/lessons/TeachingService.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

namespace Components {

/// The words and pictures of the mate popup: the three things that a mate does, which of them comes next, and how far
/// the other two have come.
class MateInfoUnit : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(Tessaryn::Picture* head MEMBER head)
    Q_PROPERTY(QQuickText* name MEMBER name)
    Q_PROPERTY(QQuickText* skillName MEMBER skillName)
    Q_PROPERTY(Tessaryn::Picture* skillIcon MEMBER skillIcon)
    Q_PROPERTY(QQuickText* skillDes MEMBER skillDes)
    Q_PROPERTY(QQuickText* comboName MEMBER comboName)
    Q_PROPERTY(Tessaryn::Picture* comboIcon MEMBER comboIcon)
    Q_PROPERTY(QQuickText* comboCount MEMBER comboCount)
    Q_PROPERTY(QQuickText* comboDes MEMBER comboDes)
    Q_PROPERTY(QQuickText* exComboName MEMBER exComboName)
    Q_PROPERTY(Tessaryn::Picture* exComboIcon MEMBER exComboIcon)
    Q_PROPERTY(QQuickText* exComboCount MEMBER exComboCount)
    Q_PROPERTY(QQuickText* exComboDes MEMBER exComboDes)
    // For the signs beside the words
    Q_PROPERTY(int combos MEMBER combos NOTIFY filled)
    Q_PROPERTY(int combosNeeded MEMBER combosNeeded NOTIFY filled)
    Q_PROPERTY(int specials MEMBER specials NOTIFY filled)
    Q_PROPERTY(int specialsNeeded MEMBER specialsNeeded NOTIFY filled)

public:
    using Behaviour::Behaviour;
    void SetData(const Entity& entity, AddressableAssetPool& resLoader);

Q_SIGNALS:
    void filled();

private:
    void MarkNext(const BG_Mates& mate);

    Picture* head = nullptr;
    QQuickText* name = nullptr;
    QQuickText* skillName = nullptr;
    Picture* skillIcon = nullptr;
    QQuickText* skillDes = nullptr;
    QQuickText* comboName = nullptr;
    Picture* comboIcon = nullptr;
    QQuickText* comboCount = nullptr;
    QQuickText* comboDes = nullptr;
    QQuickText* exComboName = nullptr;
    Picture* exComboIcon = nullptr;
    QQuickText* exComboCount = nullptr;
    QQuickText* exComboDes = nullptr;
    int combos = 0;
    int combosNeeded = 1;
    int specials = 0;
    int specialsNeeded = 0;
};

}  // namespace Components

namespace UI {

class MateInfoUIModel : public ModelBase {};

class MateInfoUIView : public ViewBase {
public:
    Part<Node> AllNode{*this, "node"};
    Part<Node> Mask{*this, "mask"};
};

/// The popup "MateInfoUI", beside the mate that was touched. Its arguments are the mate and its place on the canvas.
class MateInfoUIViewModel : public ViewModelBase<MateInfoUIModel, MateInfoUIView> {
public:
    MateInfoUIViewModel(UIManager& uiManager, EventBus& eventSystem, Services::StageService& stageService,
                        AddressableAssetPool& addressableAssetPool,
                        Project::Services::TeachingService& teachingService);

protected:
    void SetupModel(MateInfoUIView& view, MateInfoUIModel& model) override;
    void OnEnable(MateInfoUIView& view, MateInfoUIModel& model) override;
    void OnDisable(MateInfoUIView& view, MateInfoUIModel& model) override;

private:
    EventBus& eventSystem;
    AddressableAssetPool& addressableAssetPool;
    Project::Services::TeachingService& teachingService;
    Subscriptions subscriptions;
};

}  // namespace UI

}  // namespace Tessaryn::Oathvane::Game::Battlefield
