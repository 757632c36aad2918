#pragma once
#include "engine/canvas/widgets/Text.h"

namespace Tessaryn::Oathvane::Game::Login::Components {

/// The sentence with which the player agrees: the names of both documents in it can be pressed, each as a whole.
class ProtocolLinkText : public Behaviour {
    Q_OBJECT

public:
    using Behaviour::Behaviour;
    std::function<void()> OnOpenPrivacy;
    std::function<void()> OnOpenUserAgreement;

protected:
    void Started() override;
};

}  // namespace Tessaryn::Oathvane::Game::Login::Components
