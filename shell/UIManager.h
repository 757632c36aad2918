#pragma once
#include <QStringList>
#include <functional>
#include <map>
#include <memory>

#include "shell/screens/SceneMounts.h"
#include "shell/screens/ScreenEntities.h"

namespace Tessaryn {

class SceneManager;

/// The loading screen, as the UI manager drives it.
class LoadingInterface {
public:
    virtual ~LoadingInterface() = default;
    /// Starts it and returns at once. `onPreLoad` runs when its bar is full, `onFinished` when it has faded out.
    virtual void Loading(double seconds, std::function<void()> onFinished,
                         std::function<void()> onPreLoad = nullptr) = 0;
};

/// Opens, shows, hides and closes screens by their names, and moves between scenes.
///
///     uiManager.ShowUIWithUIStack("StoreUI", UIManager::StackUI);                       // back leads here again
///     uiManager.ShowUIWithUIStack("StatusUI", UIManager::PermanentTop, nullptr, nullptr, {true});
///     uiManager.HideUI();                                                               // back
///     uiManager.PressinSceneStack("World", true, finished, preLoad);
///
/// A screen that exists is shown inside the call, one that is opened for the first time on a later frame. The screen
/// that it covers is hidden on the next frame. Hidden screens live until their scene ends.
class UIManager {
public:
    /// How a screen joins the others.
    enum UIStackType {
        StackUI,            ///< covers the top screen; back leads to what it covered
        NormalUI,           ///< covers the top screen; back leads to the top of the stack
        PermanentTop,       ///< stays in front of all others
        PermanentBottomUI,  ///< stays behind all others, and is never hidden
    };
    using Action = std::function<void()>;

    static inline const QString MainMenu = QStringLiteral("MainScene");
    static inline const QString UIRoot = SceneMounts::UIRoot;
    static inline const QString MainCameraName = SceneMounts::MainCameraName;
    static inline const QString CampCameraName = SceneMounts::CampCameraName;

    UIManager(ScreenEntities& entities, SceneMounts& mounts, EventBus& events, SceneManager& sceneManager);

    // ---- screens

    /// Both callbacks and the arguments are kept under the name, in place of those before, and serve every later show:
    /// `afterHide` runs when the screen stops being the top one, `beforeShow` before it is shown. A name that is on top
    /// already is not shown again.
    void ShowUIWithUIStack(const QString& name, UIStackType type, Action afterHide = nullptr,
                           Action beforeShow = nullptr, Arguments datas = {});
    /// Back: to the screen below on the stack, or from the last one to the scene before.
    void HideUI();
    /// Shows a screen as it is, without hiding the top one: for dialogs. The new screen; none when it was there already
    /// (then `GetUI` finds it). Without `uniqueness` it is always a new one.
    Entity* ShowDialog(const QString& name, Arguments datas = {}, Action close = nullptr);
    Entity* ShowDialog(DialogUIBlueprint dialog, bool uniqueness = true);
    /// Hides the top screen, whichever it is, and shows no other.
    void BattleHideUI();
    /// Takes a screen out of the permanent ones and hides it.
    void RemovePermanentTopUI(const QString& name);
    void RemovePermanentBottomUI(const QString& name);

    /// The first screen of that name that is not closing, or none.
    Entity* GetUI(const QString& name) const { return entities.GetUI(name); }
    /// Hides one screen on the next frame, or as soon as it has loaded. Nothing for none.
    void HideUI(Entity* screen) { entities.HideUI(screen); }
    /// Closes one for good: after its out-animation, or within the call when it has none or is hidden. The stack
    /// forgets it at once; if it was on top, what it covered comes back.
    void RemoveUI(Entity* screen) { entities.RemoveUI(screen); }
    /// For a screen that can't be made or shown: the log says why, unless it has done so, and the screen is removed as
    /// if it had never been asked for. Where nothing else is left to press, the scene is given up as well.
    void GiveUp(Entity& screen, const QString& why = {});
    /// All screens, at once and without out-animation.
    void RemoveAllUI() { entities.RemoveAllUI(); }

