#pragma once
#include "engine/canvas/Behaviour.h"
#include "engine/canvas/Canvas.h"
#include "engine/utility/ProcessState.h"

namespace Tessaryn {

/// The one behaviour of its kind in all scenes:
///
///     class Weather : public SingletonComponent<Weather> { Q_OBJECT … };
///     if (Weather* weather = Weather::Instance()) …
///
/// When no scene has one, it gets an object of its own that outlives them. Once one has been destroyed there is none
/// until the app starts again: whoever asks then is just ending, too.
template <class T>
class SingletonComponent : public Behaviour {
public:
    using Behaviour::Behaviour;
    ~SingletonComponent() override { Shared().applicationIsQuitting = true; }

    static T* Instance() {
        State& shared = Shared();
        const QString name = QString::fromLatin1(T::staticMetaObject.className());
        if (shared.applicationIsQuitting) {
            LogInfo(
                QStringLiteral("[Singleton] Instance '%1' already destroyed on application quit. Won't create again - "
                               "returning null.")
                    .arg(name));
            return nullptr;
        }
        if (!shared.instance) shared.instance = FindOrMake(name);
        return static_cast<T*>(shared.instance.data());
    }

private:
    struct State {
        QPointer<QObject> instance;
        bool applicationIsQuitting = false;
    };
    static State& Shared() { return ProcessState::Of<State>(); }

    static T* FindOrMake(const QString& name) {
        Canvas& canvas = Canvas::Current();
        std::vector<T*> found;
        for (QQuickItem* place : {&canvas.Scenes(), &canvas.App()})
            for (T* one : Node::Of(*place).template All<T>()) found.push_back(one);
        if (found.size() > 1)
            LogError(QStringLiteral(
                "[Singleton] Something went really wrong  - there should never be more than 1 singleton! "
                "Reopening the scene might fix it."));
        if (!found.empty()) {
            if (found.size() == 1)
                LogInfo(QStringLiteral("[Singleton] Using instance already created: ") +
                        found.front()->Object().Name());
            return found.front();
        }
        auto* home = new QQuickItem(&canvas.App());
        home->setObjectName(QStringLiteral("(singleton) ") + name);
        auto* made = new T(home);
        made->JoinTo(Node::Of(*home));
        LogInfo(QStringLiteral("[Singleton] An instance of %1 is needed in the scene, so '%2' was created with "
                               "DontDestroyOnLoad.")
                    .arg(name, home->objectName()));
        return made;
    }
};

}  // namespace Tessaryn
