#include "engine/canvas/Register.h"

#include <QHash>

#include "engine/canvas/BackKey.h"
#include "engine/canvas/Camera.h"
#include "engine/canvas/pictures/Glass.h"
#include "engine/canvas/pictures/Picture.h"
#include "engine/canvas/widgets/ButtonHelpers.h"
#include "engine/canvas/widgets/Buttons.h"
#include "engine/canvas/widgets/Lists.h"
#include "engine/canvas/widgets/MarkedText.h"
#include "engine/canvas/widgets/ScreenFit.h"
#include "engine/canvas/widgets/Tabs.h"
#include "engine/canvas/widgets/Text.h"

namespace Tessaryn {

namespace {
QHash<const QMetaObject*, Detail::Injector>& Injectors() {
    static QHash<const QMetaObject*, Detail::Injector> injectors;
    return injectors;
}

bool RegisterAll() {
    constexpr const char* Module = "Oathvane.Canvas";
    qmlRegisterUncreatableType<Node>(Module, 1, 0, "Node", QStringLiteral("Node is attached to items"));
    RegisterType<BackKey>("BackKey");
    RegisterType<BlurMaterial>("BlurMaterial");
    RegisterType<BtnEffect>("BtnEffect");
    RegisterType<Button>("Button");
    RegisterType<ButtonEvents>("ButtonEvents");
    RegisterType<ButtonPress>("ButtonPress");
    RegisterType<Camera>("Camera");
    RegisterType<ImageAntiAdapt>("ImageAntiAdapt");
    RegisterType<MarkedText>("MarkedText");
    RegisterType<MonoDataExtension>("MonoDataExtension");
    RegisterType<ListViewItemCancellation>("ListViewItemCancellation");
    RegisterType<MMEventMono>("MMEventMono");
    RegisterType<MaoboliController>("MaoboliController");
    RegisterType<NotchScreen>("NotchScreen");
    RegisterType<Picture>("Picture");
    RegisterType<RecyclingList>("RecyclingList");
    RegisterType<ScrollArea>("ScrollArea");
    RegisterType<Slider>("Slider");
    RegisterType<TabIconsFilter>("TabIconsFilter");
    RegisterType<TabsIconsFilter>("TabsIconsFilter");
    RegisterType<TextLinks>("TextLinks");
    RegisterType<Toggle>("Toggle");
    RegisterType<ToggleGroup>("ToggleGroup");
    RegisterType<Typewriter>("Typewriter");
    RegisterType<World>("World");
    return true;
}
}  // namespace

void RegisterCanvas() {
    [[maybe_unused]] static const bool known = RegisterAll();
}

void Detail::RememberInjector(const QMetaObject& type, Injector injector) {
    Injectors().insert(&type, injector);
}

namespace {

void InjectOne(QObject& object, Scope& scope) {
    // A QML file that extends a type has a meta-object of its own above that of the type.
    for (const QMetaObject* type = object.metaObject(); type; type = type->superClass())
        if (const auto injector = Injectors().value(type)) return injector(object, scope);
}

void InjectAll(QObject& object, Scope& scope) {
    InjectOne(object, scope);
    if (auto* behaviour = qobject_cast<Behaviour*>(&object)) behaviour->SetInjected();
    for (QObject* child : object.children()) InjectAll(*child, scope);
    if (auto* item = qobject_cast<QQuickItem*>(&object))
        for (QQuickItem* child : item->childItems())
            if (child->parent() != item) InjectAll(*child, scope);
}

}  // namespace

void InjectInto(QQuickItem& made, Scope& scope) {
    Node::Of(made).SetScope(&scope);
    InjectAll(made, scope);
}

void Detail::InjectLate(QObject& behaviour, const QQuickItem& item) {
    for (const QQuickItem* at = &item; at; at = at->parentItem())
        if (const Node* node = Node::IfAny(*at); node && node->GetScope())
            return InjectOne(behaviour, *node->GetScope());
}

}  // namespace Tessaryn
