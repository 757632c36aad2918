#pragma once
#include <exception>

namespace Tessaryn {

/// Is told what went wrong, before whoever asked is.
class IErrorHandle {
public:
    virtual ~IErrorHandle() = default;
    virtual void Handle(const std::exception& error) = 0;
};

/// Leaves one error line with module and code: nothing of what was sent or answered, which may be secret.
class HttpErrorHandle : public IErrorHandle {
public:
    void Handle(const std::exception& error) override;
};

}  // namespace Tessaryn
