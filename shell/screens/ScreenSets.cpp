#include "shell/screens/ScreenSets.h"

#include <algorithm>

#include "engine/canvas/PointerRouter.h"

namespace Tessaryn {

namespace {
// Pages of one screen: they are open as long as that is.
const QString Shop = QStringLiteral("UI_ShopDialog");
const QStringList ShopTabs{QStringLiteral("ShopTabDevice"), QStringLiteral("ShopTabDecoration"),
                           QStringLiteral("ShopTabFurniture"), QStringLiteral("ShopTabWarehouse")};
}  // namespace

void ScreenSets::ShowAllUI() {
    for (Entity* screen : entities.All()) entities.ShowUI(screen);
}

void ScreenSets::HideAllUI() {
    for (Entity* screen : entities.All()) entities.HideUI(screen);
}

void ScreenSets::ShowAllUIUseExcption(const QStringList& names) {
    for (Entity* screen : entities.All())
        if (screen->Get<UIComponent>().IsVisible && !names.contains(ScreenEntities::NameOf(screen)))
            entities.ShowUI(screen);
}

void ScreenSets::HideAllUIUseException(const QStringList& names) {
    for (Entity* screen : entities.All()) HideUIUseExcption(*screen, names);
}

void ScreenSets::HideUIUseExcption(Entity& screen, const QStringList& names) {
    if (!names.contains(ScreenEntities::NameOf(&screen))) entities.HideUI(&screen);
}

void ScreenSets::SetUIVisibleByName(const QString& name, bool visible) {
    Entity* screen = entities.GetUI(name);
    if (!screen) return;
    screen->Get<UIComponent>().IsVisible = visible;
    visible ? entities.ShowUI(screen) : entities.HideUI(screen);
}

bool ScreenSets::IsUIHide(const Entity* screen) const {
    const Node* object = ScreenEntities::ObjectOf(screen);
    return object && !object->IsActive();
}

bool ScreenSets::CheckHasUIOpened(const QStringList& names) const {
    const auto all = entities.All();
    return std::any_of(all.begin(), all.end(), [&](const Entity* screen) {
        const QString name = ScreenEntities::NameOf(screen);
        if (names.contains(name) || IsUIHide(screen)) return false;
        return !ShopTabs.contains(name) || !IsUIHide(Shop);
    });
}

void ScreenSets::RemoveUIUseExcption(Entity& screen, const QStringList& names) {
    if (!names.contains(ScreenEntities::NameOf(&screen))) entities.RemoveUIEntity(screen);
}

Entity* ScreenSets::FirstOf(const QString& name) const {
    for (Entity* screen : entities.All())
        if (ScreenEntities::NameOf(screen) == name) return screen;
    return nullptr;
}

void ScreenSets::RemoveUIByName(const QString& name) {
    entities.RemoveUI(FirstOf(name));
}

void ScreenSets::RemoveUIByNameImmediately(const QString& name) {
    if (Entity* screen = FirstOf(name)) entities.RemoveUIEntity(*screen);
}

void ScreenSets::RemoveAllUIWithoutNotify() {
    entities.AllGoing();
    for (Entity* screen : entities.All()) entities.RemoveWithoutNotify(*screen);
}

Entity* ScreenSets::GetLastUI() const {
    const auto all = entities.All();
    return all.empty() ? nullptr : all.back();
}

bool ScreenSets::IsPointerOverUIObject() const {
    const PointerRouter& pointer = canvas.Pointer();
    const auto reaches = [&](const QPointer<Node>& mount) { return mount && pointer.Reaches(*mount, pointer.Place()); };
    return reaches(mounts.TopUIMount) || reaches(mounts.ProjectCanvas);
}

}  // namespace Tessaryn
