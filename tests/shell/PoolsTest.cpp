#include <QQmlComponent>
#include <QQmlEngine>

#include "tests/shell/FerryTest.h"

using namespace Ferry;
using Harbour::Services::Harbourmaster;

namespace {

Task<> TakeInto(AddressableAssetPool& pool, QString address, Node* parent, std::vector<Node*>& taken) {
    Node* object = co_await pool.Take(address, parent);
    taken.push_back(object);
}

class Pools : public FerryTest {
protected:
    /// The pool of the harbour, which ends with it.
    AddressableAssetPool& Pool() {
        auto& scene = *rehearsal.Game().Canvas().Scenes().childItems().first();
        return Node::Of(scene).All<Harbour::HarbourApplication>().front()->GetScope().Get<AddressableAssetPool>();
    }
    void Take(const QString& address, Node* parent) { tasks.Run(TakeInto(Pool(), address, parent, taken)); }

    Node& Table() { return rehearsal.Shown("PortUI"); }
    std::vector<Node*> taken;
    Tasks tasks;
};

}  // namespace

TEST_F(Pools, AreLoadedOnceAndGivenToEachWhoAsks) {
    Take("Coin.prefab", &Table());
    Take("Coin.prefab", &Table());
    EXPECT_TRUE(taken.empty()) << "never within the call, the first time";
    rehearsal.Frames(1);
    EXPECT_EQ(taken.size(), 1u) << "whoever asked first has it first";
    rehearsal.Frames(1);
    ASSERT_EQ(taken.size(), 2u);
    EXPECT_NE(taken[0], taken[1]);
    EXPECT_TRUE(taken[0]->IsShown() && taken[1]->IsShown());
    rehearsal.Frames(1);
    EXPECT_EQ(TakeTold(),
              QStringList({"coin for the harbourmaster", "coin starts", "coin for the harbourmaster", "coin starts"}));

    // From now on within the call, and the one that was given back first.
    AddressableAssetPool::Return(*taken[0]);
    EXPECT_FALSE(taken[0]->IsActive());
    Take("Coin.prefab", nullptr);
    ASSERT_EQ(taken.size(), 3u);
    EXPECT_EQ(taken[2], taken[0]);
    EXPECT_EQ(taken[2]->Item().parentItem(), rehearsal.Game().Canvas().Scenes().childItems().first());
}

TEST_F(Pools, GiveAColumnTheSameAgainWhereItBelongs) {
    QQmlComponent component(&rehearsal.Get<QQmlEngine>());
    component.setData("import QtQuick\nItem { x: 300; y: 200; scale: 0.5; Column { objectName: \"List\" } }", {});
    const std::unique_ptr<QObject> board(component.create());
    auto& item = *qobject_cast<QQuickItem*>(board.get());
    item.setParentItem(&Table().Item());
    Node& list = Node::Of(item).Get("List");

    Node* coin = Pool().TakeNow("Coin.prefab", &list);
    rehearsal.Frames(1);
    const QRectF before = coin->Area();
    AddressableAssetPool::Return(*coin);
    rehearsal.Frames(1);
    ASSERT_EQ(Pool().TakeNow("Coin.prefab", &list), coin);
    rehearsal.Frames(1);
    EXPECT_EQ(coin->Area(), before);
}

TEST_F(Pools, ThatAreMissingAreNoneAndTriedAgain) {
    Take("Pearl.prefab", nullptr);
    Take("Pearl.prefab", nullptr);
    Take("", nullptr);
    rehearsal.Frames(2);
    EXPECT_EQ(taken, std::vector<Node*>({nullptr, nullptr, nullptr}));
    EXPECT_EQ(errors, QStringList({"load asset failed!!!   Pearl.prefab"})) << "one line for both, none for nothing";
    Take("Pearl.prefab", nullptr);
    rehearsal.Frames(2);
    EXPECT_EQ(errors.size(), 2);
}

TEST_F(Pools, GoWithWhatTheyLieInAndAreNotGivenOutAgain) {
    const QPointer<Node> coin = Pool().TakeNow("Coin.prefab", &rehearsal.Shown("PortUI/Market"));
    rehearsal.Shown("PortUI/Market").Destroy();
    rehearsal.Frames(1);
    EXPECT_FALSE(coin);
    EXPECT_NE(Pool().TakeNow("Coin.prefab", &Table()), nullptr);
}

TEST_F(Pools, AreFilledBeforeAnybodyAsks) {
    // The sample's chest lists three coins, and two more whenever they run out.
    AddressableAssetPool& pool = Pool();
    Node* used = pool.TakeNow("Coin.prefab", Manager().TopUIMount);
    Node& chest = Manager().ProjectCanvas->Get("Chest");
    pool.Initialize(chest);
    EXPECT_FALSE(pool.Initialized());
    rehearsal.Frames(3);
    EXPECT_TRUE(pool.Initialized());
    EXPECT_TRUE(used->IsShown()) << "what is in use stays so";
    const auto coins = chest.Get("Idle").Children();
    EXPECT_EQ(coins.size(), 3U);
    EXPECT_EQ(errors, QStringList({"load asset failed!!!   Pearl.prefab"}));

    TakeTold();
    for (int i = 0; i < 3; ++i) EXPECT_TRUE(pool.TakeNow("Coin.prefab", Manager().TopUIMount)->IsShown());
    EXPECT_EQ(TakeTold().filter("coin for").size(), 0) << "none is made";
    EXPECT_EQ(pool.TakeNow("Coin.prefab")->Parent(), &chest);
    EXPECT_EQ(TakeTold().filter("coin for").size(), 2);
    AddressableAssetPool::Return(*used);
    EXPECT_EQ(used->Parent(), &chest.Get("Idle"));
}

TEST_F(Pools, OfASceneEndWithItWhoeverStillWaits) {
    const QPointer<Node> above = Pool().TakeNow("Coin.prefab", Manager().ProjectCanvas);
    Take("NoteUI.prefab", Manager().ProjectCanvas);
    rehearsal.Get<SceneManager>().RemoveScene("Harbour");
    rehearsal.Frames(3);
    EXPECT_FALSE(above) << "also what lies elsewhere";
    EXPECT_EQ(taken, std::vector<Node*>({nullptr}));
}

TEST_F(Pools, MakeObjectsAheadAndLetGoOfThoseThatNobodyUses) {
    const auto made = [] { return TakeTold().filter("coin for").size(); };
    Pool().PreAllocate("Coin.prefab", 3);
    EXPECT_EQ(made(), 3);
    const QPointer<Node> used = Pool().TakeNow("Coin.prefab", &Table());
    EXPECT_EQ(made(), 0);
    Pool().DeAllocate("Coin.prefab", 5);
    rehearsal.Frames(1);
    EXPECT_TRUE(used) << "it is in use";
    Pool().TakeNow("Coin.prefab", &Table());
    EXPECT_EQ(made(), 1);
    tasks.Run([](AddressableAssetPool& pool, std::vector<Node*>& taken) -> Task<> {
        taken.push_back(co_await pool.Take("Coin", nullptr, false));
    }(Pool(), taken));
    ASSERT_EQ(taken.size(), 1U);
    EXPECT_TRUE(taken.front());
}
