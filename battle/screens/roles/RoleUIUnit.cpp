#include "battle/screens/roles/RoleUIUnit.h"

#include "battle/screens/events/ScreenEvents.h"
#include "shell/audio/Sounds.h"
#include "tables/BG_ComboCount.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

using namespace Events;

RoleUIUnit::~RoleUIUnit() {
    signFade.Kill();
}

RoleUIUnit::Seen RoleUIUnit::Look(const Entity& role) {
    const auto& attr = role.Get<AttrComponent>();
    Seen seen{attr.CurrentHp, attr.Shield, {}};
    if (const auto* held = role.Find<BuffComponent>()) seen.buffs = held->AllBuffs.Entries();
    return seen;
}

// ---------------------------------------------------------------- whom it shows

void RoleUIUnit::SetData(Entity& entity, const EntityList& entities, EventBus& events, AddressableAssetPool& pool,
                         Node& holder, QPointF where) {
    eventSystem = &events;
    resLoader = &pool;
    AllRoles = entities;
    figures = &holder;
    home = where;
    place = entity.Get<AttrComponent>().Position;
    Object().Item().setObjectName(QStringLiteral("Role%1").arg(place));
    bar = &Node::Of(*hpProgressBar).Get<ProgressBar>({});
    figure = std::make_unique<RoleFigure>(*tweens);
    buffs = std::make_unique<BuffBar>(Object(), Node::Of(*buffContent), pool, *tweens, Loop());
    Fill(entity, Look(entity));

    const auto onClick = [this](Node& button, auto event) {
        disposables += button.Get<Button>({}).OnClick([this, event] { eventSystem->Publish(event(*this)); });
    };
    onClick(Node::Of(*buffBtn), [](RoleUIUnit& unit) { return ShowPredictionPanel{unit.self, true}; });
    for (const char* name : {"comboButton", "combocount"})
        onClick(*Object().FindAnywhere(name), [](RoleUIUnit& unit) {
            return ShowMateInfoPanel{unit.self, unit.Object().Place()};
        });

    disposables += bar->OnDecreaseStart([this] {
        if (bar->Fraction() > 0) Node::Of(*hpMark).SetActive(true);
    });
    disposables += bar->OnDecreaseStop([this] {
        if (bar->Fraction() == 0) figure->Fall([this] { Disappear(); });
    });
    disposables += bar->OnIncreaseStop([this] {
        if (bar->Fraction() >= 1) Node::Of(*hpMark).SetActive(false);
    });

    events.Publish(BuffUICallback{place, [this](const BuffInfluence& changes) { AddBuff(changes); }});
    events.Publish(Systems::UpdateHpCallback{place, [this](int hitPoints) { UpdateHp(hitPoints); }});
}

void RoleUIUnit::StepIn(Entity& entity, const Seen& seen) {
    Object().SetActive(true);
    Fill(entity, seen);
    figure->StepIn();
    PlaySound("ReserveEnter");
}

void RoleUIUnit::Fill(Entity& entity, const Seen& seen) {
    self = &entity;
    isDown = isGone = false;
    ShowSelect(false);
    SetAimed(false);
    figure->LoadInit(entity, *figures, home, *resLoader);
    if (Node* ofTheLast = figure->AnimateCreater()->FindAnywhere(QStringLiteral("SecondPhase"))) ofTheLast->Destroy();
    stature = figure->Stature();
    reach = figure->Reach();
    Q_EMIT roleChanged();
    ShowPosition(entity);
    FillBar(entity.Get<AttrComponent>(), seen.hitPoints);
    SetShield(seen.shield);
    buffs->Fill(seen.buffs);
    SetComboInfo();
    signFade.Kill();
    Node::Of(*predictionObj).SetActive(false);
    PredictionBtn().Get<Button>({}).SetInteractable(false);
}

void RoleUIUnit::ShowPosition(const Entity& role) {
    const QString board =
        role.Has<EnemyComponent>() ? QStringLiteral("enemy0%1").arg(RankOf(role)) : QStringLiteral("friend01");
    positionTag->Show(resLoader->TakeAsset<Sprite>(
        QStringLiteral("BuffIcon.spriteatlas[Newbattle_img_positionboard_%1]").arg(board)));
    position->setText(QString::number(PlaceInSide(place)));
}

void RoleUIUnit::Disappear() {
    isGone = true;
    Object().SetActive(false);
}

// ---------------------------------------------------------------- life

void RoleUIUnit::FillBar(const AttrComponent& attr, int hitPoints) {
    bar->SetSuffix(QStringLiteral("/%1").arg(attr.MaxHp));
    bar->SetMultiplier(attr.MaxHp);
    bar->Set(attr.MaxHp > 0 ? double(hitPoints) / attr.MaxHp : 0);
    Node::Of(*hpMark).SetActive(bar->Fraction() < 1);
}

void RoleUIUnit::UpdateHp(int curHp) {
    if (isDown) return;
    isDown = curHp <= 0;
    bar->MoveTo(double(curHp) / self->Get<AttrComponent>().MaxHp);
    if (!isDown) return;
    ShowSelect(false);
    HidePrediction();
}

void RoleUIUnit::SetShield(int value) {
    oldShield = std::max(0, value);
    Node::Of(*shield).Get<Text>("text").setText(QString::number(oldShield));
    Node::Of(*shield).SetActive(oldShield > 0);
}

