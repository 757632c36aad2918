#pragma once
#include <QString>

#include "engine/assets/Scene.h"
#include "engine/entities/Entity.h"
#include "engine/kernel/EventText.h"

namespace Tessaryn {

/// A scene has loaded, its systems run, and it is now the active one.
struct EnterSceneEvent {
    QString Name;
    Tessaryn::Scene* Scene;
    Tessaryn::Entity* Entity;
    void Tell(EventText& text) const { text("Name", Name); }
};

/// A scene is being left. Its screens and tweens have gone; its objects and services can still be used in this frame.
struct ExitSceneEvent {
    QString Name;
    Tessaryn::Scene* Scene;
    Tessaryn::Entity* Entity;
    void Tell(EventText& text) const { text("Name", Name); }
};

}  // namespace Tessaryn
