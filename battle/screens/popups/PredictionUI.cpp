#include "battle/screens/popups/PredictionUI.h"

#include "battle/rules/components/BuffComponents.h"
#include "battle/screens/roles/IntentSign.h"
#include "cards/face/CardContent.h"
#include "cards/roles/RoleNames.h"
#include "engine/canvas/widgets/Lists.h"
#include "tables/BG_BuffLocalization.h"
#include "tables/NamedRows.h"
#include "tables/Texts.h"

namespace Tessaryn::Oathvane::Game::Battlefield::UI {

using namespace Components;

namespace {

constexpr int HeadButtons = 4;
constexpr double EnemyWidth = 469;  // by how much the bar is longer for the enemy's side
constexpr QRgb playerBlue = qRgb(75, 156, 217), enemyRed = qRgb(255, 119, 113);
constexpr QRgb dmgRed = qRgb(255, 196, 214), sldBlue = qRgb(182, 250, 255);
constexpr QRgb buffBlue = qRgb(218, 250, 255), debuffPink = qRgb(254, 191, 235);

QString Icon(const char* name) {
    return QStringLiteral("PublicIcon.spriteatlas[%1]").arg(QLatin1String(name));
}
QString Deed(const char* name) {
    return QStringLiteral("SingleGameEnd.spriteatlas[%1]").arg(QLatin1String(name));
}

const QString& HeadOf(const AttrComponent& attr) {
    static const QString none;
    return attr.basicRoleData ? attr.basicRoleData->f_Icon().address : none;
}

}  // namespace

void PredictionView::InitWithView(Node& object) {
    ViewBase::InitWithView(object);
    PlayerWidth = object.Get("Info/TopBk/EnemyHeadBk").Item().width();
    for (int i = 0; i < HeadButtons; ++i)
        ViewBindingDisposables +=
            object.Get<Button>(QStringLiteral("Info/HeadBtns/Btn%1").arg(i)).OnClick([this, i] { ChangeRole(i); });
    ViewBindingDisposables += object.Get<Button>("Info/TopBk/MyHeadBk").OnClick([this] {
        if (IsEnemy) ChangeCamp(false, true);
    });
    ViewBindingDisposables += object.Get<Button>("Info/TopBk/EnemyHead").OnClick([this] {
        if (!IsEnemy) ChangeCamp(true, true);
    });
}

void PredictionView::SetServices(Services::RoleService& roles, AddressableAssetPool& pool, Tweens& moving) {
    roleService = &roles;
    addressableAssetPool = &pool;
    tweens = &moving;
}

void PredictionView::Show(Picture& picture, const QString& address) {
    picture.Show(addressableAssetPool->TakeAsset<Sprite>(address));
}

// ---------------------------------------------------------------- one role

void PredictionView::UpdateRole(Role& role, bool isShowBuff) {
    curRole = &role;
    IsShowBuff = isShowBuff;
    const auto& attr = role.Get<AttrComponent>();
    UpdateTopBtn(attr.Position > 4);
    View().Item().setProperty("name", attr.Role ? NameOf(*attr.Role) : QString());
    View().Get("Info/BuffView").SetActive(isShowBuff);
    View().Get("Info/InfoView").SetActive(!isShowBuff);
    if (isShowBuff) {
        const auto* held = role.Find<BuffComponent>();
        auto buffs = held ? held->AllBuffs.Entries() : BuffTable::EntryList();
        if (IsOnRope(role)) buffs.emplace_back(&*BuffRows::OnOneRope, 1);
        const auto rows = Rows("BuffView", "BuffRow.prefab", buffs.size());
        for (std::size_t i = 0; i < rows.size(); ++i) UpdateBuffNode(*rows[i], *buffs[i].first, buffs[i].second);
    } else {
        const auto deeds = GetPredictions(attr);
        const auto rows = Rows("InfoView", "IntentRow.prefab", deeds.size());
        for (std::size_t i = 0; i < rows.size(); ++i) UpdateInfo(*rows[i], deeds[i]);
    }
    if (OnRole) OnRole(role);
}

/// An ultimate leads the damage of somebody else to this one.
bool PredictionView::IsOnRope(const Role& role) const {
    for (const bool isEnemy : {true, false})
        for (const Role* other : RolesOf(isEnemy))
            if (const auto* bond = other->Find<DamageInfoComponent>(); bond && bond->PassiveRole == &role) return true;
    return false;
}

std::vector<Node*> PredictionView::Rows(const char* list, const char* rowTemplate, std::size_t count) {
    Node& area = View().Get(QStringLiteral("Info/") + QLatin1String(list));
    area.Get<ScrollArea>({}).SetOffset(0);  // a shorter list would lie above it, out of reach
    Node& content = area.Get("Viewport/Content");
    for (Node* row : content.Children()) AddressableAssetPool::Return(*row);
    std::vector<Node*> rows;
    for (std::size_t i = 0; i < count; ++i)
        if (Node* row = addressableAssetPool->TakeNow(QLatin1String(rowTemplate), &content)) rows.push_back(row);
    return rows;
}

void PredictionView::UpdateBuffNode(Node& row, const BG_Buff& buff, int layers) {
    Show(row.Get<Picture>("BuffIcon"), buff.f_RoleBuffImg().address);
    row.Get<Text>("BuffIcon/Layer").setText(QString::number(layers));
    row.Get<Text>("Name").setText(buff.f_BuffName() ? buff.f_BuffName()->LocalizedValue() : QString());
    if (buff.f_BuffDesc())
        WriteRules(row.Get<Text>("Desc"), buff.f_BuffDesc()->LocalizedValue());
    else
        LogError(QStringLiteral("策划！！！！没有配置%1buff的描述！").arg(buff.f_name()));
    Show(row.Get<Picture>({}),
         Icon(buff.f_BuffType() == BuffType::Buff ? "WindowA_img_board01buff" : "WindowA_img_board01debuff"));
}

// ---------------------------------------------------------------- a side and its heads

EntityList PredictionView::RolesOf(bool isEnemy) const {
    std::map<int, Role*> byPosition;
    EntityList side = isEnemy ? roleService->GetEnemies() : roleService->GetPartners();
    if (!isEnemy) side.push_back(roleService->GetPlayer());
    for (Role* role : side) {
        const auto& attr = role->Get<AttrComponent>();
        if (attr.Position < 1 || attr.Position > PredictionTable::Positions) continue;
        Role*& there = byPosition[attr.Position];
        if (!there || attr.CurrentHp > 0) there = role;
    }
    EntityList roles;
    for (const auto& [position, role] : byPosition) roles.push_back(role);
    return roles;
}

void PredictionView::UpdateTopBtn(bool isEnemy) {
    IsEnemy = isEnemy;
    const EntityList roles = RolesOf(isEnemy);
    for (std::size_t i = 0; i < HeadButtons; ++i) {
        Node& button = View().Get(QStringLiteral("Info/HeadBtns/Btn%1").arg(i));
        button.SetActive(i < roles.size());
        if (i >= roles.size()) continue;
        const Role& role = *roles[i];
        const auto& attr = role.Get<AttrComponent>();
        const bool lives = attr.CurrentHp > 0, isShown = &role == curRole;
        auto& board = button.Get<Picture>({});
        board.SetValue("_Alpha", lives ? 1 : 0);
        if (lives) Show(board, Icon(isShown ? "WindowA_btn_paging_s" : "WindowA_btn_paging_n"));
        auto& head = button.Get<Picture>("HeadIcon");
        Show(head, HeadOf(attr));
        head.SetValue("_Saturation", lives ? 1 : 0);
        head.SetValue("_Alpha", !lives ? 0.3 : isShown ? 1 : 0.55);
        button.Get("Dead").SetActive(!lives);
        button.Get<Button>({}).SetInteractable(lives);
        Show(button.Get<Picture>("Image"),
             QStringLiteral("Zhishiqi.spriteatlas[Newnewbattle_img_targetboard_%1]")
                 .arg(isEnemy ? QStringLiteral("enemy0%1").arg(RankOf(role)) : QStringLiteral("friend")));
        // The fallen stand outside their line: they have the number of their place on the whole field.
        button.Get<Text>("Image/Text").setText(QString::number(lives ? PlaceInSide(attr.Position) : attr.Position));
    }
}

void PredictionView::ChangeRole(int index) {
    const EntityList roles = RolesOf(IsEnemy);
    if (std::size_t(index) < roles.size()) UpdateRole(*roles[std::size_t(index)], IsShowBuff);
}

void PredictionView::ChangeCamp(bool isEnemy, bool isAnimation) {
    const EntityList side = RolesOf(isEnemy), other = RolesOf(!isEnemy);
    const auto living = std::find_if(side.begin(), side.end(),
                                     [](const Role* role) { return role->Get<AttrComponent>().CurrentHp > 0; });
    if (isAnimation && living == side.end()) return;  // nobody to show
    for (Tween& change : std::exchange(switching, {})) change.Kill();

    Node& title = View().Get("Info/TopBk/Title");
    const QString words = (isEnemy ? LanguageRows::EnemySide : LanguageRows::OurSide)->LocalizedValue();
    Node& toMine = View().Get("Info/TopBk/MyHeadBk");
    Node& toEnemy = View().Get("Info/TopBk/EnemyHead");
    Node& shown = isEnemy ? toMine : toEnemy;
    Node& hidden = isEnemy ? toEnemy : toMine;
    if (!other.empty()) Show(shown.Get<Picture>("MyHead"), HeadOf(other.front()->Get<AttrComponent>()));
    if (!shown.IsActive()) shown.Item().setOpacity(0);
    shown.SetActive(true);
    View().Item().setProperty("ofFoe", isEnemy);
    QQuickItem& bar = View().Get("Info/TopBk/EnemyHeadBk").Item();
    switching = {tweens->Number(bar, "width", PlayerWidth + (isEnemy ? EnemyWidth : 0), 0.5),
                 tweens->Fade(shown, 1, 0.25)};
    if (!isAnimation) {
        hidden.SetActive(false);
        title.Get<Text>({}).setText(words);
        title.Item().setOpacity(1);
        return;
    }
    UpdateRole(**living, IsShowBuff);
    switching.push_back(tweens->Fade(hidden, 0, 0.25).OnEnd([&hidden] { hidden.SetActive(false); }));
    switching.push_back(tweens->Row()
                            .Then(tweens->Fade(title, 0, 0.25))
                            .ThenCall([&title, words] { title.Get<Text>({}).setText(words); })
                            .Then(tweens->Fade(title, 1, 0.25)));
}

// ---------------------------------------------------------------- next deeds

std::vector<PredictionView::SinglePrediction> PredictionView::GetPredictions(const AttrComponent& role) {
    std::vector<SinglePrediction> deeds;
    for (int position = 2; position <= PredictionTable::Positions; ++position) {
        // A debuff belongs to what comes before it: to a blow, which then ends and hides what follows, or to another
        // deed.
        const auto& list = role.AllPredictions.At(position);
        std::vector<Prediction> open;
        const auto close = [&] {
            if (open.empty()) return;
            const bool isDebuff = open.size() > 1 && open.front().SkillType == SkillEffectType::Damage &&
                                  open.back().SkillType == SkillEffectType::Debuff;
            deeds.push_back({open.front(), position, isDebuff, open.front().EffectCount});
            open.clear();
        };
        for (std::size_t i = 0; i < list.size(); ++i) {
            const bool follows = !open.empty() && list[i].SkillType == SkillEffectType::Debuff;
            if (!follows) close();
            open.push_back(list[i]);
            if (!follows || open.front().SkillType != SkillEffectType::Damage) continue;
            close();
            ++i;
        }
        close();
    }
    return deeds;
}

QString PredictionView::GetDesc(const SinglePrediction& deed) {
    const QString range = RangeText(deed.prediction);
    const int least = deed.prediction.ValueRange.x;
    const bool isOften = deed.times >= 2;
    const auto text = [&](const auto& once, const auto& often) {
        return isOften ? FormatText(often->LocalizedValue(), range, deed.times)
                       : FormatText(once->LocalizedValue(), range);
    };
    if (deed.isDebuff) return text(LanguageRows::DamageDebuff, LanguageRows::DamageDebuffTimes);
    switch (deed.prediction.SkillType) {
        case SkillEffectType::Damage:
            return text(LanguageRows::Damage, LanguageRows::DamageTimes);
        case SkillEffectType::Curing:
            return FormatText(LanguageRows::Healing->LocalizedValue(), least);
        case SkillEffectType::Shield:
            return FormatText(LanguageRows::Shield->LocalizedValue(), least);
        case SkillEffectType::Debuff:
            return LanguageRows::Debuff->LocalizedValue();
        case SkillEffectType::Buff:
        case SkillEffectType::Purify:
        case SkillEffectType::Dispel:
            return LanguageRows::BuffOrCleanse->LocalizedValue();
        default:
            return {};
    }
}

void PredictionView::UpdateInfo(Node& row, const SinglePrediction& deed) {
    const auto showHead = [&](const char* name, const Role& role) {
        const auto& attr = role.Get<AttrComponent>();
        Node& head = row.Get(QLatin1String(name));
        Show(head.Get<Picture>({}), HeadOf(attr));
        auto& number = head.Get<Text>("Pos");
        number.setText(QString::number(attr.Position));
        number.setColor(attr.Position > 4 ? enemyRed : playerBlue);
    };
    const Role& target = roleService->GetRoleByPos(deed.fromWho);
    showHead("Head0", *curRole);
    showHead("Head1", target);
    row.Get("Arrow").SetTurn(&target == curRole ? 270 : 90);

    struct Look {
        QString icon;
        const char* board;
        QRgb tint;
    };
    const auto look = [&]() -> Look {
        if (deed.isDebuff) return {Deed("battle_behavior_debuff"), "WindowA_img_board01behaviorA", debuffPink};
        switch (deed.prediction.SkillType) {
            case SkillEffectType::Damage:
                return {Icon("battle_behavior_damage"), "WindowA_img_board01behaviorB", dmgRed};
            case SkillEffectType::Shield:
                return {Icon("battle_behavior_shield"), "WindowA_img_board01behaviorC", sldBlue};
            case SkillEffectType::Debuff:
                return {Icon("battle_behavior_debuff"), "WindowA_img_board01behaviorA", debuffPink};
            default:
                return {Icon("battle_behavior_unknown"), "WindowA_img_board01behaviorD", buffBlue};
        }
    }();
    Show(row.Get<Picture>("Predict"), look.icon);
    Show(row.Get<Picture>({}), Deed(look.board));
    auto& words = row.Get<Text>("Desc");
    words.setText(GetDesc(deed));
    words.setColor(look.tint);
}

// ---------------------------------------------------------------- the popup

PredictionViewModel::PredictionViewModel(UIManager& uiManager, EventBus& eventSystem,
                                         Services::RoleService& roleService, Services::StageService& stageService,
                                         Services::PlayerTurn& turn, AddressableAssetPool& addressableAssetPool,
                                         Tweens& tweens)
    : ViewModelBase("PredictionUI", uiManager),
      eventSystem(eventSystem),
      roleService(roleService),
      stageService(stageService),
      turn(turn),
      addressableAssetPool(addressableAssetPool),
      tweens(tweens) {
    Disposable = eventSystem.Subscribe<Events::ShowPredictionPanel>([this](const Events::ShowPredictionPanel& asked) {
        if (!asked.Role || IsOpening() || !this->stageService.IsInCombat() || !this->turn.IsOpen()) return;
        IsLoading = true;
        TargetRole = asked.Role;
        IsShowBuff = asked.IsShowBuff;
        // One that is open is shown anew, for whoever was asked for last.
        this->uiManager.HideUI(this->uiManager.GetUI(UIName()));
        this->uiManager.ShowDialog(UIName());
    });
}

/// One that couldn't be made is gone again, and can be asked for anew.
bool PredictionViewModel::IsOpening() const {
    return IsLoading && uiManager.GetUI(UIName());
}

void PredictionViewModel::SetupModel(PredictionView& view, PredictionModel&) {
    view.SetServices(roleService, addressableAssetPool, tweens);
    view.OnRole = [this](Entity& role) { eventSystem.Publish(Events::SpotlightEvents{&role}); };
    view.ViewBindingDisposables +=
        view.BkBtn->Get<Button>({}).OnClick([this, &view] { uiManager.HideUI(&view.Entity()); });
    view.Entity().Add<UICompleteComponent>();
}

void PredictionViewModel::OnEnable(PredictionView& view, PredictionModel&) {
    IsLoading = false;
    if (!TargetRole) return;
    view.ChangeCamp(TargetRole->Has<EnemyComponent>(), false);
    view.UpdateRole(*TargetRole, IsShowBuff);
}

void PredictionViewModel::OnDisable(PredictionView& view, PredictionModel& model) {
    ViewModelBase::OnDisable(view, model);
    eventSystem.Publish(Events::SpotlightEvents{});
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::UI
