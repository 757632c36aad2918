#pragma once
#include "engine/net/http/ErrorHandles.h"
#include "shell/screens/Popups.h"

namespace Tessaryn {

/// Tells the player what went wrong, in a box that can only be closed.
class ErrorHandle : public IErrorHandle {
public:
    explicit ErrorHandle(Popups& popups) : popups(popups) {}
    void Handle(const std::exception& error) override;

private:
    Popups& popups;
};

}  // namespace Tessaryn
