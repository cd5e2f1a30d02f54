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

    // These functions return only the settings that don't depend on the sensor or the user.

    SpectrumMathConfig GetBaseSpectrum(bool forceSkipOverrides = false) const;
    EmotionalMathConfig GetBaseEmotional(bool forceSkipOverrides = false) const;
    AvenorMathConfig GetBaseNeuro(bool forceSkipOverrides = false) const;

    // These functions return all settings, including those that depend on the sensor or the user.

    SpectrumMathConfig GetSpectrum(int samplingFrequencyHz, bool forceSkipOverrides = false) const;
    EmotionalMathConfig GetEmotional(int samplingFrequencyHz, native_math::SideType side, bool isBipolar,
                                     bool forceSkipOverrides = false) const;
    /// Returns the settings for neurofeedback training. If `eegCalibrationResult` is empty, the settings don't contain
    /// the user's frequency bands. AvenorMathProvider then returns the unchanged EEG samples instead of computed
    /// values.
    AvenorMathConfig GetAvenor(int samplingFrequencyHz, bool useSpectrum, int spectrumWindowSize,
                               const records::EegCalibrationResultData& eegCalibrationResult,
                               const records::EegCalibrationConfig& eegCalibrationConfig) const;

    /// Returns the side of the head on which both electrodes have a resistance below `sidePriorityCheck` ohms. Returns
    /// NONE if this is true for both sides or for neither, or if any resistance is infinite.
    static native_math::SideType GetSidePriority(const devices::ResistanceStateData& state, double sidePriorityCheck);
    /// Returns the upper limit of the frequency band used for a body sensor, in Hz.
    static int CalcMiotraMaxBorderFreq(int samplingFrequencyHz);

private:
    std::optional<records::MathConfigOverrides> configOverrides;
};

} // namespace signals
