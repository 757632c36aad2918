#include "shell/UIManager.h"

#include <QCoreApplication>
#include <algorithm>

#include "engine/kernel/Log.h"
#include "run/events/AlertEvents.h"
#include "shell/SceneManager.h"
#include "shell/ScreenComponents.h"

namespace Tessaryn {

using Oathvane::Game::Project::Events::AlertEvents;
using Oathvane::Game::Project::Events::AlertType;

/// A way from one scene to another.
struct UIManager::Journey {
    QString Scene;
    Action PreLoad;
    bool HasFailed = false;
};

UIManager::UIManager(ScreenEntities& entities, SceneMounts& mounts, EventBus& events, SceneManager& sceneManager)
    : TopUIMount(mounts.TopUIMount),
      TopUICanvas(mounts.TopUICanvas),
      ProjectCanvas(mounts.ProjectCanvas),
      entities(entities),
      mounts(mounts),
      events(events),
      sceneManager(sceneManager) {
    subscriptions += entities.AllGoing.Add([this] { ResetUIStack(); });
    subscriptions += entities.Closing.Add([this](Entity& screen) {
        ForgetName(ScreenEntities::NameOf(&screen));
        // It goes out over what comes back.
        if (Node* object = ScreenEntities::ObjectOf(&screen); object && object->IsShown()) BringForward(*object);
    });
}

// ---------------------------------------------------------------- showing

void UIManager::ShowUIWithUIStack(const QString& name, UIStackType type, Action afterHide, Action beforeShow,
                                  Arguments datas) {
    const auto join = [&name](QStringList& list) {
        if (!list.contains(name)) list += name;
    };
    if (type == StackUI) join(data.UIStack);
    if (type == PermanentTop) join(data.PermanentTopUI);
    if (type == PermanentBottomUI) join(data.PermanentBottomUI);
    SetAfterHideCallBack(name, std::move(afterHide));
    SetBeforeShowCallBack(name, std::move(beforeShow));
    SetUIDatas(name, std::move(datas));
    ShowUI(name, type);
}

void UIManager::ShowUI(QString name, UIStackType type) {
    if (Entity* screen = GetUI(name)) entities.FinishHide(*screen);  // what was asked for last holds
    if (name == data.TopUI) {
        // On top and yet hidden: somebody has hidden the screen itself. Nothing is covered, so nothing else goes.
        const Node* object = ScreenEntities::ObjectOf(GetUI(name));
        if (object && !object->IsActive()) ShowWithStored(name);
        return;
    }
    ShowPermanent(data.PermanentBottomUI, true);
    if (type == StackUI || type == NormalUI) {
        HideUI(GetUI(data.TopUI));
        // What the old screen leaves behind for the new one is written here, so its arguments are read after this.
        Call(data.AfterCloseCallBack, data.TopUI);
        ShowWithStored(name);
        return;
    }
    if (Node* top = ScreenEntities::ObjectOf(GetUI(data.TopUI))) top->BringToFront();
    ShowPermanent();
}

void UIManager::ShowWithStored(const QString& name) {
    Arguments datas;
    if (const auto stored = data.UIDatas.find(name); stored != data.UIDatas.end())
        datas = stored->second;
    else if (const Entity* dialog = GetUI(name))  // what it was given is kept nowhere else
        datas = dialog->Get<UIDataComponent>().Datas;
    Call(data.BeforeShowCallBack, name);
    Open({.uiName = name, .datas = std::move(datas)});
}

void UIManager::ShowPermanent() {
    ShowPermanent(data.PermanentTopUI, false);
}

void UIManager::ShowPermanent(QStringList names, bool onlyNew) {
    for (const QString& name : names)
        if (!onlyNew || !GetUI(name)) ShowWithStored(name);
}

Entity* UIManager::ShowDialog(const QString& name, Arguments datas, Action close) {
    return ShowDialog(DialogUIBlueprint{.uiName = name, .close = std::move(close), .datas = std::move(datas)});
}

Entity* UIManager::ShowDialog(DialogUIBlueprint dialog, bool uniqueness) {
    if (Entity* screen = uniqueness ? GetUI(dialog.uiName) : nullptr) entities.FinishHide(*screen);
    return Open(std::move(dialog), uniqueness);
}

Entity* UIManager::Open(DialogUIBlueprint dialog, bool uniqueness) {
    UpdateTopUI(dialog.uiName);
    Entity* screen = uniqueness ? GetUI(dialog.uiName) : nullptr;
    if (!screen) return &entities.CreateUI(entities.CreateUI(dialog));

    Node* object = ScreenEntities::ObjectOf(screen);
    if (object && !screen->Has<UIAnimateComponent>()) return nullptr;  // it is just being set up with what it has
    screen->Get<UIDataComponent>().Datas = std::move(dialog.datas);
    if (!object) return nullptr;  // still loading
    BringForward(*object);
    object->SetActive(true);
    return nullptr;
}

void UIManager::UpdateTopUI(const QString& name) {
    if (name == data.TopUI || data.PermanentTopUI.contains(name) || data.PermanentBottomUI.contains(name)) return;
    data.Covered.removeOne(name);
    // Nobody comes back to a screen that had been closed by itself.
    const Node* top = ScreenEntities::ObjectOf(GetUI(data.TopUI));
    if (!data.TopUI.isEmpty() && (!top || top->IsActive())) data.Covered += data.TopUI;
    data.TopUI = name;
}

void UIManager::BringForward(Node& object) {
    object.BringToFront();
    for (const QString& name : data.PermanentTopUI)
        if (Node* permanent = ScreenEntities::ObjectOf(GetUI(name))) permanent->BringToFront();
}

// ---------------------------------------------------------------- hiding

void UIManager::BattleHideUI() {
    HideUI(GetUI(data.TopUI));
    data.TopUI.clear();
    data.Covered.clear();
}

void UIManager::RemovePermanentTopUI(const QString& name) {
    RemovePermanent(data.PermanentTopUI, name);
}
void UIManager::RemovePermanentBottomUI(const QString& name) {
    RemovePermanent(data.PermanentBottomUI, name);
}

void UIManager::RemovePermanent(QStringList& names, const QString& name) {
    if (!names.removeOne(name)) return;
    Call(data.BeforeShowCallBack, name);
    HideUI(GetUI(name));
    Call(data.AfterCloseCallBack, name);
}

void UIManager::HideUI() {
    if (data.UIStack.isEmpty()) return LogError("back: there is no screen to go back to");
    if (data.UIStack.last() != data.TopUI || data.UIStack.size() > 1) {
        const QString left = data.TopUI;
        if (data.UIStack.last() == left) data.UIStack.removeLast();
        ShowUI(data.UIStack.last(), StackUI);
        data.Covered.removeOne(left);
        return;
    }
    if (entities.IsAnyLeft()) return;  // pressed twice within a frame: the second press was meant for that one
    if (sceneStack.size() < 2) return LogError("back: there is no scene to go back to");
    const QString left = sceneStack.takeLast();
    Travel(sceneStack.last(), 0.5, nullptr, nullptr);
    sceneManager.RemoveScene(left);
    sceneManager.AddScene(sceneStack.last());
}

// ---------------------------------------------------------------- removing

/// Nobody comes back to a screen that closes.
void UIManager::ForgetName(const QString& name) {
    for (QStringList* names : {&data.UIStack, &data.Covered, &data.PermanentTopUI, &data.PermanentBottomUI})
        names->removeOne(name);
    if (name != data.TopUI) return;
    Call(data.AfterCloseCallBack, name);
    if (name != data.TopUI) return;  // another one has been opened there
    data.TopUI.clear();
    while (!data.Covered.isEmpty() && data.TopUI.isEmpty()) {
        const QString covered = data.Covered.takeLast();
        Entity* screen = GetUI(covered);
        if (!screen) continue;
        data.TopUI = covered;
        entities.FinishHide(*screen);
        if (const Node* object = ScreenEntities::ObjectOf(screen); object && !object->IsActive())
            ShowWithStored(covered);
    }
}

void UIManager::GiveUp(Entity& screen, const QString& why) {
    auto& identity = screen.Get<UIComponent>();
    if (!why.isEmpty()) LogError(QStringLiteral("the screen %1: %2").arg(identity.UIName, why));
    if (!screen.IsAlive()) return;
    // What lies behind all others is what the scene is there for. The other two lead out of the camp and of a lost run.
    const bool isNeeded = data.PermanentBottomUI.contains(identity.UIName) || identity.UIName == u"StatusUI" ||
                          identity.UIName == u"SingleGameEndUI";
    entities.RemoveUIEntity(screen);
    if ((isNeeded || !HasScreensToPress()) && journey && journey->Scene == sceneManager.ActiveScene())
        sceneManager.GiveUp(journey->Scene);
}

/// The permanent ones tell of the game or lead into its settings, and never on. Tips and notices go by themselves.
bool UIManager::HasScreensToPress() const {
    const auto screens = entities.All();
    return std::any_of(screens.begin(), screens.end(), [this](const Entity* screen) {
        const auto& identity = screen->Get<UIComponent>();
        const bool isPassing = identity.UIType == UIType::UI_POPUP || identity.UIType == UIType::UI_NOTIFY;
        return !isPassing && !data.PermanentTopUI.contains(identity.UIName);
    });
}

// ---------------------------------------------------------------- scenes

void UIManager::Travel(const QString& scene, double seconds, Action finished, Action preLoad) {
    journey = std::make_shared<Journey>(Journey{scene, std::move(preLoad)});
    ++coverings;
    // What was to be done there must not meet another scene.
    loadingInter->Loading(
        seconds,
        [this, journey = journey, finished = std::move(finished)] {
            --coverings;
            if (finished && !journey->HasFailed) finished();
        },
        [this, journey = journey] {
            // Behind the same loading screen it may have led back.
            const auto ended = journey->HasFailed ? this->journey : journey;
            if (ended->HasFailed) return;
            if (const Action action = std::exchange(ended->PreLoad, nullptr)) action();
        });
}

void UIManager::SceneFailed(const QString& scene) {
    if (!journey || journey->Scene != scene) {
        // Nobody went there. It may have come on top of another, which is in use again.
        if (const auto others = sceneManager.LoadedScenes(); !others.empty()) mounts.UseScene(*others.front());
        return;
    }
    journey->HasFailed = true;
    if (!sceneStack.isEmpty() && sceneStack.last() == scene) sceneStack.removeLast();
    if (sceneStack.isEmpty() && scene != MainMenu) sceneStack += MainMenu;
    if (sceneStack.isEmpty()) return LogError("there is no scene to go back to");

    RemoveAllUI();
    const QString back = sceneStack.last();
    const Action preLoad = preLoads[back];
    if (coverings > 0)
        journey = std::make_shared<Journey>(Journey{back, preLoad});
    else
        Travel(back, 2, nullptr, preLoad);
    sceneManager.AddScene(back);
    events.Publish(
        AlertEvents{AlertType::Queue,
                    QCoreApplication::translate("Scenes", "That way is closed for now. You are back where you were.")});
}

void UIManager::PressinSceneStack(const QString& scene, bool enterStack, Action finished, Action preLoad) {
    if (enterStack) preLoads[scene] = preLoad;
    Travel(scene, 2, std::move(finished), std::move(preLoad));
    if (enterStack && (sceneStack.isEmpty() || sceneStack.last() != scene)) {
        if (!sceneStack.isEmpty()) sceneManager.RemoveScene(sceneStack.last());
        sceneStack += scene;
    }
    sceneManager.AddScene(scene);
}

bool UIManager::IsSettled() const {
    return sceneManager.IsSettled() && entities.AreAllSetUp();
}

QString UIManager::GetStackTopUI() const {
    return data.UIStack.isEmpty() ? QString() : data.UIStack.last();
}

QString UIManager::GetStackTop() {
    if (data.UIStack.size() < 2) return {};
    data.UIStack.removeLast();
    return data.UIStack.takeLast();
}

void UIManager::Call(const std::map<QString, Action>& actions, const QString& name) {
    const auto found = actions.find(name);
    if (found == actions.end() || !found->second) return;
    const Action action = found->second;  // it may put another in its own place
    action();
}

}  // namespace Tessaryn
