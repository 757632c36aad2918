#include <gtest/gtest.h>

#include <QQmlComponent>
#include <QQmlEngine>
#include <map>

#include "battle/screens/player/HandCard.h"
#include "battle/screens/rewards/RollingNumber.h"
#include "cards/lists/ShowCards.h"
#include "cards/roles/MateTexts.h"
#include "cards/zoom/ShowDetail.h"
#include "engine/canvas/Register.h"
#include "run/team/ItemService.h"
#include "tables/BG_BuffLocalization.h"
#include "tables/BG_ComboCount.h"
#include "tables/BG_Role.h"
#include "tests/battle/RunningGame.h"

using namespace Tessaryn;
using namespace Tessaryn::Oathvane::Game;
using namespace Tessaryn::Oathvane::Game::Battlefield::Components;
using Battlefield::Services::HandCardService;

void PrintTo(const QString& text, std::ostream* out) {
    *out << text.toStdString();
}

namespace {

RunningGame& game = RunningGame::ForAllTests();

/// A table above the game, on which a test lays cards.
class Cards : public testing::Test, protected CardTable {
protected:
    Cards() { Lay("Item { objectName: \"hand\"; anchors.fill: parent }"); }
    ~Cards() override { Frames(1); }

    /// Makes a scene of what stands inside `Item { … }`.
    void Lay(const QByteArray& content) {
        QQmlComponent component(&game.rehearsal->Get<QQmlEngine>());
        component.setData(
            "import QtQuick\nimport Oathvane.Canvas\nimport \"battle\"\nimport \"cards\"\nItem {\n" + content + "\n}",
            QUrl::fromLocalFile(AssetList::DataFolder() + "/qml/Table.qml"));
        table.reset(&game.rehearsal->Lay(component).Item());
        Node::Of(*table).SetTouchRule(Node::Solid);
        Frames(1);
    }
    Node& At(const QString& path) { return Node::Of(*table).Get(path); }
    SetCardData& Deal() {
        return pool.TakeNow(QStringLiteral("NewCard.prefab"), &Node::Of(*table))->Get<SetCardData>({});
    }
    /// As the hand does it: in its place, with its touch area on.
    SetCardData& DealInHand(int slot, const Battlefield::Services::RuntimeCard& card) {
        SetCardData& face = Deal();
        auto* inHand = new HandCard(face, *this, tweens);
        face.Index = slot;
        face.SetData(*card.OriginSkill, pool,
                     {.isShowDetail = true, .isInBattle = true, .card = &card, .hand = &Hand()});
        inHand->Refresh({-300.0 + 200 * slot, 60}, 6 - 3 * slot);
        inHand->SetTouch(true);
        return face;
    }

    void Fight(const char* deck) { game.rehearsal->Do(QStringLiteral("battle RoadsideThieves deck ") + deck); }
    HandCardService& Hand() { return game.battles->Battles().Get<HandCardService>(); }
    const Battlefield::Services::RuntimeCard& InHand(const QString& skill) {
        for (const auto* card : Hand().GetHandCards())
            if (card->OriginSkill->Name() == skill) return *card;
        throw Fault("the hand has no " + skill);
    }

    static void Frames(int count) { game.rehearsal->Frames(count); }
    static void Seconds(double seconds) { game.rehearsal->Seconds(seconds); }
    static PointerRouter& Finger() { return game.rehearsal->Game().Canvas().Pointer(); }

    static bool IsShown(const SetCardData& face, const QString& part) {
        const Node* node = face.Object().Find(part);
        return node && node->IsShown();
    }
    static QString TextOf(const SetCardData& face, const QString& part) {
        return Rehearsal::TextOf(face.Object().Get(part));
    }
    /// The names of the keyword boxes on show.
    static QStringList Explained(const SetCardData& face) {
        QStringList names;
        for (const Node* box : face.Object().Get("Detail").Children())
            if (box->IsShown()) names += Rehearsal::TextOf(box->Get("Name"));
        return names;
    }

    void ShowPlayArea(bool on) override { told += on ? "play area" : "no play area"; }
    void CloseArrow() override { told += "no arrow"; }
    void Choose(HandCard& card) override { told += "chosen " + card.Face.Skill->Name(); }

