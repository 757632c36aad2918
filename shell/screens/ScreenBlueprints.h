#pragma once
#include <functional>

#include "engine/entities/Entity.h"
#include "shell/Arguments.h"

namespace Tessaryn {

/// What a new screen is made of. Its object is asked for as soon as the blueprint is applied.
struct DialogUIBlueprint {
    QString uiName;
    std::function<void()> close;
    Arguments datas;

    void Apply(Entity& screen) const;
};

}  // namespace Tessaryn
