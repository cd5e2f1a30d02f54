#pragma once

#include "backend/Error.h"

namespace backend {

/// What the backend itself needs in order to work.
class IDependencies {
public:
    virtual ~IDependencies() = default;

    /// Looks for damage in all that is stored, once in a run, and mends what can be mended.
    virtual void CheckAndFix(Done done) = 0;
};

} // namespace backend