    AddressableAssetPool& pool = game.rehearsal->Get<AddressableAssetPool>();
    Tweens& tweens = game.rehearsal->Get<Tweens>();
    std::unique_ptr<QQuickItem> table;
    QStringList told;
};

}  // namespace

TEST_F(Cards, TellWhatTheyCostAtThisMomentAndWhetherTheEnergyPaysForIt) {
    Fight("Torch Beacons OneBanner SwordStroke LightStep");
    SetCardData& dear = DealInHand(0, InHand("Beacons"));
    SetCardData& cheap = DealInHand(1, InHand("OneBanner"));
    EXPECT_EQ(TextOf(dear, "Context/skillNode/SkillCost"), "3");
    EXPECT_TRUE(IsShown(dear, "OuterGlow")) << "exactly the energy is enough";

    game.rehearsal->Do("play Torch on 5");
    EXPECT_TRUE(IsShown(dear, "OuterGlow")) << "it is told when to look";
    for (SetCardData* card : {&dear, &cheap}) card->SetupCardCost(true);
    EXPECT_FALSE(IsShown(dear, "OuterGlow"));
    EXPECT_TRUE(IsShown(cheap, "OuterGlow"));

    // The price falls after the face was filled.
    Hand().ChangeCostByType(SkillType::Attack, -5, true);
    dear.SetupCardCost(true);
    EXPECT_EQ(TextOf(dear, "Context/skillNode/SkillCost"), "0") << "never less than nothing";
    EXPECT_TRUE(IsShown(dear, "OuterGlow"));

    // Elsewhere no energy counts.
    SetCardData& offered = Deal();
    offered.SetData(*dear.Skill, pool, {.costCorrection = -1});
    EXPECT_EQ(TextOf(offered, "Context/skillNode/SkillCost"), "2");
    EXPECT_FALSE(IsShown(offered, "OuterGlow"));
}

TEST_F(Cards, OfTheHandFollowTheFingerAndGoBackToTheirPlace) {
    Fight("Torch Beacons SwordStroke");
    SetCardData& left = DealInHand(0, InHand("SwordStroke"));
    SetCardData& middle = DealInHand(1, InHand("Torch"));
    SetCardData& right = DealInHand(2, InHand("Beacons"));
    Seconds(0.6);
    Node& card = middle.Object();
    const QPointF rest = card.LocalPlace();
    const int slot = card.SiblingIndex();
    const auto isAtRest = [&] {
        return card.LocalPlace() == rest && card.Turn() == 3 && card.SiblingIndex() == middle.Index;
    };
    for (SetCardData* one : {&left, &middle, &right}) one->Index = one->Object().SiblingIndex();

    Finger().Press(card.Place());
    EXPECT_EQ(told, QStringList({"no arrow", "chosen Torch", "play area"})) << "it is entered, then pressed";
    EXPECT_EQ(card.LocalPlace(), QPointF(rest.x(), 120));
    EXPECT_EQ(card.Turn(), 0);
    EXPECT_GT(card.SiblingIndex(), slot) << "before its neighbours";
    EXPECT_EQ(Explained(middle), QStringList({"Burn"}));
    Seconds(0.5);
    EXPECT_EQ(card.Scale(), 1);

    // Its neighbours don't feel the finger while it is held.
    told.clear();
    Finger().Move(left.Object().Place());
    Frames(2);
    EXPECT_EQ(told, QStringList({"no arrow"}));
    Finger().Release();
    EXPECT_EQ(told, QStringList({"no arrow", "no play area"}));
    EXPECT_TRUE(isAtRest());
    EXPECT_EQ(Explained(middle), QStringList());
    EXPECT_EQ(left.Object().Turn(), 6);
    Seconds(0.5);
    EXPECT_EQ(card.Scale(), 0.8);

    // The hand closes under the finger.
    Finger().Press(card.Place());
    told.clear();
    card.Get("EventBoard").SetActive(false);
    EXPECT_EQ(told, QStringList({"no arrow", "no play area"}));
    EXPECT_TRUE(isAtRest());
    Finger().Release();
    EXPECT_TRUE(isAtRest());
}

