#include "tests/shell/Samples.h"

#include "shell/SceneSystems.h"
#include "shell/resolvers/TopmostUIViewResolver.h"

namespace Ferry {

QStringList& Told() {
    static QStringList told;
    return told;
}
QStringList TakeTold() {
    return std::exchange(Told(), {});
}
QString& Rotten() {
    static QString rotten;
    return rotten;
}

using FerryClasses = ClassList<SceneSystem, SceneViewResolverSystem, UI::CompassUIViewModel, TopmostUIViewResolver>;

FerryApplication::FerryApplication() : ModuleApplication(AreaClasses::Of<FerryClasses>()) {}
void FerryApplication::ApplicationStarted() {
    GetScope().Get<UIManager>().PressinSceneStack("Harbour", true);
}
void FerryApplication::StopApplication() {
    Told() += "Ferry stops";
    ModuleApplication::StopApplication();
}

namespace UI {

void CompassUIViewModel::SetupEvents(CompassUIView& view) {
    ToldViewModel::SetupEvents(view);
    view.Course->setText(view.Datas().IsEmpty() ? "?" : view.Datas().Get<QString>(0));
    view.Disposables += view.Back->OnClick([this] { uiManager.HideUI(); });
}

}  // namespace UI
}  // namespace Ferry

namespace Ferry::Harbour {

using HarbourClasses =
    ClassList<Services::Harbourmaster, Scenes::HarbourScene, UI::PortUIViewModel, UI::MarketUIViewModel,
              UI::ClerkUIViewModel, UI::WreckUIViewModel, UI::WaterUIViewModel, UI::NoteUIViewModel>;

HarbourApplication::HarbourApplication() : ModuleApplication(AreaClasses::Of<HarbourClasses>()) {}

void HarbourApplication::ApplicationStarted() {
    auto& uiManager = GetScope().Get<UIManager>();
    uiManager.ShowUIWithUIStack("WaterUI", UIManager::PermanentBottomUI);
    uiManager.ShowUIWithUIStack("CompassUI", UIManager::PermanentTop, nullptr, nullptr, {"North"});
    uiManager.ShowUIWithUIStack("PortUI", UIManager::StackUI);
}

Services::Harbourmaster::Harbourmaster(AddressableAssetPool& pool, Scene& scene) : pool(pool) {
    Told() += "Harbourmaster of " + scene.Name();
}
Services::Harbourmaster::~Harbourmaster() {
    Told() += "Harbourmaster gone";
}

void Scenes::HarbourScene::StartSystem() {
    subscriptions +=
        events.Subscribe<EnterSceneEvent>([](EnterSceneEvent& entered) { Told() += "enter " + entered.Name; });
    subscriptions += events.Subscribe<ExitSceneEvent>([](ExitSceneEvent& left) { Told() += "exit " + left.Name; });
}
void Scenes::HarbourScene::StopSystem() {
    subscriptions.Empty();
}

void UI::PortUIViewModel::SetupEvents(PortUIView& view) {
    ToldViewModel::SetupEvents(view);
    view.Disposables += view.Market->OnClick([this] {
        uiManager.ShowUIWithUIStack(
            "MarketUI", UIManager::StackUI, [] { Told() += "after MarketUI"; }, [] { Told() += "before MarketUI"; },
            {"Salt", 3});
    });
    view.Disposables += view.Clerk->OnClick([this] { uiManager.ShowUIWithUIStack("ClerkUI", UIManager::NormalUI); });
    view.Disposables += view.Sail->OnClick([this] {
        uiManager.PressinSceneStack(
            "Island", true, [] { Told() += "finished"; }, [] { Told() += "preloaded"; });
        Told() += "sail returns";
    });
}

void UI::MarketUIViewModel::SetupEvents(MarketUIView& view) {
    ToldViewModel::SetupEvents(view);
    view.Disposables += view.Back->OnClick([this] { uiManager.HideUI(); });
    view.Disposables += view.ViewReady.Add([this] { Tell("ready"); });
}

void UI::MarketUIViewModel::OnEnable(MarketUIView& view, EmptyModel& model) {
    ToldViewModel::OnEnable(view, model);
    view.Goods->setText(QString("%1 x %2").arg(view.Datas().Get<QString>(0)).arg(view.Datas().Get<int>(1)));
}

void UI::NoteUIViewModel::SetupEvents(NoteUIView& view) {
    ToldViewModel::SetupEvents(view);
    view.Words->setText(view.Datas().Get<QString>(0));
    view.ViewTasks.Run(TellLater(view));
    view.Disposables += view.Close->OnClick([this, &view] {
        uiManager.RemoveUI(&view.Entity());
        Told() += uiManager.GetUI("NoteUI") ? "note still there" : "note gone";
        view.Words->setText("closed");  // its parts live to the end of the frame
    });
}

Task<> UI::NoteUIViewModel::TellLater(NoteUIView& view) {
    co_await loop.Seconds(1);
    Told() += "late " + view.Words->text();
}

}  // namespace Ferry::Harbour
