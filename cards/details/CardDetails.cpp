#include "cards/details/CardDetails.h"

#include "cards/roles/MateTexts.h"
#include "tables/BG_Buff.h"
#include "tables/BG_BuffLocalization.h"
#include "tables/BG_Role.h"
#include "tables/BG_SkillLocalization.h"
#include "tables/NamedRows.h"
#include "tables/Texts.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

namespace {

constexpr double KeywordHead = 80;  // what a box has above and below its words
constexpr double TooltipHead = 70;

template <class Row>
QString TextOf(const Row* text) {
    return text ? text->LocalizedValue() : LanguageRows::SkillTextMissing->LocalizedValue();
}

/// A skill without an icon leaves the picture as it is.
void ShowIcon(Picture& picture, const BG_Skill& skill) {
    if (!skill.f_SkillIcon().IsEmpty()) picture.SetAddress(skill.f_SkillIcon().address);
}

}  // namespace

void SetDetail::SetData(const BG_KeyWords& word) {
    Node::Of(*skillNode).SetActive(false);
    name->setText(TextOf(word.f_Name()));
    WriteRules(*desc, TextOf(word.f_Desc()));
    const BG_Buff* buff = BG_Buff::FindEntity([&](const BG_Buff& one) { return one.f_BuffName() == word.f_Name(); });
    keyword = word.Name();
    buffImage = buff ? buff->f_BuffImage().address : QString();
    Q_EMIT keywordChanged();
    SetSize();
}

void SetDetail::SetData(const BG_Skill& skill) {
    Node::Of(*skillNode).SetActive(true);
    name->setText(TextOf(skill.f_SkillName()));
    WriteRules(*desc, TextOf(skill.f_SkillDesc()));
    ShowIcon(*skillIcon, skill);
    keyword.clear();
    buffImage.clear();
    Q_EMIT keywordChanged();
    SetSize();
}

void SetDetail::SetSize() {
    Item().setHeight(desc->implicitHeight() + KeywordHead);
}

void SetRoleDetail::SetInfo(const BG_Mates& mate, AddressableAssetPool&) {
    hpBar->setProperty("share", mate.f_MaxHp() > 0 ? double(mate.f_CurHP()) / mate.f_MaxHp() : 0);
    Node::Of(*injuryMask).SetActive(mate.f_CurHP() == 0);
    hpText->setText(FormatText(LanguageRows::HitPoints->LocalizedValue(), mate.f_CurHP(), mate.f_MaxHp()));

    auto skills = SkillsOf(*mate.f_Role());
    if (skills.isEmpty()) {
        LogInfo(mate.f_name() + QStringLiteral("技能配置有问题"));
        skills = SkillsOf(*RoleRows::DefaultRole);
        if (skills.size() != 3) return LogInfo(QStringLiteral("默认角色技能配置也有问题"));
    }
    if (skills.size() < 3) return;

    struct Place {
        QQuickText* name;
        QQuickText* desc;
        Picture* icon;
    };
    const std::array<Place, 3> places{{{skillName, skillDesc, skillIcon},
                                       {comboName, comboDesc, comboIcon},
                                       {exComboName, exComboDesc, exComboIcon}}};
    for (std::size_t i = 0; i < places.size(); ++i) {
        const BG_Skill& skill = *skills[qsizetype(i)];
        places[i].name->setText(TextOf(skill.f_SkillName()));
        WriteRules(*places[i].desc, TextOf(skill.f_SkillDesc()));
        ShowIcon(*places[i].icon, skill);
    }
    WriteRules(*comboCount, ComboText(*mate.f_Role()));
    exComboCount->setText(SpecialText(*mate.f_Role()));
}

void SkillDetail::UpDateSkillDetail(const BG_Mates& mate, const BG_Skill& skill, AddressableAssetPool& pool) {
    Fill(skill, SkillsOf(mate).indexOf(&skill), ComboText(mate), SpecialText(mate), pool);
}

void SkillDetail::UpDateSkillDetail(const BG_Role& role, const BG_Skill& skill, AddressableAssetPool& pool) {
    Fill(skill, SkillsOf(role).indexOf(&skill), ComboText(role), SpecialText(role), pool);
}

void SkillDetail::Fill(const BG_Skill& skill, qsizetype place, const QString& combo, const QString& special,
                       AddressableAssetPool& pool) {
    const bool isCommon = place == 0, isCombo = place == 1;
    Node& row = Object();
    row.Get("Count").SetActive(!isCommon);
    WriteRules(row.Get<Text>("Count/Text"), isCommon ? QString() : isCombo ? combo : special);
    row.Get<Text>("SkillName/Text").setText(TextOf(skill.f_SkillName()));
    WriteRules(row.Get<Text>("Desc/Text"), TextOf(skill.f_SkillDesc()));
    ShowIcon(row.Get<Picture>("SkillName/Mask/Icon"), skill);

    auto& mark = row.Get<Picture>("SkillName/Text/Mark");
    Node::Of(mark).SetActive(!isCommon);
    if (!isCommon)
        mark.Show(pool.TakeAsset<Sprite>(isCombo ? QStringLiteral("Combo.spriteatlas[Newbattle_img_icon_combo]")
                                                 : QStringLiteral("Combo.spriteatlas[Newbattle_img_icon_extracombo]")));
}

void NPCSkillInit::SetSkillInfo(const BG_Skill& skill) {
    ShowIcon(*icon, skill);
    SetEffect(skill);
    LongPress(false);
}

void NPCSkillInit::SetEffect(const BG_Skill& skill) {
    name->setText(TextOf(skill.f_SkillName()));
    WriteRules(*desc, TextOf(skill.f_SkillDesc()));
    bG->setHeight(desc->implicitHeight() + TooltipHead);
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
