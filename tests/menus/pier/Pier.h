#pragma once
#include "engine/canvas/widgets/Buttons.h"
#include "engine/canvas/widgets/Text.h"
#include "shell/ModuleApplication.h"
#include "shell/ViewModelBase.h"
#include "shell/screens/FullScreens.h"
#include "shell/screens/WaitingScreen.h"

/// A scene with a button for everything that can appear over or instead of a screen.
namespace Pier {

using namespace Tessaryn;

/// What the screens' own actions have told. The test empties it.
QStringList& Told();

class PierApplication : public ModuleApplication {
    Q_OBJECT

public:
    PierApplication();

protected:
    void ApplicationStarted() override;
};

namespace UI {

class PierUIViewModel : public ViewModelBase<EmptyModel, ViewBase> {
public:
    PierUIViewModel(UIManager& uiManager, Popups& popups, FullScreens& screens, WaitingScreen& waiting)
        : ViewModelBase("PierUI", uiManager), popups(popups), screens(screens), waiting(waiting) {}

protected:
    void SetupEvents(ViewBase& view) override;

private:
    Popups& popups;
    FullScreens& screens;
    WaitingScreen& waiting;
};

/// Rings for as long as it is told to.
class BellUIViewModel : public ViewModelBase<EmptyModel, ViewBase> {
public:
    BellUIViewModel(UIManager& uiManager, FrameLoop& loop) : ViewModelBase("BellUI", uiManager), loop(loop) {}

protected:
    void SetupModel(ViewBase& view, EmptyModel& model) override;

private:
    Task<> Fade(ViewBase& view, double seconds);
    FrameLoop& loop;
};

/// Shows its own name.
class SkyUIViewModel : public ViewModelBase<EmptyModel, ViewBase> {
protected:
    using ViewModelBase::ViewModelBase;
    void SetupModel(ViewBase& view, EmptyModel&) override { view.View().Get<Text>("Name").setText(UIName()); }
};
class DawnUIViewModel : public SkyUIViewModel {
public:
    explicit DawnUIViewModel(UIManager& uiManager) : SkyUIViewModel("DawnUI", uiManager) {}
};
class NoonUIViewModel : public SkyUIViewModel {
public:
    explicit NoonUIViewModel(UIManager& uiManager) : SkyUIViewModel("NoonUI", uiManager) {}
};
class DuskUIViewModel : public SkyUIViewModel {
public:
    explicit DuskUIViewModel(UIManager& uiManager) : SkyUIViewModel("DuskUI", uiManager) {}
};

class HoldUIViewModel : public ViewModelBase<EmptyModel, ViewBase> {
public:
    explicit HoldUIViewModel(UIManager& uiManager) : ViewModelBase("HoldUI", uiManager) {}

protected:
    void SetupEvents(ViewBase& view) override;
};

}  // namespace UI

}  // namespace Pier
