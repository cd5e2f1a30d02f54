#pragma once

#include "devices/DeviceStates.h"
#include "records/EegCalibration.h"
#include "signal/IDeviceMathConfigurator.h"
#include "signal/MathConfigs.h"

#include <optional>

namespace signals {

/// Creates the settings for processing the signal, from built-in and remote values. Functions with the parameter
/// `forceSkipOverrides` ignore the remote values if it is true. Main thread only.
class SignalMathConfigurator : public IDeviceMathConfigurator {
public:
    void ResetMathConfigOverrides() override { configOverrides.reset(); }
    void SetMathConfigOverrides(const records::MathConfigOverrides& value) override { configOverrides = value; }

    // These functions return settings that don't depend on the sensor or session.

    SpectrumMathConfig GetBaseSpectrum(bool forceSkipOverrides = false) const;
    EmotionalMathConfig GetBaseEmotional(bool forceSkipOverrides = false) const;
    AvenorMathConfig GetBaseNeuro(bool forceSkipOverrides = false) const;

    // These functions return the settings of one session.

    SpectrumMathConfig GetSpectrum(int samplingFrequencyHz, bool forceSkipOverrides = false) const;
    EmotionalMathConfig GetEmotional(int samplingFrequencyHz, native_math::SideType side, bool isBipolar,
                                     bool forceSkipOverrides = false) const;
    /// Returns the settings for neurofeedback training. If `eegCalibrationResult` is empty, the player's value can't be
    /// computed.
    AvenorMathConfig GetNeuro(int samplingFrequencyHz, bool useSpectrum, int spectrumWindowSize,
                              const records::EegCalibrationResultData& eegCalibrationResult,
                              const records::EegCalibrationConfig& eegCalibrationConfig) const;

    /// Returns the side of the head with the better contact, or NONE if there is no difference. `sidePriorityCheck` is
    /// the resistance limit for good contact. Resistances are in ohms.
    static native_math::SideType GetSidePriority(const devices::ResistanceStateData& state, double sidePriorityCheck);
    /// Returns the upper limit in Hz of the frequency band that is used for a body sensor.
    static int CalcMiotraMaxBorderFreq(int samplingFrequencyHz);

private:
    std::optional<records::MathConfigOverrides> configOverrides;
};

} // namespace signals
