#pragma once

#include "backend/Error.h"

namespace backend {

/// Checks that the backend has what it needs to work.
class IDependencies {
public:
    virtual ~IDependencies() = default;

    /// Checks all stored data for damage, once per run, and repairs what can be repaired.
    virtual void CheckAndFix(Done done) = 0;
};

} // namespace backend