int RoleUIUnit::UpdateShield(int change) {
    change = std::max(change, -oldShield);
    if (isDown || change == 0) return change;
    static AlternatingSound gained("Shield", 2);
    if (change > 0) gained.Play();
    if (oldShield + change == 0) PlaySound("ShieldBreak");
    SetShield(oldShield + change);
    return change;
}

void RoleUIUnit::ResetSheild(int kept) {
    if (!isDown) SetShield(kept);
}

// ---------------------------------------------------------------- buffs and combo

void RoleUIUnit::AddBuff(const BuffInfluence& changes) {
    const auto completed = [this] { eventSystem->Publish(CompleteBuffUI{}); };
    if (isDown) return completed();
    buffs->AddBuff(changes, completed);
    for (BG_Buff* buff : changes.Buff) ShowSecondPhase(*buff);
}

/// Whoever is great and has lost half of their life may have learned something for the rest of the battle.
void RoleUIUnit::ShowSecondPhase(const BG_Buff& learned) {
    const auto& attr = self->Get<AttrComponent>();
    if (learned.f_BuffType() != BuffType::Ability || attr.Role->f_NpcType() != NpcTypes::Boss) return;
    Node* fighter = figure->AnimateCreater();
    if (2 * attr.CurrentHp > attr.MaxHp || !fighter || fighter->FindAnywhere(QStringLiteral("SecondPhase"))) return;
    if (resLoader->TakeNow(QStringLiteral("SecondPhase.prefab"), fighter)) PlaySound("Strength");
}

void RoleUIUnit::SetComboInfo() {
    const auto& attr = self->Get<AttrComponent>();
    for (const char* name : {"countimageList", "combocount", "comboButton"})
        Object().FindAnywhere(name)->SetActive(attr.Mate != nullptr);
    if (!attr.Mate) return;
    const BG_Role& role = *attr.Role;
    for (const BG_ComboCount* count : attr.Mate->f_ComboCount()) {
        if (count->f_ComboType() == ComboType::SelfCombo)
            ShowSpecials(count->f_TotalCount(), role.f_ExComboCount());
        else if (count->f_ComboType() == role.f_ComboCountType())
            ShowCombo(count->f_TotalCount(), role.f_ComboCount());
    }
}

void RoleUIUnit::AddComboCount(const AddComboCountEvents& count) {
    if (!self->Get<AttrComponent>().Mate) return;
    if (count.comboType == ComboType::SelfCombo)
        ShowSpecials(count.Count, count.Target);
    else
        ShowCombo(count.Count, count.Target);
}

void RoleUIUnit::ShowCombo(int count, int needed) {
    QQuickItem& meter = Object().FindAnywhere("combocount")->Item();
    const int before = meter.property("done").toInt();
    if (count >= needed && before < needed && before > 0) PlaySound("ComboFull");
    meter.setProperty("needed", std::max(1, needed));
    meter.setProperty("done", std::min(count, needed));
}

void RoleUIUnit::ShowSpecials(int count, int needed) {
    Node& content = *Object().FindAnywhere("countimageList/Viewport/Content");
    for (Node* pip : content.Children()) AddressableAssetPool::Return(*pip);
    for (int i = 0; i < needed; ++i)
        resLoader->TakeNow(i < count ? QStringLiteral("comboCount2.prefab") : QStringLiteral("comboCount.prefab"),
                           &content);
}

// ---------------------------------------------------------------- intent

void RoleUIUnit::UpdatePredictions(const PredictionTable& predictions) {
    const auto sign = IntentSign::Read(predictions, *self, AllRoles);
    if (!sign || isDown) return HidePrediction();
    PredictionDesFrameType = sign->frame;
    PredictionBtn().Get<Button>({}).SetInteractable(true);
    for (const auto& [name, value] :
         std::initializer_list<std::pair<const char*, QVariant>>{{"deed", sign->deed},
                                                                 {"value", sign->value},
                                                                 {"position", sign->position},
                                                                 {"ofFoe", sign->isForEnemies},
                                                                 {"ofAll", sign->isForAll},
                                                                 {"rank", sign->rank}})
        predictionObj->setProperty(name, value);
    Node& object = Node::Of(*predictionObj);
    object.Get<Text>("Value").setColor(sign->tint);
    if (!object.IsActive()) object.Item().setOpacity(0);
    object.SetActive(true);
    signFade.Kill();
    signFade = tweens->Fade(object, 1, 1);
}

void RoleUIUnit::HidePrediction() {
    PredictionBtn().Get<Button>({}).SetInteractable(false);
    Node& object = Node::Of(*predictionObj);
    if (!object.IsActive()) return;
    signFade.Kill();
    signFade = tweens->Fade(object, 0, 1).OnEnd([&object] { object.SetActive(false); });
}

void RoleUIUnit::Rest() {
    HidePrediction();
    Object().FindAnywhere("comboButton")->SetActive(false);
    for (const char* name : {"combocount", "countimageList"}) tweens->Fade(*Object().FindAnywhere(name), 0, 1);
}

void RoleUIUnit::MakeRoomForNumbers() {
    Node& object = Node::Of(*predictionObj);
    if (!object.IsActive() || !PredictionBtn().Get<Button>({}).IsInteractable()) return;
    signFade.Kill();
    signFade = tweens->Row().Then(tweens->Fade(object, 0.15, 0.1)).ThenWait(1).Then(tweens->Fade(object, 1, 0.4));
}

// ---------------------------------------------------------------- aiming

void RoleUIUnit::SetAimed(bool on) {
    if (std::exchange(isAimed, on) != on) Q_EMIT aimedChanged();
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
