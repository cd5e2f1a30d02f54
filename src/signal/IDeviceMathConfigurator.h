#pragma once

#include "records/MathConfigOverrides.h"

namespace signals {

/// Takes the remote settings of the signal mathematics. They count from the next session on.
class IDeviceMathConfigurator {
public:
    virtual ~IDeviceMathConfigurator() = default;

    virtual void ResetMathConfigOverrides() = 0;
    virtual void SetMathConfigOverrides(const records::MathConfigOverrides& value) = 0;
};

} // namespace signals
