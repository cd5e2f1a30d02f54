#pragma once

#include "records/MathConfigOverrides.h"

#include <memory>

namespace cloud {

/// Applies remotely configured overrides to the signal processing. Current is set at start-up.
class IMathOverrides {
public:
    virtual ~IMathOverrides() = default;
    virtual void SetMathConfigOverrides(const records::MathConfigOverrides& overrides) = 0;
    virtual void ResetMathConfigOverrides() = 0;

    static inline std::shared_ptr<IMathOverrides> Current;
};

} // namespace cloud
