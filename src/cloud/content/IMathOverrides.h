#pragma once

#include "records/MathConfigOverrides.h"

#include <memory>

namespace cloud {

/// Who computes with the signal, as the remote settings see them. The start-up sets it.
class IMathOverrides {
public:
    virtual ~IMathOverrides() = default;
    virtual void SetMathConfigOverrides(const records::MathConfigOverrides& overrides) = 0;
    virtual void ResetMathConfigOverrides() = 0;

    static inline std::shared_ptr<IMathOverrides> Current;
};

} // namespace cloud
