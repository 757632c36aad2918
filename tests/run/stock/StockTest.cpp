#include <gtest/gtest.h>

#include <QCoreApplication>

#include "battle/headless/BattleRunner.h"
#include "run/NewRunService.h"
#include "run/Run.h"
#include "run/camp/CampDeeds.h"
#include "run/chance/RandomService.h"
#include "tables/BG_ActiveHolyRelic.h"
#include "tables/BG_HolyRelic.h"
#include "tables/BG_Mates.h"
#include "tables/Content.h"

// What trader and mercenary have, with the game's own content, whoever comes and whatever he carries.

namespace Tessaryn::Oathvane::Game {

using Battlefield::Services::RandomService;
using World::Services::CampDeeds;
using World::Services::StoreDataService;
namespace Run = Battlefield::Run;

namespace {

constexpr int mostRelics = 9, mostMates = 6;

struct Lessons : Project::Services::LessonState {
    bool isOn = false;
    bool IsInTeaching() const override { return isOn; }
};

/// The game's files lie beside the program.
QString DataFolder() {
    static int count = 1;
    static char name[] = "stock_tests";
    static char* words[] = {name, nullptr};
    static const QCoreApplication application(count, words);
    return AssetList::DataFolder();
}

class Stock : public testing::Test {
protected:
    Stock() : battles(AssetList(DataFolder())) {
        Tessaryn::Oathvane::Project::Database::ReadContent(AssetList::DataFolder());
        battles.Get<Project::Services::SaveLoadService>().InitSystemData();
        const auto ofKind = [](auto kind) {
            return BG_Role::FindEntities([kind](const BG_Role& role) { return role.f_NpcType() == kind; });
        };
        heroes = ofKind(NpcTypes::MainRole);
        companions = ofKind(NpcTypes::Mate);
        companions.removeIf([](const BG_Role* role) { return role->f_Price() <= 0; });
    }

    /// The number decides who comes, on which day, how well he is known and what he has.
    void Visit(int number) {
        const int difficulty = number % int(GameDifficulty::Count), hero = number / 3 % int(heroes.size());
        RandomService::UseSeedText(QStringLiteral("goods/%1").arg(number));
        GeneralRandom().Seed(unsigned(number));
        Run::System().f_DefaultDifficulty(GameDifficulty(difficulty));
        battles.Leave();
        battles.Get<Project::Services::NewRunService>().FirstStageSetUp(*heroes[hero]);
        GameDatabase().ForgetDeletedRows();

        const auto any = [](int end) { return GeneralRandom().Range(0, end); };
        BG_BasicData& data = Run::BasicData();
        data.f_Date(1 + any(24));
        data.f_Level(any(12));
        data.f_Money(100'000);
        data.f_StoreLevel(BG_Store::FindEntity([level = 1 + any(5)](auto& row) { return row.f_Level() == level; }));
        data.f_PubLevel(BG_Pub::FindEntity([level = 1 + any(5)](auto& row) { return row.f_PubLevel() == level; }));
        lessons.isOn = data.f_Date() < 4;
        if (any(3) == 0) return;  // with empty hands
        for (int mates = any(mostMates + 1); mates > 0; --mates)
            battles.Get<Project::Services::ItemService>().GetMateItem(*companions[any(int(companions.size()))]);
        QList<BG_HolyRelic*> relics = BG_HolyRelic::FindEntities();
        for (int held = any(2) ? mostRelics : any(mostRelics); held > 0; --held)
            BG_ActiveHolyRelic::NewEntity(Run::Player()).f_Relic(relics.takeAt(any(int(relics.size()))));
    }

    /// Everything that the two have shown, after a look, a gift, new goods and another gift.
    QList<QList<BGId>> Trade() {
        StoreDataService stock(battles.Get<Project::Services::CultivateService>(), lessons);
        CampDeeds deeds(stock, battles.Get<Project::Services::ItemService>(), battles.Get<EventBus>(),
                        battles.Get<Project::Services::SaveLoadService>());
        QList<QList<BGId>> shown;
        const auto look = [&] { shown += {*stock.GetStoreResult().CardInfos, stock.GetPubResult()}; };
        look();
        deeds.GiveToTrader();
        deeds.GiveToMercenary();
        look();
        deeds.RenewGoods();
        deeds.RenewMates();
        look();
        return shown;
    }

    static std::string WhatIsWrong(const QList<BGId>& offers) {
        QSet<BGId> seen;
        for (const BGId& id : offers) {
            if (seen.contains(id)) return "it is there twice";
            seen += id;
            const BG_HolyRelic* relic = BG_HolyRelic::GetEntity(id);
            const BG_Skill* card = BG_Skill::GetEntity(id);
            const BG_Role* mate = BG_Role::GetEntity(id);
            if ((relic ? relic->f_RelicPriceGold() : card ? card->f_Price() : mate ? mate->f_Price() : 0) <= 0)
                return "it has no price";
            for (const BG_ActiveHolyRelic* held : Run::Player().f_ActiveHolyRelic())
                if (relic && held->f_Relic() == relic) return "the run has that relic";
            for (const BG_Mates* one : Run::Player().f_Mates())
                if (mate && one->f_Role() == mate) return "that mate travels along already";
        }
        return {};
    }

    Battlefield::BattleRunner battles;
    Lessons lessons;
    QList<BG_Role*> heroes, companions;
};

}  // namespace

TEST_F(Stock, IsSoundWhoeverComes) {
    const int count = qEnvironmentVariableIsEmpty("OATHVANE_LONG") ? 2'000 : 100'000;
    QStringList errors;
    const LogCatcher catcher([&](const QString& line, bool isError) {
        if (isError) errors += line;
    });
    for (int number = 0; number < count; ++number) {
        Visit(number);
        const auto shown = Trade();
        for (const auto& offers : shown) {
            ASSERT_FALSE(offers.isEmpty()) << "visit " << number;
            ASSERT_LE(offers.size(), 9) << "visit " << number;
            ASSERT_EQ(WhatIsWrong(offers), "") << "visit " << number;
        }
        ASSERT_EQ(errors.join('\n').toStdString(), "") << "visit " << number;
        if (number % 10 != 0) continue;
        Visit(number);
        ASSERT_EQ(Trade(), shown) << "the same seed gives other goods at visit " << number;
    }
}

}  // namespace Tessaryn::Oathvane::Game
