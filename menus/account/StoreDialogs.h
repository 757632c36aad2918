#pragma once
#include "engine/account/LocalStore.h"
#include "engine/assets/Assets.h"

namespace Tessaryn::Oathvane::Game::Project::Components {

/// The local store's own dialogs, above everything that the game shows: which account, and when a minor may play.
class StoreDialogs : public LocalStore::Dialogs {
public:
    StoreDialogs(Assets& assets, Canvas& canvas) : assets(assets), canvas(canvas) {}

    Task<int> Choose(std::vector<LocalStore::Account> accounts) override;
    void Refuse(const LocalStore::Minors& rule) override;

private:
    Node* Open(const char* address);

    Assets& assets;
    Canvas& canvas;
};

}  // namespace Tessaryn::Oathvane::Game::Project::Components