TEST_F(Cards, TellATapFromALongPress) {
    SetCardData& card = Deal();
    card.SetData(*BG_Skill::GetEntityByName("Torch"), pool);
    card.Object().SetPlace({960, 540});
    auto& events = card.Object().Get<CardEvents>({});
    events.OnClick = [&] { told += "tap"; };
    events.OnPress = [&] { told += "long press"; };
    events.OnClickAndExit = [&] { told += "left"; };

    Finger().Press({960, 540});
    Seconds(0.2);
    Finger().Release();
    EXPECT_EQ(std::exchange(told, {}), QStringList({"tap"}));

    Finger().Press({960, 540});
    Seconds(1);
    Finger().Release();
    EXPECT_EQ(std::exchange(told, {}), QStringList({"long press"}));

    Finger().Press({960, 540});
    Finger().Move({200, 540});
    Seconds(1);
    Finger().Release();
    EXPECT_EQ(std::exchange(told, {}), QStringList({"left"}));

    // On most screens nobody waits for a long press. There a slow click is one, too.
    events.OnPress = nullptr;
    Finger().Press({960, 540});
    Seconds(0.3);
    Finger().Release();
    EXPECT_EQ(std::exchange(told, {}), QStringList({"tap"}));
}

TEST_F(Cards, ShowWhatTheyWereFilledWithLast) {
    SetCardData& card = Deal();
    card.PlayParticle();
    EXPECT_TRUE(IsShown(card, "Particle/CardParticle_white")) << "without a rarity yet";
    card.ShowInjury(true);  // before it is a mate

    card.SetData(*BG_Skill::GetEntityByName("Beacons"), pool);
    card.ShowCardDetail();
    EXPECT_EQ(Explained(card), QStringList({"Burn", "Consume"}));
    for (const double x : {150, 960, 1770}) {
        card.Object().SetPlace({x, 215});
        card.ShowCardDetail();
        for (const Node* box : card.Object().Get("Detail").Children())
            EXPECT_TRUE(QRectF(0, 0, 1920, 1080).contains(box->Area())) << "a card in the hand, at " << x;
    }
    tweens.MoveLocal(card.Object(), {500, 100}, 0.5);

    BG_Mates& mate = game.rehearsal->Get<Project::Services::ItemService>().NewMate(
        *BG_Role::GetEntityByName("Garth"), MatesStatus::InCamp, MatesType::Normal, 0);
    mate.f_CurHP(0);
    const QPointF place = card.Object().LocalPlace();
    card.SetData(mate, pool);
    Seconds(0.6);
    EXPECT_EQ(card.Object().LocalPlace(), place) << "what moved the old card has ended";
    EXPECT_TRUE(IsShown(card, "Context/roleNode/InjuryFlag"));
    EXPECT_FALSE(IsShown(card, "Context/skillNode"));
    EXPECT_EQ(TextOf(card, "Heart/RoleHP"), "0");
    card.ShowCardDetail();
    EXPECT_TRUE(IsShown(card, "Detail/RoleDetail"));
    EXPECT_FALSE(IsShown(card, "Detail/Detail"));

    BG_HolyRelic& bell = *BG_HolyRelic::GetEntityByName("FerryBell");
    BG_ActiveHolyRelic& owned = BG_ActiveHolyRelic::NewEntity();
    owned.f_Relic(&bell);
    for (const auto& [left, shown] : {std::pair{2, "2×"}, {0, "0×"}}) {
        owned.f_Layer(left);
        card.SetData(owned, pool);
        EXPECT_EQ(static_cast<QQuickText&>(card.Object().Get("Context/holyRelicNode/Tag/Time").Item()).text(), shown);
    }
    EXPECT_FALSE(IsShown(card, "Context/roleNode"));
    EXPECT_FALSE(IsShown(card, "Heart"));

    card.SetData(*BG_Skill::GetEntityByName("SwordStroke"), pool);
    card.ShowCardDetail();
    EXPECT_EQ(Explained(card), QStringList()) << "nothing to explain";
    EXPECT_TRUE(IsShown(card, "Context/skillNode"));
    owned.Delete();
    mate.Delete();
}

TEST_F(Cards, OfNoKindNameNone) {
    SetCardData& card = Deal();
    const auto tellsItsKind = [&] { return card.Object().Get("Context/skillNode/SkillType").Item().isVisible(); };
    BG_Skill& skill = BG_Skill::NewEntity();
    skill.f_SkillType(SkillType::Null);
    card.SetData(skill, pool);
    EXPECT_FALSE(tellsItsKind());
    card.SetData(*BG_Skill::GetEntityByName("Torch"), pool);
    EXPECT_TRUE(tellsItsKind());
    skill.Delete();
}

