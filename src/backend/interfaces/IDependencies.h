#pragma once

#include "backend/interfaces/Error.h"

namespace backend {

/// Checks and repairs the components that the backend needs, such as its database.
class IDependencies {
public:
    virtual ~IDependencies() = default;

    /// Checks whether the database can be opened for writing, and passes an error to `done` if it can't. The first
    /// successful call also checks all stored data for damage, and replaces damaged data with its copy.
    ///
    /// Each call also updates this copy soon afterwards. So call this function at the start and after each game.
    virtual void CheckAndFix(Done done) = 0;
};

} // namespace backend
