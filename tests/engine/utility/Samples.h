#pragma once
#include "engine/utility/SingletonComponent.h"

namespace Tessaryn {

/// Something that is called by name.
class Door : public QObject {
    Q_OBJECT

public:
    Q_INVOKABLE void Turn(int by, const QString& where) {
        turned = by;
        way = where;
    }
    void Break() { isBroken = true; }

    int turned = 0;
    QString way;
    bool isBroken = false;
};

class Weather : public SingletonComponent<Weather> {
    Q_OBJECT

public:
    using SingletonComponent::SingletonComponent;
};

}  // namespace Tessaryn
