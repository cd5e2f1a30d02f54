#pragma once

#include "native_math/IEmotionalMathSDKApi.h"

#include <boost/describe.hpp>

#include <cstdint>
#include <vector>

/// Settings for analysing the sensor's signal during a session. Sampling rates are in Hz, and window lengths in
/// samples.
namespace signals {

struct SpectrumMathConfig {
    int samplingFrequencyHz = 0;
    int fftWindow = 0;
    int processWinFreq = 0; ///< number of spectra per second
    int minBorderFrequency = 0; ///< lower limit of the band whose power is computed
    int maxBorderFrequency = 0;
    bool useSquaredSpect = false;
};

struct EmotionalMathConfig {
    int samplingFrequencyHz = 0;
    native_math::SideType sidePriority = native_math::SideType::LEFT; ///< side of the head to measure; NONE for both
    int lastWinsToAvg = 0; ///< number of latest relaxation or attention values to average; 0 turns averaging off
    int poorSignalAvgSize = 0; ///< number of packets that the signal quality is computed from
    /// The signal quality is normal if more than this fraction of the packets is free of artifacts, otherwise poor.
    float poorSignalAvgTrigger = 0;
    int skipWinsAfterArtifact = 0;
    bool spectNormalizationByBandsWidth = false;
    native_math::MathLibSetting mathLib;
    native_math::ArtifactDetectSetting artsDetect;
    native_math::ShortArtifactDetectSetting shortArtsDetect;
    native_math::MentalAndSpectralSetting mentalAndSpectralSettings;
};

/// Determines when an artifact is reported:
/// - BobSides: if many recent time windows of the signal have artifacts on both sides of the head
/// - Sequence: if many recent time windows have artifacts on the left side
/// - ConcreteSide: if the latest time window has artifacts on the left side
enum class EmotArtMethodType : int32_t { BobSides = 0, Sequence = 1, ConcreteSide = 2 };
BOOST_DESCRIBE_ENUM(EmotArtMethodType, BobSides, Sequence, ConcreteSide)

struct AvenorMathConfig {
    int samplingFrequencyHz = 0;
    int skipWinsAfterArtifact = 0;
    bool spectNormalizationByBandsWidth = false;
    EmotArtMethodType emotArtMethodType = EmotArtMethodType::BobSides;
    native_math::MathLibSetting emotionalLib;
    native_math::ArtifactDetectSetting artsDetect;
    native_math::ShortArtifactDetectSetting shortArtsDetect;
    native_math::MentalAndSpectralSetting mentalAndSpectralSettings;

    // Settings for computing the spectrum of the muscle signal.

    bool useSpectrum = false;
    int spectrumWindowSize = 0; ///< number of latest spectra to average
    SpectrumMathConfig quintLib;

    // Results of the user's individual calibration. They are ignored if `useCalibrationParams` is false.

    bool useCalibrationParams = false;
    bool normalizeColumnWelch = false;
    int usedSizeWelch = 0;
    int usedSamplingFreq = 0;
    int usedResultFreq = 0;
    double usedMinFreq = 0;
    double usedMaxFreq = 0;
    double usedMinThetaFreq = 0;
    double usedMaxBetaFreq = 0;
    double iapf = 0;
    double bf = 0;
    double tf = 0;

    int64_t artifactsDisableDelayMs = 250;
    int64_t artifactsDisableDelayDataCollectMs = 1000;
    int64_t resultDataDelayMs = 500;
    float signalBufferSizeFromWelchMultiplier = 1.2f;
    /// When an artifact begins, this many seconds of the latest signal are overwritten with older samples. If negative,
    /// the whole signal buffer is cleared instead.
    float signalBufferArtifactReplaceSec = -1;
    float signalBufferFirstFillAddTimeSec = 0;
};
BOOST_DESCRIBE_STRUCT(AvenorMathConfig, (),
                      (samplingFrequencyHz, skipWinsAfterArtifact, spectNormalizationByBandsWidth, emotArtMethodType,
                       emotionalLib, artsDetect, shortArtsDetect, mentalAndSpectralSettings, useSpectrum,
                       spectrumWindowSize, quintLib, useCalibrationParams, normalizeColumnWelch, usedSizeWelch,
                       usedSamplingFreq, usedResultFreq, usedMinFreq, usedMaxFreq, usedMinThetaFreq, usedMaxBetaFreq,
                       iapf, bf, tf, artifactsDisableDelayMs, artifactsDisableDelayDataCollectMs, resultDataDelayMs,
                       signalBufferSizeFromWelchMultiplier, signalBufferArtifactReplaceSec,
                       signalBufferFirstFillAddTimeSec))

} // namespace signals
