#pragma once
#include <QStringList>
#include <functional>
#include <vector>

#include "engine/container/Scope.h"
#include "engine/entities/System.h"

namespace Tessaryn {

/// The classes that an application binds in its scope, in the order in which its systems start. Made from the area's
/// class list: `AreaClasses::Of<LoginClasses>()`.
struct AreaClasses {
    std::function<void(Scope&)> BindIn = [](Scope&) {};
    std::function<std::vector<ISystem*>(Scope&)> Systems = [](Scope&) { return std::vector<ISystem*>(); };
    QStringList Services;       ///< full names of those that are no systems
    QStringList SystemClasses;  ///< full names of those that are

    template <class List>
    static AreaClasses Of() {
        AreaClasses classes;
        classes.BindIn = [](Scope& scope) { List::BindIn(scope); };
        classes.Systems = [](Scope& scope) { return List::template All<ISystem>(scope); };
        List::Each([&]<class Class>() {
            (std::is_base_of_v<ISystem, Class> ? classes.SystemClasses : classes.Services) += TypeName<Class>();
        });
        return classes;
    }
};

}  // namespace Tessaryn
