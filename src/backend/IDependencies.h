#pragma once

#include "backend/Error.h"

namespace backend {

/// Checks the components on which the backend depends.
class IDependencies {
public:
    virtual ~IDependencies() = default;

    /// Checks all stored data for damage, and repairs it where possible. Further calls in the same run do nothing.
    virtual void CheckAndFix(Done done) = 0;
};

} // namespace backend
