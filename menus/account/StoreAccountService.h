#pragma once
#include "engine/canvas/Canvas.h"
#include "menus/account/StoreAccountHelper.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

/// Finds the object that speaks with the store, for the screens that need it.
class StoreAccountService {
public:
    explicit StoreAccountService(Canvas& canvas) {
        Node* object = canvas.Find(QStringLiteral("StoreAccountHelper"));
        helper = object ? object->Find<Components::StoreAccountHelper>({}) : nullptr;
        if (!helper) throw Fault(QStringLiteral("there is no object \"StoreAccountHelper\""));
    }

    Components::StoreAccountHelper& Helper() const { return *helper; }

private:
    Components::StoreAccountHelper* helper;
};

}  // namespace Tessaryn::Oathvane::Game::Project::Services
