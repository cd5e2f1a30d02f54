#pragma once

#include "records/MathConfigOverrides.h"

namespace signals {

/// Overrides the default settings of the signal processing. Changes apply from the next training session on.
class IDeviceMathConfigurator {
public:
    virtual ~IDeviceMathConfigurator() = default;

    virtual void ResetMathConfigOverrides() = 0;
    virtual void SetMathConfigOverrides(const records::MathConfigOverrides& value) = 0;
};

} // namespace signals
