#include <QSet>
#include "run/chance/RandomService.h"

#include "battle/headless/AutoPlayer.h"
#include "battle/rules/cards/HandCardService.h"
#include "battle/rules/relics/HolyRelicDataService.h"
#include "battle/rules/skills/CalcService.h"
#include "tests/battle/InventedBattles.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

class ManyBattles : public testing::Test {
protected:
    /// What must hold whenever the player may act; empty when all does.
    QString WhatIsWrong() {
        const auto& cards = battles.Get<Services::HandCardService>();
        QSet<const Services::RuntimeCard*> seen;
        for (const auto* pile :
             {&cards.GetHandCards(), &cards.GetDrawCards(), &cards.GetDisCards(), &cards.GetConsumeCards()})
            for (const auto* card : *pile) {
                if (seen.contains(card)) return card->OriginSkill->Name() + " lies in two piles";
                seen += card;
            }
        if (cards.GetHandCards().size() > 10) return "more than ten cards in the hand";
        if (cards.GetShowCards().size() != cards.GetDrawCards().size()) return "the shown pile is another";
        if (battles.Get<Project::Services::HolyRelicDataService>().RunningHolyRelic) return "a relic is still running";
        if (battles.Get<Services::CalcService>().RunningEffect()) return "an effect is still running";
        const auto& stage = battles.Get<Services::StageService>();
        if (const Entity* field = stage.GetStage();
            field && !field->Get<Components::InfluenceComponent>().influences.empty())
            return "reports are left behind";
        QSet<int> places;
        for (const Entity* role : stage.GetAllRoles()) {
            const auto& attr = role->Get<Components::AttrComponent>();
            if (attr.CurrentHp < 0 || attr.Shield < 0) return "less than nothing";
            if (places.contains(attr.Position)) return "two roles in one place";
            places += attr.Position;
        }
        return {};
    }

    BattleRunner battles;
    InventedBattles invented{battles};
};

TEST_F(ManyBattles, AllEndWithoutAFault) {
    const bool isLong = qEnvironmentVariableIsSet("OATHVANE_LONG") && !qEnvironmentVariableIsEmpty("OATHVANE_LONG");
    const int count = isLong ? 100'000 : 2'000;
    QStringList faults;
    const LogCatcher catcher([&](const QString& line, bool isError) {
        if (isError) faults += line;
    });
    for (int seed = 1; seed <= count; ++seed) {
        invented.Invent(seed);
        AutoPlayer player(seed % 2 ? AutoPlayer::Style::Random : AutoPlayer::Style::Greedy, seed);
        battles.Start();
        int rounds = 0;
        while (!battles.IsOver()) {
            ASSERT_EQ(WhatIsWrong().toStdString(), "") << "battle " << seed << ", round " << rounds;
            ASSERT_LT(++rounds, 100) << "battle " << seed << " doesn't end\n"
                                     << battles->State().join('\n').toStdString();
            player.TakeTurn(battles);
        }
        ASSERT_TRUE(faults.isEmpty()) << "battle " << seed << ": " << faults.first().toStdString();
    }
}

TEST_F(ManyBattles, DoNotDependOnWhoLooksAndHowLong) {
    const auto play = [&](int seed, int framesOfAPicture) {
        battles.SetFramesOfAPicture(framesOfAPicture);
        invented.Invent(seed);
        AutoPlayer player(AutoPlayer::Style::Random, seed);
        battles.Start();
        QStringList states;
        while (!battles.IsOver()) {
            player.TakeTurn(battles);
            states += battles->State();
        }
        for (int stream = 0; stream < int(RandomType::Count); ++stream)
            states += QString::number(Services::RandomService::GetRandomByType(RandomType(stream), 0, 1 << 30));
        return states.join('\n').toStdString();
    };
    for (int seed = 1; seed <= 200; ++seed) {
        const std::string unseen = play(seed, 0);
        for (const int frames : {1, 5, 30}) ASSERT_EQ(play(seed, frames), unseen) << "battle " << seed;
    }
}

TEST_F(ManyBattles, GoTheSameWayWithTheSameSeed) {
    const auto play = [&](int seed) {
        QStringList log;
        battles.Watch([&](const QString& event) { log += event; });
        invented.Invent(seed);
        AutoPlayer player(AutoPlayer::Style::Random, seed);
        battles.Start();
        player.Finish(battles);
        battles.Watch({});
        return log.join('\n').toStdString();
    };
    for (int seed = 1; seed <= 50; ++seed) {
        const std::string first = play(seed);
        play(seed + 1000);  // another battle in between leaves nothing behind
        ASSERT_EQ(play(seed), first) << seed;
    }
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield
