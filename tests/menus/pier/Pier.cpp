#include "tests/menus/pier/Pier.h"

namespace Pier {

QStringList& Told() {
    static QStringList told;
    return told;
}

using PierClasses = ClassList<UI::PierUIViewModel, UI::BellUIViewModel, UI::DawnUIViewModel, UI::NoonUIViewModel,
                              UI::DuskUIViewModel, UI::HoldUIViewModel>;

PierApplication::PierApplication() : ModuleApplication(AreaClasses::Of<PierClasses>()) {}

void PierApplication::ApplicationStarted() {
    GetScope().Get<UIManager>().ShowUIWithUIStack("PierUI", UIManager::StackUI);
}

void UI::PierUIViewModel::SetupEvents(ViewBase& view) {
    ViewModelBase::SetupEvents(view);
    const auto on = [&view](const char* name, std::function<void()> action) {
        view.Disposables += view.View().Get<Button>(QLatin1String(name)).OnClick(std::move(action));
    };
    on("Kite", [this] { popups.ShowPopup("KiteUI", {}, {}, false, true); });
    on("Tip", [this] { popups.ShowTips("Mind the gap"); });
    on("Bell", [this] {
        NotifyComponent notice;
        notice.Message = "Ding";
        notice.CustomHideDelay = 1;
        popups.ShowNotify("BellUI", std::move(notice));
    });
    on("Sky", [this] {
        for (const char* name : {"DawnUI", "NoonUI", "DuskUI"}) screens.ShowUI({.uiName = QLatin1String(name)});
    });
    on("Sign", [this] {
        waiting.CreateWaitingConnect();
        waiting.WaitingConnectStart(3, "Looking for the boat", [] { Told() += "no boat"; });
    });
    on("SignOff", [this] { waiting.WaitingConnectEnd(); });
    on("Hush", [this] { waiting.ShowWaiting(ScreenEntities::Waiting, "Hush"); });
    on("HushOff", [this] { waiting.HideLoading(); });
    on("Box", [this] { popups.ShowMessageBoxEx("Adrift", "There is no wind.", {}, [] { Told() += "box closed"; }); });
    on("Ask", [this] {
        popups.ShowMessageBoxEx("Row?", "It is a long way.",
                                {{"Row", [] { Told() += "rows"; }}, {"Wait", [] { Told() += "waits"; }}}, nullptr,
                                true);
    });
    on("Stow", [this] { screens.PreLoadUI("HoldUI", {"nothing"}); });
    on("Hold", [this] { uiManager.ShowUIWithUIStack("HoldUI", UIManager::StackUI, nullptr, nullptr, {"salt"}); });
    on("Back", [this] { uiManager.HideUI(); });
    on("Sail", [this] { uiManager.PressinSceneStack("Login", true); });
}

void UI::BellUIViewModel::SetupModel(ViewBase& view, EmptyModel&) {
    const auto& notice = view.Entity().Get<NotifyComponent>();
    view.View().Get<Text>("Words").setText(notice.Message);
    view.ViewTasks.Run(Fade(view, notice.CustomHideDelay.value_or(2)));
}

Task<> UI::BellUIViewModel::Fade(ViewBase& view, double seconds) {
    co_await loop.Seconds(seconds);
    uiManager.RemoveUI(&view.Entity());
}

void UI::HoldUIViewModel::SetupEvents(ViewBase& view) {
    ViewModelBase::SetupEvents(view);
    Told() += "HoldUI " + view.Datas().Get<QString>(0);
    view.View().Get<Text>("Load").setText(view.Datas().Get<QString>(0));
    view.Disposables += view.View().Get<Button>("Up").OnClick([this] { uiManager.HideUI(); });
}

}  // namespace Pier
