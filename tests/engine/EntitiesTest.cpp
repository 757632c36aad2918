#include <gtest/gtest.h>

#include "engine/container/Scope.h"
#include "engine/entities/EntityCollectionUtility.h"
#include "engine/entities/System.h"

using namespace Tessaryn;

namespace {

struct Effect {
    int type;
};
struct Name {
    QString text;
};

struct Watcher : ISetupSystem, ITeardownSystem {
    std::function<void(Entity&)> setup;
    std::function<void(Entity&)> teardown;
    GroupRule GetGroup() const override { return GroupRule::Of<Effect>(); }
    void Setup(Entity& entity) override {
        if (setup) setup(entity);
    }
    void Teardown(Entity& entity) override {
        if (teardown) teardown(entity);
    }
};

}  // namespace

TEST(Systems, TheFirstThatFitsTakesTheComponentAndNobodyHearsOfAnotherTwice) {
    EntityDatabase database;
    SystemExecutor executor(database);
    Entity& role = database.CreateCollection(1).Create();
    QStringList told;
    Watcher first, second;
    first.setup = [&](Entity& entity) {
        const int type = entity.Get<Effect>().type;
        told += QString("first %1").arg(type);
        if (type != 1) return;
        entity.Remove<Effect>();
        entity.Add<Effect>(2);  // an effect inside an effect
    };
    second.setup = [&](Entity& entity) { told += QString("second %1").arg(entity.Get<Effect>().type); };
    executor.AddSystem(first);
    executor.AddSystem(second);
    role.Add<Effect>(1);
    EXPECT_EQ(told, QStringList({"first 1", "first 2", "second 2"}));
}

TEST(Systems, ReadAnEntityWhileItGoesAndAfterwards) {
    EntityDatabase database;
    SystemExecutor executor(database);
    EntityCollection& collection = database.CreateCollection(1);
    Entity& role = collection.Create();
    QString told;
    Watcher watcher;
    watcher.teardown = [&](Entity& entity) { told = entity.Get<Name>().text; };
    executor.AddSystem(watcher);
    role.AddAll(std::make_shared<Name>(Name{"wolf"}), std::make_shared<Effect>(Effect{1}));
    collection.Remove(role);
    EXPECT_EQ(told, "wolf");
    EXPECT_FALSE(role.IsAlive());
    EXPECT_EQ(role.Get<Name>().text, "wolf");
    collection.ForgetRemoved();
}

TEST(Systems, LeaveNobodyBehindWhoIsGivenSomethingOnItsWayOut) {
    EntityDatabase database;
    SystemExecutor executor(database);
    EntityCollection& collection = database.CreateCollection(1);
    const auto named = database.Watch(GroupRule::Of<Name>()), both = database.Watch(GroupRule::Of<Name, Effect>());
    Watcher watcher;
    watcher.teardown = [&](Entity& entity) { entity.Add<Name>("ghost"); };
    executor.AddSystem(watcher);
    Entity& role = collection.Create();
    role.Add<Effect>(1);
    role.Remove<Effect>();
    EXPECT_EQ(named->Count(), 1U);
    EXPECT_EQ(both->Count(), 0U);
    role.Add<Effect>(2);
    collection.Remove(role);
    EXPECT_EQ(named->Count(), 0U);
    EXPECT_EQ(both->Count(), 0U);
}

namespace {
struct Bus {
    int id = 7;
};
struct Service {
    explicit Service(Bus& bus) : bus(bus) {}
    Bus& bus;
};
struct Screen {
    Screen(const Bus& bus, Service& service) : bus(bus), service(service) {}
    const Bus& bus;
    Service& service;
};
}  // namespace

TEST(Scopes, HandConstructorsWhatTheyAskFor) {
    Scope app;
    ClassList<Bus, Service>::BindIn(app);
    Scope scene(&app);
    scene.Bind<Screen>();
    Screen& screen = scene.Get<Screen>();
    EXPECT_EQ(&screen.service, &app.Get<Service>());
    EXPECT_EQ(screen.bus.id, 7);
    EXPECT_THROW(app.Get<Screen>(), Fault);
}

TEST(Collections, CanBeEmptiedWithoutAWord) {
    EntityDatabase database;
    SystemExecutor executor(database);
    EntityCollection& roles = database.CreateCollection(1);
    int told = 0;
    Watcher watcher;
    watcher.teardown = [&](Entity&) { ++told; };
    executor.AddSystem(watcher);
    const auto group = database.Watch(GroupRule::Of<Effect>());
    for (int i = 0; i < 3; ++i) roles.Create().Add<Effect>(Effect{i});

    EntityCollectionUtility::RemoveAllEntitiesWhthoutNotify(database, 1);
    EXPECT_EQ(told, 0);
    EXPECT_EQ(group->Count(), 0U) << "groups forget them all the same";
    EXPECT_TRUE(roles.Entities().empty());
    roles.ForgetRemoved();

    roles.Create().Add<Effect>(Effect{4});
    EntityCollectionUtility::RemoveAllEntities(database, 1);
    EXPECT_EQ(told, 1);
}