    const QString& TopUI() const { return data.TopUI; }
    /// It is the top screen from now on, unless it is a permanent one.
    void UpdateTopUI(const QString& name);
    /// Whether back leads to that screen, now or later.
    bool LeadsBackTo(const QString& name) const { return data.UIStack.contains(name); }
    /// The screen to which back leads; the empty text when there is none.
    QString GetStackTopUI() const;
    /// Takes the two upper names off the stack and gives the lower of them; the empty text when there are fewer.
    QString GetStackTop();
    void SetUIDatas(const QString& name, Arguments datas) { data.UIDatas[name] = std::move(datas); }
    void SetAfterHideCallBack(const QString& name, Action action) { data.AfterCloseCallBack[name] = std::move(action); }
    void SetBeforeShowCallBack(const QString& name, Action action) {
        data.BeforeShowCallBack[name] = std::move(action);
    }
    /// Brings all permanent screens to the front, hidden ones too.
    void ShowPermanent();
    /// Whatever comes forward, the permanent ones stay in front of it.
    void BringForward(Node& object);

    // ---- scenes

    /// Goes to a scene behind the loading screen. With `enterStack` the scene takes the place of the one on top of the
    /// scene stack, which is removed; without, it is added to what is there. `preLoad` runs when everything is there,
    /// behind the full bar; `finished` when the loading screen has gone. A scene that can't be entered leads back to
    /// the one before, or to the main menu, and neither of the two is called; but what that one was entered with is.
    void PressinSceneStack(const QString& scene, bool enterStack, Action finished = nullptr, Action preLoad = nullptr);
    /// Whether the scene added last has been entered and every screen asked for so far is set up.
    bool IsSettled() const;

    // ---- the world and the screens above it: places of the one as places of the other, in canvas points

    QPointF WorldToUIPosition(QVector3D worldPoint) const { return mounts.WorldToUIPosition(worldPoint); }
    QVector3D UIToWorldPosition(QPointF uiPoint) const { return mounts.UIToWorldPosition(uiPoint); }
    QPointF UIToScreenPos(QPointF uiPoint) const { return mounts.UIToScreenPos(uiPoint); }
    QPointF CampWorldToUIPosition(QVector3D worldPoint) const { return mounts.CampWorldToUIPosition(worldPoint); }
    QVector3D CampUIToWorldPosition(QPointF uiPoint) const { return mounts.CampUIToWorldPosition(uiPoint); }
    void ShakeCamera() { mounts.ShakeCamera(); }

    const QPointer<Node>& TopUIMount;
    const QPointer<Node>& TopUICanvas;
    const QPointer<Node>& ProjectCanvas;
    LoadingInterface* loadingInter = nullptr;

private:
    friend class SceneManager;

    struct Journey;
    struct UIStackData {
        QString TopUI;
        QStringList Covered;  // what was on top before, the latest at the end
        QStringList UIStack;
        QStringList PermanentTopUI;
        QStringList PermanentBottomUI;
        std::map<QString, Action> AfterCloseCallBack;
        std::map<QString, Action> BeforeShowCallBack;
        std::map<QString, Arguments> UIDatas;
    };

    void ShowUI(QString name, UIStackType type);
    void ShowWithStored(const QString& name);
    Entity* Open(DialogUIBlueprint dialog, bool uniqueness = true);
    void ShowPermanent(QStringList names, bool onlyNew);
    void RemovePermanent(QStringList& names, const QString& name);
    void ForgetName(const QString& name);
    void ResetUIStack() { data = {}; }
    static void Call(const std::map<QString, Action>& actions, const QString& name);

    void Travel(const QString& scene, double seconds, Action finished, Action preLoad);
    /// It has gone already; now nothing may be left to press.
    void SceneFailed(const QString& scene);
    bool HasScreensToPress() const;

    ScreenEntities& entities;
    SceneMounts& mounts;
    EventBus& events;
    SceneManager& sceneManager;
    Subscriptions subscriptions;
    UIStackData data;
    QStringList sceneStack;
    std::map<QString, Action> preLoads;  // what scenes of the stack need whenever they are entered
    std::shared_ptr<Journey> journey;    // the latest one
    int coverings = 0;                   // how many runs of the loading screen go on
};

}  // namespace Tessaryn
