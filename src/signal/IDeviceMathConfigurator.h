#pragma once

#include "records/MathConfigOverrides.h"

namespace signals {

/// Receives the remote settings for the signal processing, which apply from the next session on.
class IDeviceMathConfigurator {
public:
    virtual ~IDeviceMathConfigurator() = default;

    virtual void ResetMathConfigOverrides() = 0;
    virtual void SetMathConfigOverrides(const records::MathConfigOverrides& value) = 0;
};

} // namespace signals
