#include "battle/rules/dice/DiceService.h"

#include <algorithm>
#include <numeric>

#include "engine/kernel/Log.h"
#include "run/chance/RandomService.h"
#include "tables/BG_Dice.h"
#include "tables/BG_DiceCreator.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Blueprints {

namespace {

template <class DiceRow>
Components::DiceComponent DieOf(const DiceRow& row) {
    Components::DiceComponent die;
    const Vector2 faces[] = {row.f_Face_1(), row.f_Face_2(), row.f_Face_3(),
                             row.f_Face_4(), row.f_Face_5(), row.f_Face_6()};
    for (std::size_t i = 0; i < std::size(faces); ++i) {
        die.Element[i] = static_cast<Element>(int(faces[i].x));
        die.Level[i] = int(faces[i].y);
    }
    die.Quality = row.f_Quality();
    return die;
}

}  // namespace

DiceBlueprint::DiceBlueprint(const BGId& id) {
    if (const BG_Dice* own = BG_Dice::GetEntity(id)) {
        die = DieOf(*own);
        die.Price = own->f_Price();
    } else if (const BG_PlayerDice* gained = BG_PlayerDice::GetEntity(id))
        die = DieOf(*gained);
    else
        throw Fault(QStringLiteral("there is no die ") + id.Text());
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Blueprints

namespace Tessaryn::Oathvane::Game::Project::Services {

using Battlefield::Components::DiceComponent;

namespace {

constexpr int diceCollection = 4;

int Draw(int from, int to) {
    return Battlefield::Services::RandomService::GetRandomByType(RandomType::StoreDice, from, to);
}

void RollLevels(const BG_DiceCreator& creator, std::array<int, 6>& levels) {
    const int total = Draw(creator.f_TotalLevelMin(), creator.f_TotalLevelMax() + 1);
    levels.fill(creator.f_LevelMin());
    int left = total - 6 * creator.f_LevelMin();
    const auto hasRoom = [&](int level) { return level < creator.f_LevelMax(); };
    for (std::size_t face = 0; left >= 1; face = (face + 1) % levels.size()) {
        if (std::none_of(levels.begin(), levels.end(), hasRoom))
            return LogError(
                QStringLiteral("dice of quality %1 can't reach level %2").arg(ToText(creator.f_Quality())).arg(total));
        const int raise = std::min(left, Draw(0, creator.f_LevelMax() - levels[face] + 1));
        levels[face] += raise;
        left -= raise;
    }
}

/// Which faces are alike: the name of a `Weight`, a letter for each face.
QLatin1String RollPattern(const BG_DiceCreator& creator) {
    const auto weights = creator.f_Weight() ? *creator.f_Weight() : Hashtable<int, int>();
    const int sum = std::accumulate(weights.begin(), weights.end(), 0,
                                    [](int before, const auto& entry) { return before + entry.second; });
    const int drawn = Draw(0, sum);
    int reached = 0;
    for (const auto& [pattern, weight] : weights)
        if (pattern != int(Weight::Null) && drawn < (reached += weight))
            return QLatin1String(InfoOf(Weight()).NameOf(pattern));
    LogError(QStringLiteral("没找到对应品质的对应数据"));
    throw Fault(QStringLiteral("no pattern for dice of quality ") + ToText(creator.f_Quality()));
}

/// Every face draws, also one that repeats the element before it.
void RollElements(QLatin1String pattern, std::array<Element, 6>& elements) {
    QList<Element> free{Element::Fire, Element::Earth, Element::Dark, Element::Light, Element::Water, Element::Wind};
    for (std::size_t face = 0; face < elements.size(); ++face) {
        const int drawn = Draw(0, int(free.size()));
        const bool repeats = face > 0 && pattern[qsizetype(face)] == pattern[qsizetype(face) - 1];
        elements[face] = repeats ? elements[face - 1] : free.takeAt(drawn);
    }
}

}  // namespace

DiceService::DiceService(EntityDatabase& entities) : entityCollection(entities.GetCollection(diceCollection)) {}

DiceComponent DiceService::GetDiceComponentByRandom(NpcQuality quality) {
    const BG_DiceCreator* creator =
        BG_DiceCreator::FindEntity([&](const BG_DiceCreator& one) { return one.f_Quality() == quality; });
    if (!creator) throw Fault(QStringLiteral("nothing says how dice of quality %1 are made").arg(ToText(quality)));
    DiceComponent die;
    RollLevels(*creator, die.Level);
    RollElements(RollPattern(*creator), die.Element);
    die.Price = creator->f_Price();
    die.Quality = quality;
    return die;
}

BG_PlayerDice& DiceService::GetPlayerDice(const DiceComponent& die) {
    BG_PlayerDice& row = BG_PlayerDice::NewEntity();
    const auto face = [&](std::size_t i) { return Vector2{float(int(die.Element[i])), float(die.Level[i])}; };
    row.f_Face_1(face(0));
    row.f_Face_2(face(1));
    row.f_Face_3(face(2));
    row.f_Face_4(face(3));
    row.f_Face_5(face(4));
    row.f_Face_6(face(5));
    row.f_Quality(die.Quality);
    return row;
}

Entity& DiceService::CreateDice(const BGId& id) {
    const Battlefield::Blueprints::DiceBlueprint blueprint(id);
    Entity& die = entityCollection.Create();
    blueprint.Apply(die);
    return die;
}

std::vector<Entity*> DiceService::GetAllDice() const {
    std::vector<Entity*> dice = entityCollection.Entities();
    std::erase_if(dice, [](const Entity* entity) { return !entity->Has<DiceComponent>(); });
    const auto topLevel = [](const Entity* die) {
        const auto& faces = die->Get<DiceComponent>();
        return faces.Level[faces.UpFace];
    };
    std::stable_sort(dice.begin(), dice.end(),
                     [&](const Entity* a, const Entity* b) { return topLevel(a) > topLevel(b); });
    return dice;
}

}  // namespace Tessaryn::Oathvane::Game::Project::Services
