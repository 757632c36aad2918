#pragma once

namespace Tessaryn {

/// Makes the types of this library known to QML as `import Oathvane.Canvas`. Calling it again does nothing.
void RegisterShell();

}  // namespace Tessaryn
