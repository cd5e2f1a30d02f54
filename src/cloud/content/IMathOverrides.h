#pragma once

#include "records/MathConfigOverrides.h"

#include <memory>

namespace cloud {

/// Overrides signal processing settings with values downloaded from the backend.
class IMathOverrides {
public:
    virtual ~IMathOverrides() = default;
    virtual void SetMathConfigOverrides(const records::MathConfigOverrides& overrides) = 0;
    virtual void ResetMathConfigOverrides() = 0;

    /// The object that receives the downloaded signal processing settings. If it is null, they are ignored.
    static inline std::shared_ptr<IMathOverrides> Current;
};

} // namespace cloud
