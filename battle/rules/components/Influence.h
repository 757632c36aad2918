#pragma once
#include <QList>
#include <QVarLengthArray>
#include <array>
#include <memory>
#include <vector>

#include "engine/database/Values.h"
#include "engine/entities/Entity.h"
#include "tables/BG_Buff.h"
#include "tables/BG_Skill.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

using EntityList = std::vector<Entity*>;

/// A short list that needs no memory of its own. Most effects meet one role or a side, and change a buff or two.
template <class T>
using Few = QVarLengthArray<T, 4>;

/// An effect that strikes, however its damage is reckoned.
inline bool IsBlow(SkillEffectType type) {
    return type == SkillEffectType::Damage || type == SkillEffectType::ShieldDamage ||
           type == SkillEffectType::RealDamage || type == SkillEffectType::PercentRealDamage ||
           type == SkillEffectType::DrawCardsDamage;
}

/// Somebody has to choose who it is.
inline bool AsksForOneRole(SkillTargetType targets) {
    return targets == SkillTargetType::EnemySingle || targets == SkillTargetType::OurSingle ||
           targets == SkillTargetType::OurMatesSingle;
}

namespace Struct {

enum class InfluenceType {
    Damage = 0,
    Curing = 1,
    Shield = 2,
    CounterAttack = 3,
    Buff = 4,
    BuffTurn = 5,
    Purify = 6,
    Dispel = 7,
    DrawCard = 8,
    DisCard = 9,
    IncreaseCost = 10,
};
QString ToText(InfluenceType value);

/// How the buffs of one role changed: buff k went from `OldLayer[k]` to `NewLayer[k]` layers.
struct BuffInfluence {
    Few<BG_Buff*> Buff;
    class BG_Skill* BG_Skill = nullptr;  ///< the skill that granted an ability
    Few<int> OldLayer;
    Few<int> NewLayer;

    void Add(BG_Buff& buff, int oldLayer, int newLayer) {
        Buff.append(&buff);
        OldLayer.append(oldLayer);
        NewLayer.append(newLayer);
    }
    void Append(const BuffInfluence& other) {
        for (int i = 0; i < other.Buff.size(); ++i) Add(*other.Buff[i], other.OldLayer[i], other.NewLayer[i]);
    }
    bool IsEmpty() const { return Buff.isEmpty(); }
};
QString ToText(const BuffInfluence& changes);

/// Damage that an ultimate has led to another role: it is seen with the blow that it was meant for.
struct Redirection {
    int Segment = 0;  ///< the blow
    int Row = 0;
    Entity* Role = nullptr;  ///< who took it
    int Position = 0;
    Vector2 Change;  ///< x: hit points, y: shield, both 0 or less
    int LastHp = 0;
};

/// What one effect did. A hit, a heal or a shield is a row: the role, the change (x: hit points, y: shield; less
/// than 0 is lost) and the hit points after it. Changes of buffs stand in `BuffInfluences`, the k-th belonging to
/// the k-th role.
struct Influence {
    InfluenceType Type = InfluenceType::Damage;
    BG_Buff* CauseBuff = nullptr;  ///< of a counter-attack
    BG_Skill* CauseSkill = nullptr;
    Entity* CauseRole = nullptr;  ///< who countered
    Few<Entity*> Roles;
    Few<Vector2> Results;
    Few<int> LastHp;
    int Value = 0;
    QVarLengthArray<BuffInfluence, 1> BuffInfluences;
    std::vector<Redirection> Redirected;  ///< by row

    Influence() {}  // by default all its lists would be filled with zeros first, some hundred times in a battle
    void AddRow(Entity& role, Vector2 change, int hpAfter) {
        Roles.push_back(&role);
        Results.push_back(change);
        LastHp.push_back(hpAfter);
    }
};
QString ToText(const Influence& influence);

/// Shared: the resolution, the events and the screens hold the same report.
using InfluencePtr = std::shared_ptr<Influence>;
using InfluenceList = Few<InfluencePtr>;
inline void Append(InfluenceList& all, const InfluenceList& more, int from = 0) {
    for (int i = from; i < more.size(); ++i) all.push_back(more[i]);
}
inline QString ToText(const InfluencePtr& influence) {
    return influence ? ToText(*influence) : QStringLiteral("none");
}

/// What a whole skill did, as its picture is played: hits that belong together form a segment.
struct CalcResultInfo {
    std::vector<std::vector<Vector2>> Results;
    std::vector<std::vector<int>> LastHp;
    std::vector<std::vector<int>> TagerRolePos;
    InfluenceList RoleInfluences;  ///< of all effects in order, counter-attacks included
    /// For each effect of the skill that was carried out, the segment that shows it; -1 when there is nothing to show.
    std::vector<int> EffectSegments;
    std::vector<Redirection> Redirected;  ///< by segment and row

    /// The last segment may only repeat the first.
    std::size_t SegmentCount() const { return Results.size() - (isFirstRepeated ? 1 : 0); }
    void BeginSegment();
    /// Adds what one effect did to the last segment.
    void AddToSegment(const Influence& report);
    /// A skill that ends early, since its target is dead, shows its first blow once more.
    void RepeatFirstSegment();

private:
    bool isFirstRepeated = false;
};

struct Vector2Int {
    int x = 0, y = 0;
    bool operator==(const Vector2Int&) const = default;
};

/// One effect that a role intends, kept under the position that it aims at.
struct Prediction {
    SkillEffectType SkillType = SkillEffectType::Null;
    Vector2Int ValueRange;  ///< from x to y, as the skill says it, without buffs
    enum SkillTargetType SkillTargetType = SkillTargetType::Null;
    int BuffToPosition = 0;
    int EffectCount = 0;

    bool operator==(const Prediction&) const = default;
};
QString ToText(const Prediction& prediction);

}  // namespace Struct

using namespace Struct;

namespace Components {

/// The intents of a role by the position that they aim at, 1 to 8. Nobody off the field can be aimed at.
class PredictionTable {
public:
    static constexpr int Positions = 8;

    /// A fault for a place off the field.
    std::vector<Prediction>& At(int position) { return lists[Index(position)]; }
    const std::vector<Prediction>& At(int position) const { return lists[Index(position)]; }
    void Clear() {
        for (auto& list : lists) list.clear();
    }

private:
    static std::size_t Index(int position);
    std::array<std::vector<Prediction>, Positions> lists;
};

}  // namespace Components

}  // namespace Tessaryn::Oathvane::Game::Battlefield
