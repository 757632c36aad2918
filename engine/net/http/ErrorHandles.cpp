#include "engine/net/http/ErrorHandles.h"

#include "engine/net/http/HttpMessages.h"

namespace Tessaryn {

void HttpErrorHandle::Handle(const std::exception& error) {
    const auto* failed = dynamic_cast<const HttpException*>(&error);
    LogError(failed ? QStringLiteral("web request \"%1\" failed: code %2").arg(failed->Module).arg(failed->ErrorCode)
                    : QStringLiteral("a web request failed"));
}

}  // namespace Tessaryn