TEST_F(Cards, CountCombosOnlyAsFarAsTheyAreNeeded) {
    BG_Mates& mate = game.rehearsal->Get<Project::Services::ItemService>().NewMate(
        *BG_Role::GetEntityByName("Garth"), MatesStatus::InCamp, MatesType::Normal, 0);
    const auto told = [&](int more) {
        const BG_Role& role = *mate.f_Role();
        for (BG_ComboCount* count : mate.f_ComboCount())
            count->f_TotalCount(
                more + (count->f_ComboType() == ComboType::SelfCombo ? role.f_ExComboCount() : role.f_ComboCount()));
        return QStringList{ComboText(mate), SpecialText(mate)};
    };
    const QStringList ready = told(0);
    EXPECT_NE(told(-1), ready);
    EXPECT_EQ(told(3), ready) << "more cards were played before his turn";
    mate.Delete();
}

TEST_F(Cards, ExplainFourKeywordsOnEveryScreenAndInBothLanguages) {
    SetCardData& card = Deal();
    BG_Skill& skill = *BG_Skill::GetEntityByName("Beacons");
    const QList<BG_KeyWords*> own = skill.f_KeyWords();
    const QString language = GameDatabase().Locale();
    for (const char* locale : {"EN", "CN"}) {
        GameDatabase().SetLocale(locale);
        QList<BG_KeyWords*> words = BG_KeyWords::FindEntities();
        std::sort(words.begin(), words.end(), [](const auto* a, const auto* b) {
            return a->f_Desc()->LocalizedValue().size() > b->f_Desc()->LocalizedValue().size();
        });
        skill.f_KeyWords(words.mid(0, 4));
        card.SetData(skill, pool);
        for (const QSize size : {QSize(2400, 1080), QSize(1920, 1080), QSize(1440, 1080)}) {
            game.rehearsal->Resize(size);
            const QSizeF screen = game.rehearsal->Game().Canvas().Size();
            for (const double share : {0.08, 0.33, 0.5, 0.67, 0.92}) {
                card.Object().SetPlace({share * screen.width(), 335});  // raised in the hand
                card.ShowCardDetail();
                EXPECT_EQ(Explained(card).size(), 4);
                for (const Node* box : card.Object().Get("Detail").Children()) {
                    EXPECT_TRUE(QRectF(QPointF(), screen).contains(box->Area()))
                        << locale << size.width() << ' ' << share;
                    EXPECT_FALSE(box->Area().intersects(card.Object().Area()));
                }
            }
        }
    }
    game.rehearsal->Resize({1920, 1080});
    GameDatabase().SetLocale(language);
    skill.f_KeyWords(own);
}

TEST_F(Cards, AreZoomedAndGoBackInEveryWay) {
    Fight("Torch");
    game.rehearsal->Do("set BG_BasicData[0].f_Money 80");
    Lay("CardZoom { objectName: \"DetailPanel\" }");
    auto& zoom = Node::Of(*table).Get<ShowDetail>("DetailPanel");
    Node& button = At("DetailPanel/PublicButton");
    SetCardData& card = Deal();
    card.Object().SendToBack();
    card.SetData(*BG_Skill::GetEntityByName("Beacons"), pool);
    const auto isOpen = [&] { return At("DetailPanel").IsShown(); };
    const auto press = [&](QPointF place) {
        Finger().Press(place);
        Finger().Release();
    };

    zoom.SetDetailInfo(card, pool);
    zoom.SetCloseClick();
    EXPECT_EQ(Explained(At("DetailPanel/NewCard").Get<SetCardData>({})), QStringList()) << "while it flies";
    Seconds(0.6);
    EXPECT_EQ(Explained(At("DetailPanel/NewCard").Get<SetCardData>({})), QStringList({"Burn", "Consume"}));
    EXPECT_FALSE(button.IsShown());
    for (const int width : {2400, 1920}) {
        game.rehearsal->Resize({width, 1080});
        EXPECT_EQ(At("DetailPanel/NewCard").Place().x(), width / 2 - 160) << "its words stand beside it";
    }
    press({100, 100});
    EXPECT_TRUE(isOpen());
    Seconds(0.6);
    EXPECT_FALSE(isOpen()) << "the backdrop closes it";

    int bought = 0;
    zoom.OnButtonClick = [&](SetCardData& pressed) { bought += &pressed == &card; };
    for (const int price : {80, 81}) {
        zoom.SetDetailInfo(
            card, pool,
            {.name = "Common_btn01", .ornament = "Carddetail_img_decoration02", .text = "Buy", .price = price});
        Seconds(0.6);
        press(button.Area().center());
        EXPECT_EQ(bought, 1) << "with 80 coins";
        EXPECT_EQ(isOpen(), price > 80);
    }
    zoom.ResetData();
    EXPECT_FALSE(isOpen()) << "at once";
}

