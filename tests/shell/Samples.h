#pragma once
#include "engine/assets/AddressableAssetPool.h"
#include "engine/canvas/widgets/Buttons.h"
#include "engine/canvas/widgets/Text.h"
#include "shell/ModuleApplication.h"
#include "shell/SceneEvents.h"
#include "shell/SceneManager.h"
#include "shell/ViewModelBase.h"

/// A small game of two scenes and six screens: a port with its market, its clerk and its notes, on an island or not.
namespace Ferry {

using namespace Tessaryn;

/// What happened, in order. The test reads it and empties it.
QStringList& Told();
QStringList TakeTold();
/// The step of a screen's life that goes wrong from now on: "ClerkUI SetupModel". None while empty.
QString& Rotten();

/// A screen that tells every step of its life.
template <class View>
class ToldViewModel : public ViewModelBase<EmptyModel, View> {
protected:
    using Base = ViewModelBase<EmptyModel, View>;
    using Base::Base;

    void SetupModel(View&, EmptyModel&) override { Tell("SetupModel"); }
    void SetupEvents(View& view) override {
        Tell("SetupEvents");
        Base::SetupEvents(view);
    }
    void OnEnable(View&, EmptyModel&) override { Tell("OnEnable"); }
    void OnDisable(View& view, EmptyModel& model) override {
        Tell("OnDisable");
        Base::OnDisable(view, model);
    }
    void UnInitialize(View&) override { Tell("UnInitialize"); }
    void Teardown(Entity& entity) override {
        Tell("Teardown");
        Base::Teardown(entity);
    }
    void Tell(const char* what) const {
        Told() += this->UIName() + ' ' + what;
        if (Told().last() == Rotten()) throw Fault("rotten");
    }
};

/// Lives as long as the app; what a test wants bound or started beside the rest is added here.
class FerryApplication : public ModuleApplication {
    Q_OBJECT

public:
    FerryApplication();
    int CreationOrder() const override { return -19997; }
    void StopApplication() override;

protected:
    void ApplicationStarted() override;
};

namespace UI {

class CompassUIView : public ViewBase {
public:
    Part<Text> Course{*this, "Course"};
    Part<Button> Back{*this, "Back"};
};

class CompassUIViewModel : public ToldViewModel<CompassUIView> {
public:
    explicit CompassUIViewModel(UIManager& uiManager) : ToldViewModel("CompassUI", uiManager) {}

protected:
    void SetupEvents(CompassUIView& view) override;
};

}  // namespace UI

}  // namespace Ferry

namespace Ferry::Harbour {

class HarbourApplication : public ModuleApplication {
    Q_OBJECT

public:
    HarbourApplication();

protected:
    void ApplicationStarted() override;
};

namespace Services {

/// Lives and dies with the scene.
class Harbourmaster {
public:
    Harbourmaster(AddressableAssetPool& pool, Scene& scene);
    ~Harbourmaster();
    AddressableAssetPool& pool;
};

}  // namespace Services

namespace Components {

/// Part of a template that needs somebody of its scene.
class Purse : public Behaviour {
    Q_OBJECT

public:
    using Behaviour::Behaviour;
    void Inject(Services::Harbourmaster& owner) { master = &owner; }
    Services::Harbourmaster* master = nullptr;

protected:
    void Created() override { Told() += master ? "coin for the harbourmaster" : "coin for nobody"; }
    void Started() override { Told() += "coin starts"; }
};

}  // namespace Components

namespace Scenes {

class HarbourScene : public IManualSystem {
public:
    HarbourScene(EventBus& events, Services::Harbourmaster& master) : events(events), master(master) {}
    void StartSystem() override;
    void StopSystem() override;

private:
    EventBus& events;
    Services::Harbourmaster& master;
    Subscriptions subscriptions;
};

}  // namespace Scenes

namespace UI {

class PortUIView : public ViewBase {
public:
    Part<Button> Market{*this, "Market"};
    Part<Button> Clerk{*this, "Clerk"};
    Part<Button> Sail{*this, "Sail"};
};

class PortUIViewModel : public ToldViewModel<PortUIView> {
public:
    explicit PortUIViewModel(UIManager& uiManager) : ToldViewModel("PortUI", uiManager) {}

protected:
    void SetupEvents(PortUIView& view) override;
};

class MarketUIView : public ViewBase {
public:
    Part<Text> Goods{*this, "Goods"};
    Part<Button> Back{*this, "Back"};
};

class MarketUIViewModel : public ToldViewModel<MarketUIView> {
public:
    explicit MarketUIViewModel(UIManager& uiManager) : ToldViewModel("MarketUI", uiManager) {}

protected:
    void SetupEvents(MarketUIView& view) override;
    void OnEnable(MarketUIView& view, EmptyModel& model) override;
};

/// It has an out-animation.
class ClerkUIViewModel : public ToldViewModel<ViewBase> {
public:
    explicit ClerkUIViewModel(UIManager& uiManager) : ToldViewModel("ClerkUI", uiManager) {}
};

/// Its look has no such part.
class WreckUIView : public ViewBase {
public:
    Part<Button> Mast{*this, "Mast"};
};

class WreckUIViewModel : public ToldViewModel<WreckUIView> {
public:
    explicit WreckUIViewModel(UIManager& uiManager) : ToldViewModel("WreckUI", uiManager) {}
};

class WaterUIViewModel : public ToldViewModel<ViewBase> {
public:
    explicit WaterUIViewModel(UIManager& uiManager) : ToldViewModel("WaterUI", uiManager) {}
};

class NoteUIView : public ViewBase {
public:
    Part<Text> Words{*this, "Words"};
    Part<Button> Close{*this, "Close"};
};

/// Closes itself in the handler of its own button, while a task of its own is waiting.
class NoteUIViewModel : public ToldViewModel<NoteUIView> {
public:
    NoteUIViewModel(UIManager& uiManager, FrameLoop& loop) : ToldViewModel("NoteUI", uiManager), loop(loop) {}

protected:
    void SetupEvents(NoteUIView& view) override;

private:
    Task<> TellLater(NoteUIView& view);
    FrameLoop& loop;
};

}  // namespace UI

}  // namespace Ferry::Harbour

namespace Ferry::Island {

class IslandApplication : public ModuleApplication {
    Q_OBJECT

public:
    IslandApplication() : ModuleApplication({}) {}

protected:
    void ApplicationStarted() override { Told() += "Island started"; }
};

}  // namespace Ferry::Island

namespace Ferry::Reef {

/// Founders as soon as it has opened a screen.
class ReefApplication : public ModuleApplication {
    Q_OBJECT

public:
    ReefApplication() : ModuleApplication({}) {}

protected:
    void ApplicationStarted() override {
        GetScope().Get<UIManager>().ShowUIWithUIStack("CompassUI", UIManager::PermanentTop);
        throw Fault("a rock");
    }
};

}  // namespace Ferry::Reef
