#pragma once
#include "engine/kernel/Subscription.h"

namespace Tessaryn {

/// What a screen knows. It lives as long as the screen.
class ModelBase {
public:
    virtual ~ModelBase() = default;
    ModelBase() = default;
    ModelBase(const ModelBase&) = delete;
    ModelBase& operator=(const ModelBase&) = delete;

    /// Ends its subscriptions; it can go on to make new ones.
    virtual void Clear() { Disposables.Empty(); }
    virtual void Dispose() { Disposables.End(); }

    Subscriptions Disposables;
};

/// For screens that have nothing to know.
class EmptyModel : public ModelBase {};

}  // namespace Tessaryn
