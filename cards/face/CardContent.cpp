#include "cards/face/CardContent.h"

#include "cards/roles/MateTexts.h"
#include "cards/roles/RoleNames.h"
#include "tables/BG_BasicRole.h"
#include "tables/BG_RelicLocalization.h"
#include "tables/BG_Role.h"
#include "tables/BG_SkillLocalization.h"
#include "tables/NamedRows.h"
#include "tables/Texts.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

namespace {

QString CardSprite(const char* name, const QString& ending = {}) {
    return QStringLiteral("Card.spriteatlas[%1%2]").arg(QLatin1String(name), ending);
}

const BG_Language& LabelOf(SkillType type) {
    switch (type) {
        case SkillType::Skill:
            return *LanguageRows::CardTypeSkill;
        case SkillType::Curse:
            return *LanguageRows::CardTypeCurse;
        case SkillType::Ability:
            return *LanguageRows::CardTypeAbility;
        case SkillType::State:
            return *LanguageRows::CardTypeState;
        default:
            return *LanguageRows::CardTypeAttack;
    }
}

}  // namespace

void WriteRules(QQuickText& label, const QString& text) {
    if (!label.setProperty("rules", text)) label.setText(text);
}

QString RarityName(NpcQuality quality) {
    static const QStringList names{"white", "green", "blue", "purple", "gold"};
    return names.value(int(quality), names.first());
}

// --- skills

SkillPictures::SkillPictures(const BG_Skill& skill) : scene(skill.f_Scene().address) {
    struct Kind {
        const char* light;
        const char* board;
    };
    static const QHash<SkillType, Kind> kinds{{SkillType::Skill, {"skill", ""}},
                                              {SkillType::Ability, {"ability", ""}},
                                              {SkillType::Curse, {"curse", "_curse"}},
                                              {SkillType::State, {"state", "_state"}}};
    const Kind kind = kinds.value(skill.f_SkillType(), {"attack", ""});
    if (scene.isEmpty()) {
        icon = skill.f_SkillIcon().address;
        light = CardSprite("Cardbattle_img_decorationB_", QLatin1String(kind.light));
    }
    frame = CardSprite("Cardbattle_img_decorationA_", RarityName(skill.f_Quality()));
    board = CardSprite("Cardbattle_img_board", QLatin1String(kind.board));
}

void SetupSkillData::SetData(const BG_Skill& next, Picture* glow, Picture* baseBoard, AddressableAssetPool& pool,
                             int correction, const Services::HandCardService* hand, bool isInBattle) {
    addressableAssetPool = &pool;
    outerGlow = glow;
    skill = &next;
    costCorrection = correction;
    handCardService = hand;

    const QString name = next.f_SkillName() ? next.f_SkillName()->LocalizedValue() : QString();
    if (next.f_SkillIcon().IsEmpty()) LogInfo(name + QStringLiteral("图标未配置"));
    const SkillPictures pictures(next);
    scene->Show(pool.TakeAsset<Sprite>(pictures.scene));
    skillIcon->Show(pool.TakeAsset<Sprite>(pictures.icon));

    if (next.f_SkillType() != SkillType::Null) {
        skillDecorate->Show(pool.TakeAsset<Sprite>(pictures.light));
        skillTitle->Show(pool.TakeAsset<Sprite>(pictures.frame));
        baseBoard->Show(pool.TakeAsset<Sprite>(pictures.board));
        skillType->setText(LabelOf(next.f_SkillType()).LocalizedValue());
        if (std::exchange(kind, int(next.f_SkillType())) != kind) Q_EMIT kindChanged();
    }
    SetupCostInfo(isInBattle);
    skillName->setText(name);
    WriteRules(*skillDesc, next.f_SkillDesc() ? next.f_SkillDesc()->LocalizedValue() : QString());
}

void SetupSkillData::SetupCostInfo(bool isInBattle) {
    const int cost =
        Card && handCardService ? handCardService->GetPrice(*Card) : std::max(0, skill->f_costs() + costCorrection);
    skillCost->setText(QString::number(cost));
    if (!isInBattle || !handCardService) return;
    const bool before = std::exchange(affordable, handCardService->GetCurCosts() >= cost);
    if (affordable != before) Q_EMIT costChanged();
    if (!outerGlow) return;
    Node::Of(*outerGlow).SetActive(affordable);
    if (affordable) outerGlow->Show(addressableAssetPool->TakeAsset<Sprite>(CardSprite("Cardbattle_img_light01")));
}

// --- mates

void SetupRoleData::SetData(const BG_Mates& next, AddressableAssetPool& pool) {
    Node::Of(*nPCMask).SetActive(false);
    mate = &next;
    const BG_Role& role = *next.f_Role();
    const bool hasScene = !role.f_Scene().IsEmpty();
    scene->Show(pool.TakeAsset<Sprite>(role.f_Scene().address));
    roleLihui->Show(hasScene ? nullptr : pool.TakeAsset<Sprite>(role.f_BasicRole()->f_ImgAward().address));
    roleDecorate->Show(
        pool.TakeAsset<Sprite>(CardSprite("Cardcharacter_img_decoration_", RarityName(role.f_NpcQuality()))));
    roleName->setText(NameOf(role));
    WriteRules(*comboText, ComboText(next));
    rarity = std::max(0, int(role.f_NpcQuality()));
    comboSteps = role.f_ComboCount();
    inclination = int(role.f_NPCInclination());
    Q_EMIT mateChanged();
}

void SetupRoleData::ShowNPCMask() {
    Node::Of(*nPCMask).SetActive(mate && mate->f_MatesType() == MatesType::NPC);
}

void SetupRoleData::ShowInjury(bool on) {
    Node::Of(*injuryFlag).SetActive(on && mate && mate->f_CurHP() == 0);
}

// --- relics

void SetupHolyRelicData::SetData(const BG_HolyRelic& relic, Picture& baseBoard, AddressableAssetPool& pool, int times) {
    const bool hasScene = !relic.f_Scene().IsEmpty();
    const QString light = CardSprite("Cardrelic_img_smoke_", RarityName(relic.f_Quality()));
    scene->Show(pool.TakeAsset<Sprite>(relic.f_Scene().address));
    smoke->Show(hasScene ? nullptr : pool.TakeAsset<Sprite>(light));
    baseBoard.Show(pool.TakeAsset<Sprite>(CardSprite("Cardrelic_img_board_", RarityName(relic.f_Quality()))));
    icon->Show(hasScene ? nullptr : pool.TakeAsset<Sprite>(relic.f_RelicIcon().address));

    constexpr int unlimited = -1;
    const bool byCount = relic.f_LastCount() != unlimited;
    Node::Of(*tag).SetActive(byCount || relic.f_LastDay() != unlimited);
    const int left = times >= 0 ? times : byCount ? relic.f_LastCount() : relic.f_LastDay();
    time->setText(FormatText((byCount ? LanguageRows::UsesLeft : LanguageRows::DaysLeft)->LocalizedValue(), left));

    WriteRules(*desc, relic.f_RelicDes() ? relic.f_RelicDes()->LocalizedValue()
                                         : LanguageRows::RelicTextMissing->LocalizedValue());
    name->setText(relic.f_RelicName() ? relic.f_RelicName()->LocalizedValue()
                                      : LanguageRows::RelicNameMissing->LocalizedValue());
    rarity = std::max(0, int(relic.f_Quality()));
    Q_EMIT rarityChanged();
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
