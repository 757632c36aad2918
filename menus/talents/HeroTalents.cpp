#include "menus/talents/HeroTalents.h"

#include "engine/kernel/Log.h"
#include "tables/BG_TalentGrow.h"
#include "tables/BG_TalentLocalzation.h"
#include "tables/NamedRows.h"
#include "tables/Texts.h"

namespace Tessaryn::Oathvane::Game::Project::Components {

namespace {

constexpr int Signs = 5;
constexpr int Middle = 2;

QString NameOf(const BG_Talent& talent) {
    if (talent.f_TalentName()) return talent.f_TalentName()->LocalizedValue();
    return FormatText(LanguageRows::TalentNameMissing->LocalizedValue(), talent.f_name());
}

/// What it does at the level that the player has reached, or would reach first.
QString TextOf(const BG_Talent& talent, int level) {
    if (!talent.f_TalentDesc()) {
        LogInfo(QStringLiteral("天赋文字没有配置"));
        return FormatText(LanguageRows::TalentTextMissing->LocalizedValue(), talent.f_name());
    }
    const QString text = talent.f_TalentDesc()->LocalizedValue();
    const auto growth = talent.f_TalentGrow();
    if (growth.isEmpty() || growth.first()->f_EffectValue() == 0) return text;
    const qsizetype place = std::clamp(qsizetype(level) - 1, qsizetype(0), growth.size() - 1);
    return FormatText(text, growth[place]->f_EffectValue());
}

}  // namespace

void HeroTalents::Setup(Node& content, AddressableAssetPool& addressableAssetPool) {
    pool = &addressableAssetPool;
    for (int i = 0; i < Signs; ++i) TalentUnits.emplace_back(content.Get(QStringLiteral("Talent%1").arg(i + 1)), i);
    for (const TalentUnit& unit : TalentUnits) {
        unit.Talent->OnPress = [this, &unit] {
            if (unit.Index < Talents.size()) AddTalentDesc(unit);
        };
        unit.Talent->OnOut = [this, &unit] { HideTalentDesc(unit); };
    }
}

void HeroTalents::Show(QList<Talent> next) {
    Talents = std::move(next);
    for (const TalentUnit& unit : TalentUnits)
        if (unit.Index < Talents.size()) UpdateTalentUnit(unit, Talents[unit.Index]);
}

void HeroTalents::UpdateTalentUnit(const TalentUnit& unit, const Talent& talent) {
    const auto [row, record] = talent;
    unit.InnerGlow->Show(pool->TakeAsset<Sprite>(record ? QStringLiteral("Cultivate.spriteatlas[Talent_img_frame_1]")
                                                        : QStringLiteral("Cultivate.spriteatlas[Talent_img_frame_3]")));
    unit.TalentIcon->Show(pool->TakeAsset<Sprite>(row->f_ImageResource()));
    unit.TalentIcon->SetMaterial(record ? nullptr
                                        : pool->TakeAsset<Material>(QStringLiteral("ColorFixMatForTalent.mat")));
}

void HeroTalents::AddTalentDesc(const TalentUnit& unit) {
    if (!TalentDesc) {
        // Above the middle of the row it has room at both sides; only its tail goes to the finger.
        TalentDesc = pool->TakeNow(QStringLiteral("TalentDesc.prefab"), TalentUnits[Middle].DescTransform);
        if (!TalentDesc) return;
        TalentName = &TalentDesc->Get<Text>("Name");
        TalentDescValue = &TalentDesc->Get<Text>("Desc");
    }
    UpdateTalentDesc(unit, Talents[unit.Index]);
    unit.OuterGlow->SetActive(true);
}

void HeroTalents::UpdateTalentDesc(const TalentUnit& unit, const Talent& talent) {
    const auto [row, record] = talent;
    const int level = record ? record->f_TalentLevel() : 0;
    TalentDesc->SetActive(true);
    TalentName->setText(NameOf(*row));
    TalentDescValue->setText(TextOf(*row, level));
    // A star for each level; those that have been reached are lit.
    TalentDesc->Item().setProperty("levels", int(row->f_TalentGrow().size()));
    TalentDesc->Item().setProperty("level", level);
    TalentDesc->Item().setProperty("aim",
                                   unit.DescTransform->Place().x() - TalentUnits[Middle].DescTransform->Place().x());
}

void HeroTalents::HideTalentDesc(const TalentUnit& unit) {
    if (!TalentDesc) return;
    unit.OuterGlow->SetActive(false);
    TalentDesc->SetActive(false);
}

}  // namespace Tessaryn::Oathvane::Game::Project::Components
