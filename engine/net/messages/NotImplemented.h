#pragma once
#include "engine/kernel/Log.h"

namespace Tessaryn {

/// An operation that belongs to an interface, and that this class can't do.
class NotImplemented : public Fault {
public:
    explicit NotImplemented(const QString& operation) : Fault(operation + QStringLiteral(" is not implemented")) {}
};

}  // namespace Tessaryn
