#include "device_sdk/Veltra2Amplifier.h"

namespace device_sdk {

Veltra2AmplifierParam FromLibrary(const Veltra2AmplifierParamNative& amplifier) {
    Veltra2AmplifierParam result{amplifier.ChSignalMode, {}, amplifier.ChGain, amplifier.Current};
    for (uint8_t use : amplifier.ChResistUse)
        result.ChResistUse.push_back(use == 1);
    return result;
}

Veltra2AmplifierParamNative ToLibrary(const Veltra2AmplifierParam& amplifier) {
    return {amplifier.ChSignalMode,
            {amplifier.ChResistUse.begin(), amplifier.ChResistUse.end()},
            amplifier.ChGain,
            amplifier.Current};
}

} // namespace device_sdk
