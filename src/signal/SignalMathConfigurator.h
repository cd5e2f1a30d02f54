#pragma once

#include "devices/DeviceStates.h"
#include "records/EegCalibration.h"
#include "signal/IDeviceMathConfigurator.h"
#include "signal/MathConfigs.h"

#include <optional>

namespace signals {

/// Makes the settings of each kind of mathematics, from built-in values and the remote ones. Main thread.
class SignalMathConfigurator : public IDeviceMathConfigurator {
public:
    void ResetMathConfigOverrides() override { configOverrides.reset(); }
    void SetMathConfigOverrides(const records::MathConfigOverrides& value) override { configOverrides = value; }

    // What holds for every sensor and session. `forceSkipOverrides` gives the built-in values, here and below.

    SpectrumMathConfig GetBaseSpectrum(bool forceSkipOverrides = false) const;
    EmotionalMathConfig GetBaseEmotional(bool forceSkipOverrides = false) const;
    AvenorMathConfig GetBaseNeuro(bool forceSkipOverrides = false) const;

    // The settings of one session.

    SpectrumMathConfig GetSpectrum(int samplingFrequencyHz, bool forceSkipOverrides = false) const;
    EmotionalMathConfig GetEmotional(int samplingFrequencyHz, native_math::SideType side, bool isBipolar,
                                     bool forceSkipOverrides = false) const;
    /// Without a calibration result the method's own value can't be computed.
    AvenorMathConfig GetNeuro(int samplingFrequencyHz, bool useSpectrum, int spectrumWindowSize,
                              const records::EegCalibrationResultData& eegCalibrationResult,
                              const records::EegCalibrationConfig& eegCalibrationConfig) const;

    /// The side of the head with the better contact, NONE when there is no difference. Resistances are in ohm.
    static native_math::SideType GetSidePriority(const devices::ResistanceStateData& state, double sidePriorityCheck);
    /// The upper edge of a body sensor's band.
    static int CalcMiotraMaxBorderFreq(int samplingFrequencyHz);

private:
    std::optional<records::MathConfigOverrides> configOverrides;
};

} // namespace signals
