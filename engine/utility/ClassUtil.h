#pragma once
#include <QList>

#include "engine/container/Scope.h"

namespace Tessaryn {

/// What the running game can know of a class.
struct ClassInfo {
    const std::type_info* Type;
    QString Name;       ///< "Tessaryn::Game::Login"
    QString Namespace;  ///< "Tessaryn::Game"
    const std::type_info* AttributeType = nullptr;
    const void* Attribute = nullptr;
};

/// Finds classes by their namespace. C++ can't list the classes of a program; whoever asks brings a list, as areas have
/// them. A class carries its attribute as
///
///     static constexpr ProtoAttribute Attribute{7, "login"};
class ClassUtil {
public:
    template <class Class>
    static ClassInfo InfoOf() {
        const QString name = TypeName<Class>();
        ClassInfo info{&typeid(Class), name, name.left(std::max<qsizetype>(0, name.lastIndexOf(QLatin1String("::"))))};
        if constexpr (requires { Class::Attribute; }) {
            info.AttributeType = &typeid(Class::Attribute);
            info.Attribute = &Class::Attribute;
        }
        return info;
    }

    /// Those of the list in exactly that namespace, in its order.
    template <class List>
    static QList<ClassInfo> GetClasses(const QString& nameSpace) {
        QList<ClassInfo> found;
        List::Each([&]<class Class>() {
            const ClassInfo info = InfoOf<Class>();
            if (info.Namespace == nameSpace) found += info;
        });
        return found;
    }
    /// The same among the classes of this library.
    static QList<ClassInfo> GetClasses(const QString& nameSpace);

    /// None when the class has no attribute of that kind.
    template <class Kind>
    static const Kind* GetAttribute(const ClassInfo& claz) {
        const bool isSuch = claz.AttributeType && *claz.AttributeType == typeid(Kind);
        return isSuch ? static_cast<const Kind*>(claz.Attribute) : nullptr;
    }
};

}  // namespace Tessaryn
