#pragma once

#include "records/MathConfigOverrides.h"

namespace signals {

/// Overrides the default signal-processing settings. Changes take effect in the next training session.
class IDeviceMathConfigurator {
public:
    virtual ~IDeviceMathConfigurator() = default;

    virtual void ResetMathConfigOverrides() = 0;
    virtual void SetMathConfigOverrides(const records::MathConfigOverrides& value) = 0;
};

} // namespace signals
