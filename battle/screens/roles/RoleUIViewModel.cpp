#include "battle/screens/roles/RoleUIViewModel.h"

#include "cards/face/CardContent.h"
#include "tables/BG_BuffAnimation.h"
#include "tables/BG_SkillLocalization.h"
#include "tables/Texts.h"

namespace Tessaryn::Oathvane::Game::Battlefield::UI {

using namespace Components;
using namespace Events;
using Enums::BattleUIEvent;
using Enums::ReportType;

namespace {

constexpr double Ground = -0.11;  // where feet stand
constexpr double Dimmed = 0.16;
constexpr double BetweenSteps = 1;  // seconds between two steps of one buff

int PositionOf(const Entity& role) {
    return role.Get<AttrComponent>().Position;
}

Entity* MeantBy(const BuffAnimationUnit& step) {
    return step.EffectRoles.empty() ? nullptr : step.EffectRoles.front();
}

}  // namespace

void RoleUIView::InitWithView(Node& object) {
    ViewBase::InitWithView(object);
    constexpr double places[] = {0.545, 1.085, 1.575, 2.065};
    for (int i = 0; i < 4; ++i) {
        Positions[i + 1] = {-places[i], Ground};
        Positions[i + 5] = {places[i], Ground};
    }
    UIView = &object;
}

RoleUIViewModel::RoleUIViewModel(UIManager& uiManager, EventBus& eventSystem, FrameLoop& loop, Scene& scene,
                                 const Systems::AnimationMessageSystem& queue, Services::StageService& stageService,
                                 AddressableAssetPool& addressableAssetPool,
                                 Services::AnimationService& animationService, Services::FlyingTexts& flyingTexts)
    : ViewModelBase("BattleRoleUI", uiManager),
      AnimationBase(eventSystem),
      loop(loop),
      scene(scene),
      queue(queue),
      stageService(stageService),
      addressableAssetPool(addressableAssetPool),
      animationService(animationService),
      flyingTexts(flyingTexts) {}

// ---------------------------------------------------------------- widgets

void RoleUIViewModel::SetupModel(RoleUIView& shown, RoleUIModel& data) {
    view = &shown;
    model = &data;
    for (Entity* role : stageService.GetAllRoles()) CreateRole(*role);
    Arrange();
    view->View().SendToBack();
    view->ViewBindingDisposables += view->HidePredictionBtn->Get<Button>({}).OnClick([this] { HidePredictionDes(); });
    view->ViewBindingDisposables += Canvas::Current().OnResize([this] {
        HidePredictionDes();
        Arrange();
    });
}

void RoleUIViewModel::CreateRole(Entity& role) {
    const int position = PositionOf(role);
    Node* widget = addressableAssetPool.TakeNow(QStringLiteral("RoleUIUnit.prefab"), view->UIView);
    Node* figures = scene.Find(QStringLiteral("MatesSprite"));
    if (!widget || !figures) throw Fault(QStringLiteral("no widget can be made for position %1").arg(position));
    auto& unit = widget->Get<RoleUIUnit>({});
    unit.SetData(role, stageService.GetAllRoles(), events, addressableAssetPool, *figures,
                 view->Positions.at(position));
    model->AllRoles[position] = &unit;
    unit.PredictionBtn().Get<Button>({}).SetClick([this, &unit] { ShowPrediction(unit); });
}

void RoleUIViewModel::Arrange() {
    for (const auto& [position, unit] : model->AllRoles) {
        const QPointF foot = view->Positions.at(position);
        unit->Object().Item().setProperty("magnification", Canvas::Current().Width() / Canvas::ReferenceWidth);
        const QPointF place = uiManager.WorldToUIPosition(QVector3D(QVector2D(foot)));
        unit->Object().Item().setPosition({place.x(), Canvas::Current().Height() - place.y()});
    }
}

RoleUIUnit* RoleUIViewModel::UnitAt(int position) const {
    const auto unit = model->AllRoles.find(position);
    return unit == model->AllRoles.end() ? nullptr : unit->second;
}

RoleUIUnit* RoleUIViewModel::UnitOf(const Entity& role) const {
    RoleUIUnit* unit = UnitAt(PositionOf(role));
    return unit && unit->self == &role ? unit : nullptr;
}

// ---------------------------------------------------------------- what it listens to

void RoleUIViewModel::SetupEvents(RoleUIView& shown) {
    ViewModelBase::SetupEvents(shown);
    auto& held = shown.Disposables;
    held += events.Subscribe<ReportOverEvents>([this](const ReportOverEvents& over) { ResetShields(over.reportType); });
    held += events.Subscribe<AddComboCountEvents>([this](const AddComboCountEvents& count) {
        if (RoleUIUnit* unit = UnitOf(*count.entity)) unit->AddComboCount(count);
    });
    held += events.Subscribe<RoleAnimationEvents>([this](const RoleAnimationEvents& skill) {
        if (!skill.Role || !skill.Role->Has<AttrComponent>()) return;
        const auto middle = [this](int position) {
            return (view->Positions.at(position) + view->Positions.at(position + 1)) / 2 + QPointF(0, 0.27);
        };
        animationService.playAnimation(skill, model->AllRoles, middle(2), middle(6));
    });
    held += events.Subscribe<RoleHitEvents>([this](const RoleHitEvents& hit) {
        if (RoleUIUnit* unit = UnitAt(hit.RolePos)) flyingTexts.ShowNumber(hit.Damage, hit.Shield, *unit);
    });
    held += events.Subscribe<RoleActionEvents>([this](const RoleActionEvents& moment) {
        if (moment.TimePoint == TimePoints::RoundEnd && moment.Role && moment.Role->Has<PlayerControlComponent>())
            HidePrediction(0);
    });
    held += events.Subscribe<RoleDeathEvents>([this](const RoleDeathEvents& death) { OnDeath(*death.Role); });
    held += events.Subscribe<UsedSkillEvents>([this](const UsedSkillEvents& used) {
        SelectBtnHide();
        UpdateSelectEvent(used.Skill->f_SkillTargetType());
    });
    // Also when a card is touched: whoever it is aimed at must stand in the light.
    held += events.Subscribe<SkillEndEvents>([this](const SkillEndEvents&) {
        SelectBtnHide();
        if (view->HidePredictionBtn->IsActive()) HidePredictionDes();
    });
    held += events.Subscribe<RoleUpdatePrediction>([this](const RoleUpdatePrediction& intent) {
        if (!intent.Role->Has<PlayerControlComponent>() && intent.Role->Get<AttrComponent>().CurrentHp > 0)
            UpdatePrediction(*intent.Role, intent.Predictions);
    });
    held += events.Subscribe<BuffAnimationRequest>([this](const BuffAnimationRequest& request) { PlayBuffs(request); });
    held += events.Subscribe<RoleSuckBlood>([this](const RoleSuckBlood& blood) {
        RoleUIUnit* player = UnitAt(1);
        if (!player) return;
        player->ChangeHP(blood.CurrentHp);
        flyingTexts.ShowNumber(blood.Result, 0, *player);
    });
    held += events.Subscribe<RoleSelectEvents>(
        [this](const RoleSelectEvents& chosen) { view->ViewTasks.Run(ShowUltimate(chosen.Roles)); });
    held += events.Subscribe<SpotlightEvents>([this](const SpotlightEvents& light) { Light(light.Role); });
    held += events.Subscribe<ShowReport>([this](const ShowReport& report) {
        if (report.reportType == ReportType::BattleVictory) Cheer(false);
        if (report.reportType == ReportType::BattleDefeated) Cheer(true);
    });
    held += events.Subscribe<BattleUIEvents>([this](const BattleUIEvents& event) {
        if (event.BattleUIEnevt == BattleUIEvent::UpDateShield) NoteShields();
    });
}

/// The leader calls, and for a moment light falls on those whom it is for.
Task<> RoleUIViewModel::ShowUltimate(EntityList roles) {
    const auto light = [this, &roles](bool on) {
        for (const Entity* role : roles)
            if (RoleUIUnit* unit = UnitOf(*role)) unit->Figure().ShowHalo(on);
    };
    if (RoleUIUnit* leader = UnitAt(1)) leader->Figure().Act(ActionType::SingRes);
    light(true);
    co_await loop.Seconds(0.9);
    light(false);
}

/// The battle is decided. Whoever still stands on the side that has won cheers.
void RoleUIViewModel::Cheer(bool isEnemy) {
    for (const auto& [position, unit] : model->AllRoles) {
        unit->Rest();
        if ((position > 4) == isEnemy && !unit->IsDown()) unit->Figure().Act(ActionType::SingRes);
    }
}

/// The rules have renewed the shields of a side; the badges follow when its banner has gone. What was gained since then
/// is queued behind the banner, and would otherwise be there twice.
void RoleUIViewModel::NoteShields() {
    for (const Entity* role : stageService.GetAllRoles())
        model->KeptShields[PositionOf(*role)] = role->Get<AttrComponent>().Shield;
}

void RoleUIViewModel::ResetShields(ReportType banner) {
    if (banner != ReportType::OurRound && banner != ReportType::EnemyRound) return;
    for (const auto& [position, unit] : model->AllRoles)
        if ((position > 4) == (banner == ReportType::EnemyRound)) unit->ResetSheild(model->KeptShields[position]);
}

// ---------------------------------------------------------------- falling and stepping in

void RoleUIViewModel::OnDeath(Entity& inPlace) {
    // Somebody alive has taken the place already; the fall of the other is still to be seen.
    if (inPlace.Get<AttrComponent>().CurrentHp > 0)
        view->ViewTasks.Run(NoteNewcomer(inPlace));
    else
        view->ViewTasks.Run(FallWhenAllIsShown(inPlace));
    const Entity* acting = stageService.GetCurActionRole();
    if (acting && PositionOf(*acting) == 1) HidePrediction(PositionOf(inPlace));
}

/// For whoever died without a picture that moves the bar.
Task<> RoleUIViewModel::FallWhenAllIsShown(Entity& dead) {
    co_await loop.Until([this] { return !queue.GetPlayingState(); });
    if (RoleUIUnit* unit = UnitOf(dead)) unit->UpdateHp(0);
}

/// On the next frame, when everything that happened in the killing call is queued.
Task<> RoleUIViewModel::NoteNewcomer(Entity& role) {
    co_await loop.NextFrame();
    const auto seen = std::make_shared<const RoleUIUnit::Seen>(RoleUIUnit::Look(role));
    AddAnimation([this, &role, seen] { view->ViewTasks.Run(ShowNewcomer(role, seen)); }, "a reserve who steps in");
}

Task<> RoleUIViewModel::ShowNewcomer(Entity& role, std::shared_ptr<const RoleUIUnit::Seen> seen) {
    if (RoleUIUnit* unit = UnitAt(PositionOf(role))) {
        unit->UpdateHp(0);
        co_await loop.Until([unit] { return unit->IsGone(); });
        // Whoever died in the same call has never been here.
        if (seen->hitPoints > 0) unit->StepIn(role, *seen);
        if (earlyIntents.erase(&role)) UpdatePrediction(role, role.Get<AttrComponent>().AllPredictions);
    }
    EndAnimation();
}

// ---------------------------------------------------------------- what buffs do

struct RoleUIViewModel::BuffBatch {
    std::size_t running;
    std::function<void()> finished;
};

void RoleUIViewModel::PlayBuffs(const BuffAnimationRequest& request) {
    if (request.AnimationInfos.empty()) return request.OnAnimationFinishCallback();
    const auto batch =
        std::make_shared<BuffBatch>(BuffBatch{request.AnimationInfos.size(), request.OnAnimationFinishCallback});
    for (const auto& [position, steps] : request.AnimationInfos)
        view->ViewTasks.Run(ExecuteBuffAnimation(std::make_shared<const BuffSteps>(steps), batch));
}

/// One role's buffs, a second apart. However it goes, it tells the batch that it is over.
Task<> RoleUIViewModel::ExecuteBuffAnimation(std::shared_ptr<const BuffSteps> steps, std::shared_ptr<BuffBatch> batch) {
    for (const BuffAnimationUnit& step : *steps) {
        Guarded("what a buff does", [&] { PlayBuffStep(step); });
        co_await loop.Seconds(BetweenSteps);
    }
    events.Publish(BuffAnimationFinish{steps->empty() ? nullptr : MeantBy(steps->front())});
    if (--batch->running == 0 && batch->finished) std::exchange(batch->finished, nullptr)();
}

void RoleUIViewModel::PlayBuffStep(const BuffAnimationUnit& step) {
    const BG_BuffAnimation* looks = step.Buff ? step.Buff->f_BuffAnimation() : nullptr;
    const RoleUIUnit* owner = UnitAt(PositionOf(*step.BuffRoles));
    if (!looks || !owner)
        LogError(QStringLiteral("策划瞧你干的好事，崩了"));
    else
        animationService.PlayBaseAnimation(looks->f_ActionAnimation(), looks->f_AniAudio(),
                                           animationService.PlaceOf(*owner, QStringLiteral("body")));
    const auto kept = std::make_shared<const BuffAnimationUnit>(step);
    view->ViewTasks.Run(ShowBuffStep(kept, looks ? looks->f_DelayTime() : 0, looks && looks->f_IsHit()));
}

Task<> RoleUIViewModel::ShowBuffStep(std::shared_ptr<const BuffAnimationUnit> step, double delay, bool isHit) {
    if (delay > 0) co_await loop.Seconds(delay);
    const Entity* meant = MeantBy(*step);
    RoleUIUnit* unit = meant ? UnitAt(PositionOf(*meant)) : nullptr;
    if (!unit) co_return;
    flyingTexts.ShowNumber(step->DeltaValue, step->Shield, *unit);
    unit->ChangeHP(step->Value);
    if (isHit) unit->Figure().HitAnimate();
}

// ---------------------------------------------------------------- aiming

void RoleUIViewModel::UpdateSelectEvent(SkillTargetType type) {
    EntityList marked;
    if (type == SkillTargetType::OurSingle || type == SkillTargetType::OurRandom || type == SkillTargetType::OurAll)
        marked = stageService.GetMates();
    if (type == SkillTargetType::EnemySingle || type == SkillTargetType::EnemyRandom ||
        type == SkillTargetType::EnemyAll)
        marked = stageService.GetEnemies();
    if (type == SkillTargetType::Self && stageService.GetPlayer()) marked = {stageService.GetPlayer()};
    const bool isChosen =
        type == SkillTargetType::OurSingle || type == SkillTargetType::EnemySingle || type == SkillTargetType::Self;

    OptionalRoleEvents optional;
    for (Entity* role : marked) {
        // A newcomer can be aimed at once it is seen.
        RoleUIUnit* unit = UnitOf(*role);
        if (!unit || unit->IsDown()) continue;
        unit->ShowSelect(true);
        optional.List.push_back({&unit->RoleImage(), isChosen ? role : nullptr});
    }
    // No arrow reaches them any more.
    for (const auto& [position, unit] : model->AllRoles)
        if (unit->IsDoomed()) unit->Figure().SetBrightness(Dimmed);
    events.Publish(optional);
}

void RoleUIViewModel::SelectBtnHide() {
    for (const auto& [position, unit] : model->AllRoles) {
        unit->ShowSelect(false);
        unit->SetAimed(false);
        if (unit->IsDoomed()) unit->Figure().SetBrightness(1);
    }
}

// ---------------------------------------------------------------- intents

void RoleUIViewModel::UpdatePrediction(Entity& role, const PredictionTable& predictions) {
    if (RoleUIUnit* unit = UnitOf(role))
        unit->UpdatePredictions(predictions);
    else
        earlyIntents.insert(&role);
}

bool RoleUIViewModel::CheakSkillTargetType(const std::vector<Prediction>& predictions) {
    return std::none_of(predictions.begin(), predictions.end(), [](const Prediction& one) {
        return one.SkillTargetType == SkillTargetType::OurSingle || one.SkillTargetType == SkillTargetType::OurAll ||
               one.SkillTargetType == SkillTargetType::EnemySingle || one.SkillTargetType == SkillTargetType::EnemyAll;
    });
}

bool RoleUIViewModel::CheakSkillType(const std::vector<Prediction>& predictions) {
    return std::any_of(predictions.begin(), predictions.end(), [](const Prediction& one) {
        return one.SkillType != SkillEffectType::DrawCard && one.SkillType != SkillEffectType::DrawAndPlayCard &&
               one.SkillType != SkillEffectType::GetCardBySkillType &&
               one.SkillType != SkillEffectType::ReShuffleDraw &&
               one.SkillType != SkillEffectType::GetCardBySkillPoolRandom;
    });
}

void RoleUIViewModel::ShowPrediction(const RoleUIUnit& unit) {
    const auto& attr = unit.self->Get<AttrComponent>();
    if (unit.self->Has<PlayerControlComponent>() || !attr.NextSkill) return;
    for (const auto& [position, other] : model->AllRoles) {
        const auto& meant = attr.AllPredictions.At(position);
        if (position == 1 && !meant.empty() && CheakSkillType(meant) && CheakSkillTargetType(meant)) continue;
        const bool isLit = !meant.empty() || other == &unit;
        other->Figure().SetBrightness(isLit ? 1 : Dimmed);
        other->Figure().ShowHalo(!meant.empty());
    }

    static const char* frames[] = {"cure", "shield", "attack", "debuff", "buff"};
    view->PredicDesImg->Show(
        addressableAssetPool.TakeAsset<Sprite>(QStringLiteral("PublicIcon.spriteatlas[Newbattle_img_behaviorboard_%1]")
                                                   .arg(QLatin1String(frames[int(unit.PredictionDesFrameType)]))));
    WriteRules(*view->PredicDesTxt,
               attr.NextSkill->f_SkillDesc() ? attr.NextSkill->f_SkillDesc()->LocalizedValue() : QString());
    Node& box = Node::Of(*view->PredicDesImg);
    box.SetActive(true);
    box.BringToFront();
    PlaceBeside(box, unit);
    view->HidePredictionBtn->SetActive(true);
}

/// Beside the sign, below the bar at the top, and wholly on the screen. The sign of somebody tall hangs before them:
/// then behind them, so that they stay in sight.
void RoleUIViewModel::PlaceBeside(Node& box, const RoleUIUnit& unit) {
    constexpr double gap = 18, topBar = 104, girth = 140;
    const QSizeF canvas = Canvas::Current().Size();
    const QRectF sign = unit.PredictionBtn().Area();
    const double width = box.Item().width(), height = box.Item().height();
    const double feet = unit.Object().Place().x();
    const double behind = (sign.right() < feet ? feet + girth : sign.right()) + gap;
    const bool hasRoom = behind + width < canvas.width() - gap;
    const double left = hasRoom ? behind : sign.left() - gap - width;
    const double bottom = std::min(sign.top(), canvas.height() - topBar - gap - height);
    box.SetPlace({left + width / 2, bottom + height / 2});
}

/// Whoever it is about stands in the light, the others in the dusk. With nobody all are as they were.
void RoleUIViewModel::Light(const Entity* role) {
    for (const auto& [position, unit] : model->AllRoles) {
        unit->Figure().SetBrightness(!role || unit->self == role ? 1 : Dimmed);
        unit->Figure().ShowHalo(role && unit->self == role);
    }
}

void RoleUIViewModel::HidePrediction(int position) {
    for (const auto& [at, unit] : model->AllRoles)
        if (position == 0 || at == position) unit->HidePrediction();
    HidePredictionDes();
}

void RoleUIViewModel::HidePredictionDes() {
    Node::Of(*view->PredicDesImg).SetActive(false);
    view->HidePredictionBtn->SetActive(false);
    Light(nullptr);
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::UI
