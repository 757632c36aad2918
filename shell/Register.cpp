#include "shell/Register.h"

#include "engine/canvas/Register.h"
#include "shell/LoadingGameobject.h"
#include "shell/ModuleApplication.h"

namespace Tessaryn {

void RegisterShell() {
    [[maybe_unused]] static const bool known = [] {
        RegisterType<ApplicationLifetimeScope>("ApplicationLifetimeScope");
        RegisterType<LoginLifetimeScope>("LoginLifetimeScope");
        RegisterType<MainLifetimeScope>("MainLifetimeScope");
        RegisterType<WorldLifetimeScope>("WorldLifetimeScope");
        RegisterType<BattleLifetimeScope>("BattleLifetimeScope");
        RegisterType<FrameworkApplication>("FrameworkApplication");
        RegisterType<LoadingGameobject>("LoadingGameobject");
        return true;
    }();
}

}  // namespace Tessaryn
