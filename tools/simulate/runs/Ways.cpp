#include "tools/simulate/runs/Ways.h"

#include <algorithm>
#include <cstdio>

#include "engine/kernel/Log.h"
#include "run/Run.h"
#include "tables/BG_ActiveHolyRelic.h"
#include "tables/BG_HolyRelic.h"
#include "tables/BG_Skill.h"

namespace Tessaryn::Oathvane::Game::Runs {

namespace {

constexpr int lastDay = 4;       // by which a way should have opened
constexpr int piecesOfAWay = 3;  // that make one

const std::vector<Way> allWays{
    {"Clare",
     "the wall",
     {"MendedStar", "ShoulderToShoulder", "ShieldBash", "GuardedCut", "PikeWall", "FairExchange", "LanternWatch",
      "DoubleWall", "NoStepBack", "NobodyLeftBehind", "StuddedLid", "ShieldNail", "ThornSeed", "NettleShirt",
      "WindChimes"}},
    {"Clare",
     "vows kept",
     {"SmallVow", "SecondBreath", "LightStep", "WhereTheBannerPoints", "WindSense", "BacksToTheRiver", "AskTheWay",
      "LeaveItBehind", "EarlyStart", "PayYouTomorrow", "FerryBell", "RavenFeather", "TwoFacedCoin", "Hourglass",
      "DogEaredMap", "HeronQuill", "FastWatch", "OpenedLetter"}},
    {"Clare",
     "one flag",
     {"Whetstone", "KindWord", "CountToThree", "OneBanner", "NoStepBack", "TwinCut", "OpenVein", "GaleCut", "WideCut",
      "ThreeAgainstOne", "WolfTooth", "Sundial", "ThreeMugs", "WashedFlag", "WarDrum", "GlassDagger",
      "VillageWhetstone", "CrackedMirror"}},
    {"Osier", "knives", {"GlowingPack",  "TwoForOne",        "ThreeInTheAir", "WillowLeaf",       "KnifeOnAString",
                         "WillowDown",   "SteelUpTheSleeve", "BothSleeves",   "SevenAtOnce",      "NothingButKnives",
                         "DippedBlades", "TheSeventhKnife",  "LightFingers",  "BorrowedBlades",   "KindWord",
                         "SecondLedger", "GlassDagger",      "LeechJar",      "VillageWhetstone", "CrackedMirror",
                         "Sundial"}},
    {"Osier",
     "poison",
     {"MuddyKnife", "YesterdaysMussels", "MarshGas", "ToYourHealth", "RustyFishhook", "MuddyTheWater", "DippedBlades",
      "StillWater", "HowRumoursGrow", "GrandfathersRecipe", "FogOnTheWater", "LastOneOut", "SmallTalk", "DriedPuffer",
      "CharcoalPouch", "DreamCatcher"}},
    {"Osier",
     "the slate",
     {"OnTheSlate", "TabAtTheLamps", "BorrowedSword", "SellTheBoat", "PayYouTomorrow", "OutTheBackDoor", "AShortMemory",
      "LastPenny", "EmptyPockets", "SomeForTomorrow", "EverybodyOwesYou", "WithInterest", "OnceMoreSlowly",
      "ShakeItOff", "PinchOfSalt", "TwoFacedCoin", "SecondLedger", "PocketAnvil"}},
    {"Tallow",
     "the long evening",
     {"FirstStub", "LightACandle", "LightingUpTime", "ThreeArms", "HourCandle", "CountTheFlames", "Chandlery", "Remelt",
      "LongNight", "GreatCandle", "LightInEveryWindow", "BlowThemOut", "TurnItDown", "SchoolSatchel"}},
    {"Tallow", "her own wax", {"BareHands",      "NightShift",   "OwnWax",        "BurnFaster",  "WaxCoat",
                               "CrownOfCandles", "BurntLow",     "PaidInWax",     "WholeBatch",  "BothEnds",
                               "OpenFlame",      "IAmTheCandle", "PinchOut",      "PassItAlong", "WaxInTheEars",
                               "LameHorseshoe",  "MendedBoots",  "CrackedMirror", "WindChimes",  "DoctorsNote"}},
    {"Tallow",
     "other people's wishes",
     {"SomebodysWish", "BasketOfWishes", "ReadToTheFire", "WeightOfAWish", "KeeperOfWishes", "OtherPeoplesSorrows",
      "EverybodysWishes", "Quits", "BurnTheLetter", "WasteNot", "WishBox", "GrandmothersNeedle", "AshRing",
      "TearOffAlmanac", "LeaveItBehind"}},
};

}  // namespace

std::set<const Row*> Way::Rows() const {
    std::set<const Row*> rows;
    for (const char* piece : pieces) {
        const Row* card = BG_Skill::GetEntityByName(QLatin1String(piece));
        const Row* row = card ? card : BG_HolyRelic::GetEntityByName(QLatin1String(piece));
        if (!row) throw Fault(QStringLiteral("a way of %1 needs %2, which is gone").arg(hero, piece));
        rows.insert(row);
    }
    return rows;
}

Ways::Ways() {
    for (const Way& way : allWays) records.push_back({way, way.Rows()});
}

void Ways::BeginRun(std::optional<int> number) {
    followed = nullptr;
    const QString hero = Battlefield::Run::BasicData().f_MainRole()->f_name();
    for (Record& record : records) {
        record.seen = 0;
        record.isRunning = hero == QLatin1String(record.way.hero);
        if (record.isRunning && number && (*number)-- == 0) followed = &record;
    }
    const auto cards = Battlefield::Run::BasicData().f_Skill();
    for (const BG_Skill* card : std::set(cards.begin(), cards.end())) See(*card);
    for (const BG_ActiveHolyRelic* relic : Battlefield::Run::Player().f_ActiveHolyRelic()) See(*relic->f_Relic());
}

void Ways::See(const Row& thing) {
    if (Battlefield::Run::BasicData().f_Date() > lastDay) return;
    for (Record& record : records) record.seen += record.isRunning && record.rows.contains(&thing);
}

bool Ways::IsWanted(const Row& thing) const {
    return followed && followed->rows.contains(&thing);
}

void Ways::EndRun(bool isWon) {
    for (Record& record : records) {
        record.runs += record.isRunning;
        record.open += record.isRunning && record.seen >= piecesOfAWay;
    }
    if (!followed) return;
    ++followed->followed;
    followed->won += isWon;
}

void Ways::Print() const {
    const auto percent = [](int part, int all) { return 100.0 * part / std::max(1, all); };
    std::printf("\n%-32s open by day %d   won by those who follow it\n", "ways to win", lastDay);
    for (const Record& record : records) {
        std::printf("%-8s %-23s %12.0f %%", record.way.hero, record.way.name, percent(record.open, record.runs));
        if (record.followed > 0) std::printf(" %9.0f %%", percent(record.won, record.followed));
        std::puts("");
    }
}

}  // namespace Tessaryn::Oathvane::Game::Runs
