#pragma once

#include "records/MathConfigOverrides.h"

#include <memory>

namespace cloud {

/// Applies remote settings to the signal processing.
class IMathOverrides {
public:
    virtual ~IMathOverrides() = default;
    virtual void SetMathConfigOverrides(const records::MathConfigOverrides& overrides) = 0;
    virtual void ResetMathConfigOverrides() = 0;

    static inline std::shared_ptr<IMathOverrides> Current; ///< if null, the remote settings are ignored
};

} // namespace cloud
