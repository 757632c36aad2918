#include "battle/screens/roles/IntentSign.h"

#include <optional>
#include <set>

#include "battle/rules/components/RoleComponents.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

namespace {

using Kind = SkillEffectType;
using Aim = SkillTargetType;

constexpr QRgb EnemyRed = qRgb(255, 209, 184);
constexpr QRgb PartnerBlue = qRgb(217, 245, 252);
constexpr QRgb BuffYellow = qRgb(252, 242, 212);
constexpr QRgb CureGreen = qRgb(201, 255, 204);
constexpr QRgb DebuffPurple = qRgb(227, 171, 252);

using Kinds = std::set<Kind>;
using List = std::vector<Prediction>;

bool Strikes(const Prediction& one) {
    return IsBlow(one.SkillType);
}
/// Who spares nobody is feared for what the other side gets.
bool StrikesOthers(const Prediction& one) {
    return Strikes(one) && one.SkillTargetType != Aim::OurAll;
}
bool WeakensOthers(const Prediction& one) {
    return (one.SkillType == Kind::Debuff && one.SkillTargetType != Aim::Self) || one.SkillType == Kind::Dispel ||
           one.SkillType == Kind::ReduceShield;
}
bool IsHelp(const Prediction& one) {
    return one.SkillType == Kind::Curing || one.SkillType == Kind::Shield;
}
/// It only concerns cards, or waits for its moment.
bool IsAside(const Prediction& one) {
    return one.SkillType == Kind::Ability || one.SkillType == Kind::DrawCard ||
           one.SkillType == Kind::DrawAndPlayCard || one.SkillType == Kind::GetCardBySkillType ||
           one.SkillType == Kind::GetCardBySkillPoolRandom;
}

struct Look {
    const char* deed;
    IntentSign::Frame frame;
    QRgb tint;
};

/// By what the action does. Blows come first: who strikes and also shields itself must be feared, not envied.
Look LookOf(const Kinds& kinds, bool strikes, bool weakens) {
    using Frame = IntentSign::Frame;
    const auto has = [&](Kind kind) { return kinds.contains(kind); };
    if (strikes) return {has(Kind::Damage) && has(Kind::Debuff) ? "attackdebuff" : "attack", Frame::Attack, EnemyRed};
    if (weakens) return {"debuff", Frame::Debuff, DebuffPurple};
    if (has(Kind::Curing)) return {has(Kind::Buff) ? "curebuff" : "cure", Frame::Cure, CureGreen};
    if (has(Kind::Shield)) return {has(Kind::Buff) ? "shieldbuff" : "shield", Frame::Shield, PartnerBlue};
    if (has(Kind::Purify)) return {"buff", Frame::Buff, BuffYellow};
    if (has(Kind::Dispel)) return {"debuff", Frame::Debuff, DebuffPurple};
    if (has(Kind::Buff)) return {"buff", Frame::Buff, BuffYellow};
    if (has(Kind::Debuff)) return {"debuff", Frame::Debuff, DebuffPurple};
    return {"sp", Frame::Shield, PartnerBlue};
}

/// The last entry whose list holds such a prediction, or the first one; and that prediction.
struct Found {
    int position = 0;
    const Prediction* what = nullptr;
};
template <class Test>
Found Last(const PredictionTable& intent, const Test& test) {
    Found found;
    for (int position = 1; position <= PredictionTable::Positions; ++position)
        for (const Prediction& one : intent.At(position))
            if (test(one)) found = {position, &one};
    return found;
}
template <class Test>
Found First(const PredictionTable& intent, const Test& test) {
    for (int position = 1; position <= PredictionTable::Positions; ++position)
        for (const Prediction& one : intent.At(position))
            if (test(one)) return {position, &one};
    return {};
}

/// Whom the sign names when nobody is struck, healed or shielded: the last one, but for what is done aside.
Found MeantBesides(const PredictionTable& intent) {
    Found found;
    for (int position = 1; position <= PredictionTable::Positions; ++position) {
        const List& list = intent.At(position);
        if (list.empty()) continue;
        if (!found.what || !IsAside(list.front())) found = {position, &list.front()};
    }
    return found;
}

}  // namespace

QString RangeText(const Prediction& one) {
    const auto [least, most] = one.ValueRange;
    return least == most ? QString::number(least) : QStringLiteral("%1-%2").arg(least).arg(most);
}

int RankOf(const Entity& role) {
    const BG_Role* row = role.Get<AttrComponent>().Role;
    const NpcTypes type = row ? row->f_NpcType() : NpcTypes::Trash;
    return type == NpcTypes::Boss ? 3 : type == NpcTypes::Elite ? 2 : 1;
}

std::optional<IntentSign> IntentSign::Read(const PredictionTable& intent, const Entity& self, const EntityList& roles) {
    Kinds kinds;
    for (int position = 1; position <= PredictionTable::Positions; ++position)
        for (const Prediction& one : intent.At(position)) kinds.insert(one.SkillType);
    if (kinds.empty()) return {};

    Found meant = Last(intent, StrikesOthers);
    if (!meant.what) meant = Last(intent, Strikes);
    const bool strikes = meant.what;
    const bool isEnemy = self.Has<EnemyComponent>();
    // What an enemy does to the player's side comes before what he does for his own.
    if (!strikes && isEnemy) meant = Last(intent, WeakensOthers);
    const bool weakens = !strikes && meant.what;
    if (!meant.what) meant = First(intent, IsHelp);
    const bool hasValue = meant.what && !weakens;
    if (!meant.what) meant = MeantBesides(intent);

    // Who strikes and lays himself open threatens with the blow alone.
    if (strikes && !Last(intent, WeakensOthers).what) kinds.erase(Kind::Debuff);
    const Look look = LookOf(kinds, strikes, weakens);
    if (look.deed == QLatin1String("sp")) {
        QString names;
        for (const Kind kind : kinds) names += ToText(kind) + QLatin1Char(',');
        LogInfo(QStringLiteral("策划给CPU配了一个奇怪的技能，类型为") + names);
    }
    IntentSign sign;
    sign.deed = QLatin1String(look.deed);
    sign.frame = look.frame;
    sign.tint = look.tint;
    if (hasValue) {
        sign.value = RangeText(*meant.what);
        const bool isDamage = meant.what->SkillType == Kind::Damage || meant.what->SkillType == Kind::RealDamage;
        if (isDamage && meant.what->ValueRange.y == 0) LogError(QStringLiteral("指示器出错"));
        if (meant.what->EffectCount > 1) sign.value += QStringLiteral("x%1").arg(meant.what->EffectCount);
    }

    const Aim aim = meant.what->SkillTargetType;
    sign.isForEnemies = meant.position > 4;
    sign.isForAll = aim == Aim::EnemyAll || aim == Aim::OurAll;
    if (aim == Aim::EnemyAll) sign.isForEnemies = !isEnemy;
    if (aim == Aim::OurAll) sign.isForEnemies = isEnemy;
    // Chance picks anew when the role acts.
    const bool isByChance = aim == Aim::EnemyRandom || aim == Aim::OurRandom || aim == Aim::OurMatesRandom;
    if (isByChance)
        sign.position = QStringLiteral("?");
    else if (!sign.isForAll)
        sign.position = QString::number(PlaceInSide(meant.position));
    if (sign.isForEnemies && !sign.isForAll && !isByChance)
        for (const Entity* role : roles)
            if (role->Get<AttrComponent>().Position == meant.position) sign.rank = RankOf(*role);
    return sign;
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