TEST_F(Cards, OfAPileAreShownOnlyAsFarAsThereAreAny) {
    Lay(R"(Item { objectName: "Pile"; anchors.fill: parent
               ShowCards { cardList: list }
               ScrollingCards { id: list; objectName: "CardList"; anchors.fill: parent } })");
    const auto shown = [&] {
        QStringList names;
        for (const SetCardData* face : Node::Of(*table).All<SetCardData>(false)) names += face->Skill->Name();
        return names;
    };
    Fight("Torch Beacons OneBanner SwordStroke LightStep FieldDressing GaleCut Mire Cinders");
    for (const auto& [pile, many] : {std::pair{&Hand().GetHandCards(), 5}, {&Hand().GetShowCards(), 4}}) {
        At("Pile").Get<ShowCards>({}).SetData(*pile, pool, Hand());
        Frames(2);
        EXPECT_EQ(shown().size(), many);
    }
}

TEST_F(Cards, OfALastRowStandInTheMiddleWhenItIsCentred) {
    Lay(R"(Item { objectName: "Pile"; width: 900; height: 1000
               ShowCards { cardList: list }
               ScrollingCards { id: list; objectName: "CardList"; anchors.fill: parent; centred: true } })");
    Fight("Torch OneBanner SwordStroke LightStep GaleCut");
    At("Pile").Get<ShowCards>({}).SetData(Hand().GetHandCards(), pool, Hand());
    Frames(2);
    std::map<int, std::vector<double>> rows;  // the middles of the cards by their height
    for (const SetCardData* face : Node::Of(*table).All<SetCardData>(false)) {
        const QPointF middle = face->Object().Area().center();
        rows[-int(middle.y())].push_back(middle.x());
    }
    ASSERT_EQ(rows.size(), 2U);
    for (const auto& [height, middles] : rows) EXPECT_NEAR((middles.front() + middles.back()) / 2, 450, 1);
    EXPECT_EQ(rows.rbegin()->second.size(), 2U);
}

TEST_F(Cards, TellWhatCountsWhereANeighbourCoversThem) {
    SetCardData& card = Deal();
    const auto told = [&] { return TextOf(card, "Context/skillNode"); };
    const BG_Skill& feint = *BG_Skill::GetEntityByName("Feint");
    card.SetData(feint, pool);
    EXPECT_TRUE(IsShown(card, "Context/skillNode/SkillDesc"));
    card.LeaveFree(163);
    EXPECT_EQ(told(), "5\n2 Exposed");
    card.Object().Get("Context/skillNode/SkillDesc").Item().setProperty("rules", "全队获得 1 层{key 力量}");
    EXPECT_EQ(told(), "1 层力量") << "a number belongs to its measure word";
    card.SetData(feint, pool);
    EXPECT_EQ(told(), "") << "filled anew, it is in no fan";
}

TEST_F(Cards, CountTogetherWithRollingNumbers) {
    Lay("RollingNumber { objectName: \"Money\"; x: 500; y: 500 }");
    auto& money = Node::Of(*table).Get<SetTextValue>("Money");
    const auto digits = [&] {
        QString number;
        for (Node* place : At("Money").Children()) {
            if (!place->IsShown()) continue;
            const QQuickItem& column = place->Get("TextObj").Item();
            const int row = int(-column.y() / place->Item().height() + 0.5);
            number.prepend(qobject_cast<QQuickText*>(column.childItems()[row])->text());
        }
        return number;
    };
    money.AddValue(125);
    Frames(1);
    EXPECT_EQ(digits().size(), 1) << "one place after the other";
    Seconds(2);
    EXPECT_EQ(digits(), "125");
    money.AddValue(60);
    money.AddValue(15);
    Seconds(3);
    EXPECT_EQ(digits(), "200");
}
