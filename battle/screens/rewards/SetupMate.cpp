#include "battle/screens/rewards/SetupMate.h"

#include "cards/details/CardDetails.h"
#include "cards/roles/MateTexts.h"
#include "cards/roles/RoleNames.h"
#include "tables/BG_BasicRole.h"
#include "tables/BG_SkillLocalization.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

namespace {

constexpr double OpenSeconds = 0.5;
constexpr double FoldSeconds = 0.2;
constexpr double BehindTheFigure = -420;  // where the panels wait, from where they rest

}  // namespace

void SetupMate::SetupInfo(const BG_Role& role) {
    if (const BG_BasicRole* looks = role.f_BasicRole()) {
        Node::Of(*card).Get<Picture>("Lihui").SetAddress(looks->f_ImgNormal().address);
        model->SetAddress(looks->f_ModelRes().address);
    }
    rarity = std::max(0, int(role.f_NpcQuality()));
    Q_EMIT filled();
    Node::Of(*infoNode).Get<Text>("Name").setText(NameOf(role));

    const BG_RoleGrow* growth = role.f_RoleGrow().value(0);
    const int moreHp = int(talents->GetTalentEffect(TalentType::AllMate_MaxHP_UP));
    hp->setText(QStringLiteral("%1/%1").arg(growth ? growth->f_HP() + moreHp : 0));
    SetupSkill(AllSkillsOf(growth));
}

void SetupMate::SetupSkill(const QList<BG_Skill*>& skills) {
    const auto rows = Node::Of(*skillNode).All<NPCSkillInit>();
    for (int i = 0; i < int(rows.size()); ++i) {
        Node& row = *rows[i]->Object().Parent();
        row.SetActive(i < skills.size());
        if (i >= skills.size()) continue;
        const BG_Skill& skill = *skills[i];
        rows[i]->SetSkillInfo(skill);
        row.Get<Text>("Title").setText(skill.f_SkillName() ? skill.f_SkillName()->LocalizedValue() : skill.f_name());
        row.Get("Rules").Item().setProperty("rules",
                                            skill.f_SkillDesc() ? skill.f_SkillDesc()->LocalizedValue() : QString());
    }
}

void SetupMate::Open() {
    Node& info = Node::Of(*infoNode);
    info.SetActive(true);
    info.SetShift({BehindTheFigure, 0});
    info.Item().setOpacity(0);
    tweens->Shift(info, {0, 0}, OpenSeconds).Ease(QEasingCurve::OutCubic);
    tweens->Fade(info, 1, OpenSeconds / 2);
}

/// The panels go back behind it, and it steps into the middle.
void SetupMate::Fold() {
    Node& info = Node::Of(*infoNode);
    tweens->Shift(info, {BehindTheFigure / 2, 0}, FoldSeconds);
    tweens->Fade(info, 0, FoldSeconds).OnEnd([&info] { info.SetActive(false); });
    Node& figure = Node::Of(*card);
    const double middle = Object().Item().width() / 2 - figure.Get<Picture>("Lihui").parentItem()->x();
    tweens->Shift(figure, {middle, 0}, OpenSeconds).Ease(QEasingCurve::OutCubic);
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
