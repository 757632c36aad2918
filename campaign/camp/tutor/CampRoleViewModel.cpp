#include "campaign/camp/tutor/CampRoleViewModel.h"

#include "cards/face/CardContent.h"
#include "cards/roles/MateTexts.h"
#include "cards/roles/RoleNames.h"
#include "run/events/StatusEvents.h"
#include "tables/BG_ActionTemplate.h"
#include "tables/BG_BasicRole.h"
#include "tables/BG_RealActionGroups.h"
#include "tables/BG_RoleGrow.h"
#include "tables/BG_SkillLocalization.h"
#include "tables/NamedRows.h"
#include "tables/Texts.h"

namespace Tessaryn::Oathvane::Game::World::UI {

using Project::Enums::CampRoleType;
using Project::Events::StatusEvent;
using Project::Events::StatusEventClass;
using Services::AttrType;
using Services::RoleInfo;

namespace {

constexpr int mostSkills = 4;

}  // namespace

void CampRoleViewModel::OnEnable(CampRoleUIView& view, CampRoleModel& model) {
    ViewModelBase::OnEnable(view, model);
    const Arguments& datas = view.Datas();
    const auto* type = datas.IsEmpty() ? nullptr : datas.Find<CampRoleType>(datas.Count() - 1);
    model.Type = type ? *type : CampRoleType::LevelUp;
    view.SkillDesc->SetActive(false);
    UpdateRoleList(view, model);
    uiManager.SetAfterHideCallBack(UIName(), [&screens = uiManager, drills = model.Type == CampRoleType::LevelUp] {
        if (drills)
            screens.SetUIDatas("NewCampUI", {CampType::Tutor, "Drillmaster_drillfinished"});
        else
            screens.SetUIDatas("NewCampUI", {CampType::Mercenary, "Mercenary_extensionfinished"});
    });
    events.Publish(StatusEventClass{StatusEvent::ShowBackBtn});
}

void CampRoleViewModel::OnDisable(CampRoleUIView& view, CampRoleModel& model) {
    ViewModelBase::OnDisable(view, model);
    model.Skills.clear();
    RemoveRoleIcons(model);
    model.SkillUnits.clear();
    if (Node* panel = std::exchange(model.SkillPanle, nullptr)) panel->Destroy();
}

// ---------------------------------------------------------------- the row of roles

void CampRoleViewModel::UpdateRoleList(CampRoleUIView& view, CampRoleModel& model) {
    RemoveRoleIcons(model);
    model.RoleInfos = campRoleService.GetTeam();
    for (std::size_t i = 0; i < model.RoleInfos.size(); ++i) {
        const RoleInfo& info = model.RoleInfos[i];
        RoleUnit* icon = GetRoleIcon(view, model);
        if (!icon) break;
        icon->Name->setText(NameOf(*info.Role));
        if (const BG_BasicRole* look = info.Role->f_BasicRole())
            icon->Image->Show(pool.TakeAsset<Sprite>(look->f_ModelRes().address));
        icon->HpBar->Item().setProperty("share", info.MaxHp > 0 ? double(info.CurHp) / info.MaxHp : 0);
        icon->HpValue->setText(QStringLiteral("%1/%2").arg(info.CurHp).arg(info.MaxHp));
        icon->SelectBtn->SetClick([this, &view, &model, i] { Select(view, model, int(i)); });
    }
    if (!model.RoleInfos.empty()) Select(view, model, 0);
}

RoleUnit* CampRoleViewModel::GetRoleIcon(CampRoleUIView& view, CampRoleModel& model) {
    if (!model.InActiveRoleIcons.empty()) {
        model.ActiveRoleIcons.push_back(model.InActiveRoleIcons.front());
        model.InActiveRoleIcons.erase(model.InActiveRoleIcons.begin());
    } else {
        Node* made = pool.TakeNow("CampRoleIcon.prefab", view.RoleListContent);
        if (!made) return nullptr;
        model.ActiveRoleIcons.emplace_back(*made);
    }
    RoleUnit& icon = model.ActiveRoleIcons.back();
    icon.Object->SetActive(true);
    icon.Object->BringToFront();
    return &icon;
}

void CampRoleViewModel::RemoveRoleIcons(CampRoleModel& model) {
    for (RoleUnit& icon : model.ActiveRoleIcons) {
        icon.Object->SetActive(false);
        model.InActiveRoleIcons.push_back(icon);
    }
    model.ActiveRoleIcons.clear();
}

void CampRoleViewModel::Select(CampRoleUIView& view, CampRoleModel& model, int index) {
    model.SelectedRoleIndex = index;
    for (std::size_t i = 0; i < model.ActiveRoleIcons.size(); ++i) {
        const RoleUnit& icon = model.ActiveRoleIcons[i];
        icon.Mask->SetActive(int(i) != index);
        icon.Object->Item().setProperty("chosen", int(i) == index);
    }
    ChooseRole(view, model, model.RoleInfos[std::size_t(index)]);
}

// ---------------------------------------------------------------- the one who was chosen

void CampRoleViewModel::ChooseRole(CampRoleUIView& view, CampRoleModel& model, const RoleInfo& info) {
    const BG_Role& role = *info.Role;
    if (role.f_BasicRole()) view.Portrait->Show(pool.TakeAsset<Sprite>(role.f_BasicRole()->f_ImgNormal().address));
    view.LevelUpPanel->SetActive(model.Type == CampRoleType::LevelUp);

    const bool isSpecial = info.CultivateLevel != 0;
    view.LevelDetailNormal->SetActive(!isSpecial);
    view.LevelDetailSpecial->SetActive(isSpecial);
    Node& level = isSpecial ? *view.LevelDetailSpecial : *view.LevelDetailNormal;
    level.Get<Text>("LevelValue").setText(QString::number(info.Level));
    if (isSpecial)
        level.Get<Text>("CulValue")
            .setText(FormatText(LanguageRows::LevelAdded->LocalizedValue(), info.CultivateLevel));

    view.RoleName->setText(NameOf(role));
    const bool isLeader = role.f_NpcType() == NpcTypes::MainRole, isAdjutant = role.f_NpcType() == NpcTypes::GoodFriend;
    view.RoleTypeIcon->Show(isLeader     ? pool.TakeAsset<Sprite>("Camp.spriteatlas[Camp_img_iconid_1]")
                            : isAdjutant ? pool.TakeAsset<Sprite>("Camp.spriteatlas[Camp_img_iconid_3]")
                                         : nullptr);
    view.RoleTypeValue->setText(isLeader     ? LanguageRows::TitleMainRole->LocalizedValue()
                                : isAdjutant ? LanguageRows::TitleAdjutant->LocalizedValue()
                                             : QString());
    LeveUpBtnControl(view);
    if (!isLeader)
        UpdateSkillPanel(view, model, info);
    else if (model.SkillPanle)
        model.SkillPanle->SetActive(false);
    view.SkillContent->SetActive(!isLeader);
    InitAttrPanel(view, model, info);
}

void CampRoleViewModel::LeveUpBtnControl(CampRoleUIView& view) {
    view.LevelUpBtn->SetInteractable(false);
    view.LevelUpCost->setText({});
    view.LevelUpGlow->SetActive(false);
}

void CampRoleViewModel::UpdateSkillPanel(CampRoleUIView& view, CampRoleModel& model, const RoleInfo& info) {
    const auto growth = info.Role->f_RoleGrow();
    model.Skills = Battlefield::Components::AllSkillsOf(growth.value(growth.size() - 1));
    for (qsizetype extra = mostSkills; extra < model.Skills.size(); ++extra)
        LogError(QStringLiteral("配置和原来说的不一样啊，技能个数超了, 位置:") + info.Role->f_name());

    if (!model.SkillPanle) {
        model.SkillPanle = pool.TakeNow("SkillPanel.prefab", view.SkillContent);
        if (!model.SkillPanle) return;
        for (int i = 1; i <= mostSkills; ++i)
            model.SkillUnits.emplace_back(model.SkillPanle->Get(QStringLiteral("SkillIcon%1").arg(i)));
    }
    model.SkillPanle->SetActive(true);
    for (std::size_t i = 0; i < model.SkillUnits.size(); ++i) {
        const SkillUnit& slot = model.SkillUnits[i];
        BG_Skill* skill = model.Skills.value(qsizetype(i));
        slot.SkillIcon->Show(skill ? pool.TakeAsset<Sprite>(skill->f_SkillIcon().address) : nullptr);
        slot.OuterGlow->SetActive(false);
        slot.InActiveMask->SetActive(true);
        slot.SelectBtn->SetInteractable(false);
        slot.BtnEvents->OnPress = slot.BtnEvents->OnOut = nullptr;
        if (!skill) continue;
        slot.BtnEvents->OnPress = [&view, &slot, skill] {
            view.SkillTitle->setText(skill->f_SkillName() ? skill->f_SkillName()->LocalizedValue() : skill->f_name());
            Battlefield::Components::WriteRules(
                *view.SkillValue, skill->f_SkillDesc() ? skill->f_SkillDesc()->LocalizedValue() : QString());
            view.SkillDesc->SetActive(true);
            slot.OuterGlow->SetActive(true);
        };
        slot.BtnEvents->OnOut = [&view, &slot] {
            view.SkillDesc->SetActive(false);
            slot.OuterGlow->SetActive(false);
        };
    }
    UpdateSkill(model, *info.Role, info.Level);
}

void CampRoleViewModel::UpdateSkill(CampRoleModel& model, const BG_Role& role, int level) {
    const auto growth = role.f_RoleGrow();
    if (level < 1 || level > growth.size()) return;
    for (const BG_RealActionGroups* group : growth[level - 1]->f_ActionGroups2()) {
        const auto skills = group->f_Actions() ? group->f_Actions()->f_Skills() : QList<BG_Skill*>();
        const qsizetype place = skills.isEmpty() ? -1 : model.Skills.indexOf(skills.first());
        if (place < 0) {
            LogError(QStringLiteral("a skill of %1 is not among those of the last level").arg(role.f_name()));
            continue;
        }
        if (place >= qsizetype(model.SkillUnits.size())) continue;
        model.SkillUnits[std::size_t(place)].SelectBtn->SetInteractable(true);
        model.SkillUnits[std::size_t(place)].InActiveMask->SetActive(false);
    }
}

void CampRoleViewModel::InitAttrPanel(CampRoleUIView& view, CampRoleModel& model, const RoleInfo& info) {
    if (!model.AttrPanel) model.AttrPanel = pool.TakeNow("AttrPanel.prefab", view.AttrContent);
    if (model.AttrPanel) UpdateAttrPanel(model, info.AttrInfo);
}

void CampRoleViewModel::UpdateAttrPanel(CampRoleModel& model, const std::map<AttrType, QPointF>& attributes) {
    static const std::pair<AttrType, const char*> rows[] = {
        {AttrType::HpLimit, "Hp"}, {AttrType::ElmentEnergy, "Energy"}, {AttrType::Ornament, "Ornament"}};
    for (const auto& [type, name] : rows) {
        Node& row = model.AttrPanel->Get(QLatin1String(name));
        const auto values = attributes.find(type);
        row.SetActive(values != attributes.end());
        if (values == attributes.end()) continue;
        row.Get<Text>("CurrentValue").setText(NumberText(float(values->second.x())));
        row.Get<Text>("ResultValue").setText(NumberText(float(values->second.y())));
    }
}

}  // namespace Tessaryn::Oathvane::Game::World::UI
