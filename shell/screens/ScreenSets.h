#pragma once
#include <QStringList>

#include "shell/screens/SceneMounts.h"
#include "shell/screens/ScreenEntities.h"

namespace Tessaryn {

/// What is done to many screens at once, or to one by its name alone: clear the view for a picture, and bring all back.
class ScreenSets {
public:
    ScreenSets(ScreenEntities& entities, SceneMounts& mounts, Canvas& canvas)
        : entities(entities), mounts(mounts), canvas(canvas) {}

    /// On the next frame; also those that another one covers.
    void ShowAllUI();
    void HideAllUI();
    /// All but those named, and but those that `SetUIVisibleByName` has put aside.
    void ShowAllUIUseExcption(const QStringList& names);
    void HideAllUIUseException(const QStringList& names);
    void HideUIUseExcption(Entity& screen, const QStringList& names);
    void SetUIVisibleByName(const QString& name, bool visible);

    /// False for one that is still loading, and when there is none.
    bool IsUIHide(const Entity* screen) const;
    bool IsUIHide(const QString& name) const { return IsUIHide(entities.GetUI(name)); }
    /// Whether any other than those named is open, also if it is still loading.
    bool CheckHasUIOpened(const QStringList& names) const;

    void RemoveUIUseExcption(Entity& screen, const QStringList& names);
    /// The first of that name, even if it is closing already: then nothing more happens.
    void RemoveUIByName(const QString& name);
    /// The same without its out-animation.
    void RemoveUIByNameImmediately(const QString& name);
    /// No close action runs and no event tells of it.
    void RemoveAllUIWithoutNotify();

    /// The one that came last, or none.
    Entity* GetLastUI() const;
    /// Whether the finger is over something of a screen, or was when it was lifted; the world behind doesn't count.
    bool IsPointerOverUIObject() const;

private:
    Entity* FirstOf(const QString& name) const;

    ScreenEntities& entities;
    SceneMounts& mounts;
    Canvas& canvas;
};

}  // namespace Tessaryn
