#include "tools/rehearse/journey/JourneyStep.h"

#include "cards/face/SetCardData.h"
#include "tables/BG_EnemyGroup.h"
#include "tables/BG_Mates.h"
#include "tools/simulate/runs/Day.h"

namespace Tessaryn::Oathvane::Game {

namespace Run = Battlefield::Run;

namespace {

/// Whoever is on the way with the player. The camp's visitors are asked as in whole runs without a picture.
class Traveller {
public:
    explicit Traveller(Rehearsal& rehearsal) : rehearsal(rehearsal), rules(rehearsal.Game().AppScope()) {}

    void VisitCamp() {
        Runs::Day day{rules, player, talks, ledger, likeness, ways, purse};
        Runs::VisitCamp(day);
    }
    void Spend(int date, const QString& name) {
        Do({"until MapUI", "until gone LoadingImg", "skip"});
        VisitCamp();
        rehearsal.Seconds(1);
        if (!name.isEmpty()) rehearsal.Do(QStringLiteral("picture %1-%2-map.png").arg(name).arg(date));
        Do({"quest", "skip", "until BattleUI", "wait 1", "skip"});
        const BG_EnemyGroup* enemies = BG_EnemyGroup::GetEntity(Run::Stage().f_CurStage());
        if (!name.isEmpty()) rehearsal.Do(QStringLiteral("picture %1-%2-battle.png").arg(name).arg(date));
        Do({"fight", "wait 3", "skip"});
        const BG_BasicData& data = Run::BasicData();
        rehearsal.Print(QStringLiteral("day %1 %2: %3 of %4 hit points, %5 silver, %6 cards, %7 relics, %8 mates")
                            .arg(date)
                            .arg(enemies ? enemies->Name() : QString())
                            .arg(data.f_CurHp())
                            .arg(data.f_MaxHp())
                            .arg(data.f_Money())
                            .arg(data.f_Skill().size())
                            .arg(Run::Player().f_ActiveHolyRelic().size())
                            .arg(Run::Player().f_Mates().size()));
    }
    bool IsAtTheEnd() const { return rehearsal.Find("SingleGameEndUI"); }

    void TakeSpoils() {
        rehearsal.Do("until SettlementUI");
        for (int turn = 0; rehearsal.Find("SettlementUI") || rehearsal.Find("NewReplace"); ++turn) {
            if (turn > 100) throw Fault("the rewards don't end");
            if (const QString next = Next(); !next.isEmpty()) rehearsal.Press(next);
            rehearsal.Seconds(1);
        }
    }

private:
    void Do(std::initializer_list<const char*> lines) {
        for (const char* line : lines) rehearsal.Do(QLatin1String(line));
    }
    /// What lies on top comes first.
    QString Next() const {
        for (const char* way : {"DetailPanel/PublicButton", "RelicList/NewCard", "MateList/NewCard",
                                "SettlementUI/OverPanel", "GoOnPanel", "ConfirmBtn"})
            if (rehearsal.Find(QLatin1String(way))) return QLatin1String(way);
        return RarestOffer();
    }
    /// A tenth relic is worth the trouble only when it is rare.
    QString RarestOffer() const {
        constexpr int mostRelics = 9;
        const bool isRelic = rehearsal.Find("Awards1/NewCard") &&
                             rehearsal.Shown("Awards1/NewCard").Get<Battlefield::Components::SetCardData>({}).HolyRelic;
        QString best = QStringLiteral("AbandonBtn");
        int quality = isRelic && Run::Player().f_ActiveHolyRelic().size() >= mostRelics ? int(NpcQuality::Blue) : -1;
        for (int place = 0; place < 3; ++place) {
            const QString path = QStringLiteral("Awards%1/NewCard").arg(place);
            const Node* card = rehearsal.Find(path);
            if (!card) continue;
            const auto& face = card->Get<Battlefield::Components::SetCardData>({});
            const int found = face.Skill       ? int(face.Skill->f_Quality())
                              : face.HolyRelic ? int(face.HolyRelic->f_Quality())
                                               : 0;
            if (found <= quality) continue;
            quality = found;
            best = path;
        }
        return rehearsal.Find(best) ? best : QString();
    }

    Rehearsal& rehearsal;
    Battlefield::BattleRunner rules;
    Battlefield::AutoPlayer player{Battlefield::AutoPlayer::Style::Careful};
    TalkBook talks;
    Runs::Ledger ledger;
    Runs::Likeness likeness;
    Runs::Ways ways;
    Runs::Purse purse;
};

}  // namespace

void AddJourneyStep(Rehearsal& rehearsal) {
    rehearsal.AddStep("journey", [&rehearsal](const QStringList& words) {
        Traveller traveller(rehearsal);
        while (true) {
            const int date = Run::BasicData().f_Date();
            traveller.Spend(date, words.value(0));
            rehearsal.Seconds(1);
            if (traveller.IsAtTheEnd()) break;
            traveller.TakeSpoils();
        }
        if (!rehearsal.Shown("SingleGameEndUI").Item().property("won").toBool()) throw Fault("the run was lost");
        rehearsal.Print(QStringLiteral("won"));
    });
}

}  // namespace Tessaryn::Oathvane::Game
