#include "tools/bake/forms/SkillLooks.h"

#include "battle/rules/components/Influence.h"
#include "battle/rules/skills/SegmentRule.h"
#include "tables/BG_Animation.h"

namespace Tessaryn::Oathvane::Baking {

using namespace Project::Database;

namespace {

// The clock of a skill ticks 60 times a second, three times for each picture of a clip.
constexpr int strikeOfBlade = 22, strikeOfBow = 30, strikeOfSpell = 27;
constexpr int betweenHits = 7, betweenEffects = 12;

bool IsForFoes(SkillTargetType targets) {
    return targets == SkillTargetType::EnemySingle || targets == SkillTargetType::EnemyRandom ||
           targets == SkillTargetType::EnemyAll;
}

}  // namespace

void SkillLooks::Read(const Written& section) {
    for (const auto& [name, written, place] : section.Fields()) {
        if (name == u"usually" || name == u"given") {
            QHash<QString, QString>& choice = name == u"given" ? given : usual;
            for (const auto& field : written.Fields()) choice[field.name] = field.value.Word();
            continue;
        }
        Look& look = looks[name];
        for (const auto& [word, value, where] : written.Fields()) {
            if (word == u"effect")
                look.effect = value.Word() + QStringLiteral(".asset");
            else if (word == u"sound")
                for (const Written& take : value.AsList()) look.sounds += take.Word();
            else if (word == u"at")
                look.at = value.Word().toInt();
            else if (word == u"action")
                look.action = value.Word();
            else
                throw Mistake{where,
                              QStringLiteral("a look has `effect`, `sound`, `at` and `action`, no \"%1\"").arg(word)};
        }
    }
}

const SkillLooks::Look& SkillLooks::Find(const QString& name, const Place& place) const {
    static const Look unseen;
    if (looks.isEmpty()) return unseen;  // rows for a test, which has no eye for them
    const auto found = looks.find(name);
    if (found == looks.end()) throw Mistake{place, QStringLiteral("nothing looks like \"%1\"").arg(name)};
    return *found;
}

QString SkillLooks::For(const std::vector<Step>& steps, const QString& blow, const Place& place) {
    static const Look unseen;
    std::vector<Hit> hits;
    QStringList names;
    Game::Battlefield::SegmentRule rule;
    for (const Step& step : steps) {
        if (rule.Joins(step.effect, step.targets)) continue;
        const bool hurts = Game::Battlefield::IsBlow(step.effect);
        const QString name = hurts && !blow.isEmpty() ? blow : given.value(step.buff, usual.value(ToText(step.effect)));
        hits.push_back({name.isEmpty() ? &unseen : &Find(name, place), hurts, hurts ? std::min(step.times, 5) : 1});
        names += name.isEmpty() ? QStringLiteral("-")
                                : name + (step.times > 1 ? QStringLiteral(" x%1").arg(step.times) : QString());
    }
    // Whoever takes a shield away or wounds before the blow goes there for it, too.
    const auto first = std::find_if(hits.begin(), hits.end(), [](const Hit& hit) { return hit.hurts; });
    const int before = int(first - hits.begin());
    const bool isAttack =
        first != hits.end() && first->look->action != u"SingRes" && (before == 0 || IsForFoes(steps.front().targets));
    const Look& leading = isAttack ? *first->look : hits.empty() ? unseen : *hits[0].look;
    const QString key = names.join(QStringLiteral(", ")) + (isAttack && before > 0 ? " by hand" : "");
    if (made.contains(key)) return key;
    made.insert(key);

    Written numbers = Written::Map(place);
    const auto add = [&](AnimationType kind, const char* usualAction, int strikesAt) {
        const int at = (leading.at ? leading.at : strikesAt) - (isAttack ? before * betweenEffects : 0);
        const int number = AddAnimation(QStringLiteral("%1 (%2)").arg(key, ToText(kind)),
                                        leading.action.isEmpty() ? QString(usualAction) : leading.action,
                                        std::max(0, at), hits, place);
        numbers.Set(ToText(kind), {QString::number(number), place});
    };
    if (isAttack) {
        add(AnimationType::SAttack, "SAttackRes", strikeOfBlade);
        add(AnimationType::LAttack, "LAttackRes", strikeOfBow);
    } else
        add(AnimationType::Sing, "SingRes", strikeOfSpell);

    Written choice = Written::Map(place);
    choice.Set("SkillType", {ToText(isAttack ? SkillFireType::Attack : SkillFireType::Sing), place});
    choice.Set("AnimationType", numbers);
    rows.push_back({"SkillToAnimation", key, choice});
    return key;
}

int SkillLooks::AddAnimation(const QString& key, const QString& action, int strikesAt, const std::vector<Hit>& hits,
                             const Place& place) {
    const auto word = [&](const QString& text) { return Written(text, place); };
    std::vector<Written> steps;
    int at = strikesAt;
    for (const Hit& hit : hits) {
        std::vector<Written> moments;
        for (int i = 0; i < hit.times; ++i) moments.push_back(word(QString::number(at + i * betweenHits)));
        Written step = Written::Map(place);
        step.Set("Hits", Written::List(moments, place));
        if (hit.hurts) step.Set("IsHit", word("yes"));
        if (!hit.look->effect.isEmpty()) step.Set("HitsAnimation", word(hit.look->effect));
        if (const QStringList& takes = hit.look->sounds; !takes.isEmpty())
            step.Set("HitAudio", word(takes[made.size() % takes.size()]));
        steps.push_back(step);
        at += (hit.times - 1) * betweenHits + betweenEffects;
    }
    // Numbers go on where those of earlier content end.
    if (lastNumber == 0)
        for (const BG_Animation* animation : BG_Animation::FindEntities())
            lastNumber = std::max(lastNumber, animation->f_ID());
    Written animation = Written::Map(place);
    animation.Set("ID", word(QString::number(++lastNumber)));
    animation.Set("Action", word(action));
    animation.Set("HitInfo", Written::List(steps, place));
    rows.push_back({"Animation", key, animation});
    return lastNumber;
}

}  // namespace Tessaryn::Oathvane::Baking
