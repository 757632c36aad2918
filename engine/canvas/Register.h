#pragma once
#include <QQmlEngine>
#include <QQuickItem>

#include "engine/container/Scope.h"

namespace Tessaryn {

/// Makes the types of this library known to QML as `import Oathvane.Canvas`. Calling it again does nothing.
///
/// Qt's own `Item`, `Text`, `Row`, `Column` and `Grid` are used as they are; the opacity of an item is that of all in
/// it. No `MouseArea`, no pointer handler and no control of Qt's: the finger belongs to the `PointerRouter`.
void RegisterCanvas();

/// Makes a C++ type known to QML under its name. One that has a method `Inject(A&, B&)` is handed its arguments by
/// `InjectInto`.
template <class Type>
void RegisterType(const char* name, const char* module = "Oathvane.Canvas");

/// Hands the object, and everything declared below it, what their `Inject` methods ask for. Call it between a
/// component's `beginCreate` and `completeCreate` (or in `QQmlIncubator::setInitialState`), so that it comes before
/// their first moment. Behaviours that a `Repeater` makes in it later are given theirs from the same scope.
void InjectInto(QQuickItem& made, Scope& scope);

namespace Detail {
using Injector = void (*)(QObject&, Scope&);
void RememberInjector(const QMetaObject& type, Injector injector);
void InjectLate(QObject& behaviour, const QQuickItem& item);
}  // namespace Detail

template <class Type>
void RegisterType(const char* name, const char* module) {
    qmlRegisterType<Type>(module, 1, 0, name);
    if constexpr (requires { &Type::Inject; })
        Detail::RememberInjector(Type::staticMetaObject,
                                 [](QObject& made, Scope& scope) { scope.InjectInto(static_cast<Type&>(made)); });
}

}  // namespace Tessaryn
