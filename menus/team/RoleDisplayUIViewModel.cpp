#include "menus/team/RoleDisplayUIViewModel.h"

#include "cards/roles/IdleFigure.h"
#include "cards/roles/MateTexts.h"
#include "cards/roles/RoleNames.h"
#include "run/Run.h"
#include "run/events/StatusEvents.h"
#include "run/team/StatusService.h"
#include "tables/BG_BasicRole.h"
#include "tables/BG_Mates.h"
#include "tables/BG_RoleGrow.h"
#include "tables/NamedRows.h"

namespace Tessaryn::Oathvane::Game::Project::UI {

namespace Run = Battlefield::Run;
using Events::StatusEvent;
using Events::StatusEventClass;

namespace {

constexpr int Places = 4;
constexpr int Signs = 3;
constexpr double ShortestBar = 20;

QString TeamSprite(const char* name) {
    return QStringLiteral("Team.spriteatlas[NewTeam_img_%1]").arg(QLatin1String(name));
}

/// What somebody is best at, as a badge in the list and as a sign beside the picture.
struct Inclination {
    QString name;
    const char* badge;
    const char* sign;
    const char* colour = "#f2988c";  ///< of the word on the badge
};
Inclination InclinationOf(const BG_Role* role) {
    switch (role ? role->f_NPCInclination() : NPCInclination::Help) {
        case NPCInclination::Attack:
            return {LanguageRows::InclinationAttack->LocalizedValue(), "definition01", "directivity"};
        case NPCInclination::Defence:
            return {LanguageRows::InclinationDefence->LocalizedValue(), "definition03", "detaildefinition03",
                    "#8cdef2"};
        case NPCInclination::Healing:
            return {LanguageRows::InclinationHealing->LocalizedValue(), "definition02", "detaildefinition02",
                    "#bdf28c"};
        default:
            return {{}, "definitionempty", nullptr};
    }
}

const char* FrameOf(NpcQuality quality) {
    switch (quality) {
        case NpcQuality::Green:
            return "framegreen";
        case NpcQuality::Blue:
            return "frameblue";
        case NpcQuality::Purple:
            return "framepurple";
        case NpcQuality::Gold:
            return "framegold";
        default:
            return "frame";
    }
}

bool IsMainRole(const BG_Role& role) {
    return role.f_NpcType() == NpcTypes::MainRole;
}

/// The run's first mate of that role.
const BG_Mates* MateOf(const BG_Role& role) {
    for (const BG_Mates* mate : Run::Player().f_Mates())
        if (mate->f_Role() == &role) return mate;
    return nullptr;
}

}  // namespace

// --- the list

void RoleDisplayUIViewModel::SetupModel(View& view, Model& model) {
    model.HpBarWidth = view.HpBar->Item().width();
    // The moving figure is a shadow on the tent: the cloth shows through it.
    view.ModelPlayer->SetValue(QStringLiteral("_Alpha"), 0.6);
    model.ExitCallback = [this] { uiManager.HideUI(); };
    model.Talents.Setup(*view.TalentContent, pool);
    for (int i = 0; i < Signs; ++i)
        model.SkillUnits.emplace_back(view.SkillPanel->Get(QStringLiteral("SkillIcon%1").arg(i + 1)), i);
    for (const SkillUnit& unit : model.SkillUnits) {
        unit.Skill->OnPress = [this, &unit, &view, &model] { UpdateSkillDesc(unit, view, model); };
        unit.Skill->OnOut = [&view] { view.SkillDesc->Object().SetActive(false); };
    }
    view.ViewBindingDisposables += view.RoleList->OnItems([this, &view, &model](const std::vector<Node*>& items) {
        for (Node* item : items) model.RoleUnits.emplace(item, *item);
        view.RoleList->SetUpdate([this, &model](int position, Node& item) { UpdateCard(position, item, model); });
        view.RoleList->SetClick([this, &view, &model](int position) { Pick(position, view, model); });
        FixRolelist(view, model);
        if (Entity* screen = uiManager.GetUI(UIName())) screen->Add<UICompleteComponent>();
    });
}

void RoleDisplayUIViewModel::OnEnable(View& view, Model& model) {
    ViewModelBase::OnEnable(view, model);
    view.Disposables += view.ExitBtn->OnClick([&model] {
        if (model.ExitCallback) model.ExitCallback();
    });
    model.Type = view.Datas().Get<RoleListType>(view.Datas().Count() - 1);
    model.Data = roleDisplayService.GetData(model.Type);
    model.Picked = 0;
    if (BG_Role* role = BG_Role::GetEntity(model.Data.ShowRole)) UpdateDetail(*role, view, model);
    FixRolelist(view, model);
    events.Publish(StatusEventClass{StatusEvent::ShowBackBtn});
    events.Publish(StatusEventClass{StatusEvent::Update});
}

void RoleDisplayUIViewModel::FixRolelist(View& view, Model& model) {
    while (model.Data.AllRole.size() < Places) model.Data.AllRole += BGId();
    const bool isLong = model.Data.AllRole.size() > Places;
    view.RoleList->SetHorizontal(isLong);
    Node::Of(*view.Mask).SetActive(isLong);
    UpdateStatus(view, model);
    view.RoleList->SetCount(int(model.Data.AllRole.size()));
    view.RoleList->Refresh();
}

void RoleDisplayUIViewModel::UpdateStatus(View& view, Model& model) {
    view.Status->SetActive(model.Type != RoleListType::InitTeam);
    if (model.Type == RoleListType::InitTeam) return;
    const bool isMain = model.Type == RoleListType::InitMainRole;
    const auto show = [this](Picture& picture, const char* name) {
        picture.Show(pool.TakeAsset<Sprite>(QStringLiteral("OpenGame.spriteatlas[%1]").arg(QLatin1String(name))));
    };
    show(*view.Tips, isMain ? "Main_img_icon_light_1_player_0" : "Main_img_icon_light_1_npc_0");
    show(*view.Role, isMain ? "Main_img_icon_player" : "Main_img_icon_npc_1");
    show(*view.Mask, isMain ? "Main_img_shade_player_0" : "Main_img_shade_teammate_0");
}

void RoleDisplayUIViewModel::UpdateCard(int position, Node& item, Model& model) {
    const BG_Role* role = BG_Role::GetEntity(model.Data.AllRole.value(position));
    const bool isTeam = model.Type == RoleListType::InitTeam;
    const RoleUnit& unit = model.RoleUnits.at(&item);
    const auto show = [this](Picture& picture, const char* name) {
        picture.Show(pool.TakeAsset<Sprite>(TeamSprite(name)));
    };

    Node::Of(*unit.Type).SetActive(isTeam);
    unit.Selected->Object().SetActive(!isTeam);
    unit.Selected->SetInteractable(role && model.Data.UnlockRole.value(position));
    unit.Mask->SetActive(position != model.Picked);
    item.Get<Button>({}).SetInteractable(role);

    Node::Of(*unit.RoleName).SetActive(role);
    Node::Of(*unit.Portrait).SetActive(role);
    unit.Icon->SetActive(!role);
    show(*unit.PortraitBG, role ? "borad" : "emptyborad 1");
    if (role) {
        unit.Portrait->Show(pool.TakeAsset<Sprite>(role->f_BasicRole()->f_ImgHalf().address));
        unit.RoleName->setText(NameOf(*role));
    }
    const bool hasRarity = role && isTeam && !IsMainRole(*role);
    show(*unit.LevelBorder, !role ? "frameempty" : hasRarity ? FrameOf(role->f_NpcQuality()) : "frame");
    if (!isTeam) return;
    const Inclination leaning = InclinationOf(role);
    show(*unit.Type, leaning.badge);
    unit.TypeName->setText(leaning.name);
    unit.TypeName->setColor(leaning.colour);
}

void RoleDisplayUIViewModel::Pick(int position, View& view, Model& model) {
    BG_Role* role = BG_Role::GetEntity(model.Data.AllRole.value(position));
    if (!role) return;
    model.Picked = position;
    model.ChooseRole = role;
    UpdateDetail(*role, view, model);
    view.RoleList->Refresh();
}

// --- the one who is picked

void RoleDisplayUIViewModel::UpdateDetail(BG_Role& role, View& view, Model& model) {
    model.ChooseRole = &role;
    view.SkillDesc->Object().SetActive(false);
    view.TalentPanel->SetActive(IsMainRole(role));
    view.SkillPanel->SetActive(!IsMainRole(role));
    UpdateBasic(role, view, model);
    UpdateSkill(role, view, model);
    if (IsMainRole(role)) model.Talents.Show(cultivateService.GetTypeTalents(role));
}

void RoleDisplayUIViewModel::UpdateBasic(const BG_Role& role, View& view, Model& model) {
    const BG_BasicRole& figure = *role.f_BasicRole();
    view.RoleName->setText(NameOf(role));
    UpdateHitPoints(role, view, model);

    const Inclination leaning = InclinationOf(&role);
    view.BiasValue->setText(leaning.name);
    if (leaning.sign) view.BiasIcon->Show(pool.TakeAsset<Sprite>(TeamSprite(leaning.sign)));

    view.Portrait->Show(pool.TakeAsset<Sprite>(figure.f_ImgNormal().address));
    view.RoleModel->Show(pool.TakeAsset<Sprite>(figure.f_ModelRes().address));
    if (!Components::PlayIdle(*view.ModelPlayer, figure, pool))
        LogInfo(QStringLiteral("缺少角色%1的待机动画").arg(role.f_name()));
}

void RoleDisplayUIViewModel::UpdateHitPoints(const BG_Role& role, View& view, Model& model) {
    int current = 0, maximum = 0;
    if (model.Type != RoleListType::InitTeam) {
        const NpcTypes kind = role.f_NpcType();
        const bool isMate = kind == NpcTypes::GoodFriend || kind == NpcTypes::Mate;
        const float extra = IsMainRole(role) ? cultivateService.GetTalentEffect(TalentType::Start_ExtraHP, &role)
                            : isMate         ? cultivateService.GetTalentEffect(TalentType::AllMate_MaxHP_UP, nullptr)
                                             : 0;
        current = maximum = Run::First(role.f_RoleGrow(), "growth of that role").f_HP() + int(extra);
    } else {
        // By their places, as in the list: two can be of the same role. A battle tells how they stand there.
        const auto* fighting = view.Datas().Find<std::vector<Services::RoleInfo>>(0);
        auto team = fighting ? *fighting : Services::StatusService().GetRoles();
        std::erase_if(team, [](const Services::RoleInfo& place) { return !place.Role; });
        current = team.at(std::size_t(model.Picked)).CurrentHp;
        maximum = team.at(std::size_t(model.Picked)).MaxHP;
    }
    view.RoleHp->setText(QStringLiteral("%1/%2").arg(current).arg(maximum));
    const double width = maximum > 0 ? model.HpBarWidth * std::min(current, maximum) / maximum : 0;
    view.HpBar->SetActive(width > 0);
    view.HpBar->Item().setProperty("width", std::max(width, ShortestBar));
}

void RoleDisplayUIViewModel::UpdateSkill(const BG_Role& role, View&, Model& model) {
    const BG_Mates* mate = model.Type == RoleListType::InitTeam && !IsMainRole(role) ? MateOf(role) : nullptr;
    model.Skills = mate               ? Battlefield::Components::SkillsOf(*mate)
                   : IsMainRole(role) ? QList<BG_Skill*>()
                                      : Battlefield::Components::SkillsOf(role);
    for (const SkillUnit& unit : model.SkillUnits) UpdateSkillUnit(unit, model.Skills.value(unit.Index));
}

void RoleDisplayUIViewModel::UpdateSkillUnit(const SkillUnit& unit, const BG_Skill* skill) {
    unit.Mask->SetActive(skill);
    unit.Btn->SetInteractable(skill);
    if (skill) unit.SkillIcon->Show(pool.TakeAsset<Sprite>(skill->f_SkillIcon().address));
}

void RoleDisplayUIViewModel::UpdateSkillDesc(const SkillUnit& unit, View& view, Model& model) {
    const BG_Skill* skill = model.Skills.value(unit.Index);
    if (!skill) return;
    Node& board = view.SkillDesc->Object();
    board.SetActive(true);
    board.MoveUnder(*unit.DescTrans, Node::Keep::Values);
    board.SetLocalPlace({0, 0});
    if (const BG_Mates* mate = model.Type == RoleListType::InitTeam ? MateOf(*model.ChooseRole) : nullptr)
        view.SkillDesc->UpDateSkillDetail(*mate, *skill, pool);
    else
        view.SkillDesc->UpDateSkillDetail(*model.ChooseRole, *skill, pool);
}

}  // namespace Tessaryn::Oathvane::Game::Project::UI
