#pragma once

#include <boost/describe.hpp>

#include <cstdint>

/// Remote settings for the signal processing. Each group of settings applies only if its `isEnabled` is true. Missing
/// keys are read as 0 or false, so an enabled group needs all its keys. Only `emotional.fftWindowSec` and whole groups
/// inside `emotional`, such as `artsDetect`, may be missing.
namespace records {

struct SpectrumMathOverrides {
    bool isEnabled = false;
    int32_t fftWindowSec = 0;
    int32_t processWinFreq = 0;
    int32_t minBorderFrequency = 0;
    bool useSquaredSpect = false;
};
BOOST_DESCRIBE_STRUCT(SpectrumMathOverrides, (),
                      (isEnabled, fftWindowSec, processWinFreq, minBorderFrequency, useSquaredSpect))

struct ArtifactDetectSettingOverrides {
    int32_t art_bord = 0;
    int32_t allowed_percent_artpoints = 0;
    int32_t raw_betap_limit = 0;
    int32_t total_pow_border = 0;
    int32_t global_artwin_sec = 0;
    bool spect_art_by_totalp = false;
    bool hanning_win_spectrum = false;
    bool hamming_win_spectrum = false;
    int32_t num_wins_for_quality_avg = 0;
};
BOOST_DESCRIBE_STRUCT(ArtifactDetectSettingOverrides, (),
                      (art_bord, allowed_percent_artpoints, raw_betap_limit, total_pow_border, global_artwin_sec,
                       spect_art_by_totalp, hanning_win_spectrum, hamming_win_spectrum, num_wins_for_quality_avg))

struct ShortArtifactDetectSettingOverrides {
    int32_t ampl_art_detect_win_size = 0;
    int32_t ampl_art_zerod_area = 0;
    int32_t ampl_art_extremum_border = 0;
};
BOOST_DESCRIBE_STRUCT(ShortArtifactDetectSettingOverrides, (),
                      (ampl_art_detect_win_size, ampl_art_zerod_area, ampl_art_extremum_border))

struct MentalAndSpectralSettingOverrides {
    int32_t n_sec_for_instant_estimation = 0;
    int32_t n_sec_for_averaging = 0;
};
BOOST_DESCRIBE_STRUCT(MentalAndSpectralSettingOverrides, (), (n_sec_for_instant_estimation, n_sec_for_averaging))

struct EmotionalMathOverrides {
    bool isEnabled = false;
    int32_t lastWinsToAvg = 0;
    int32_t fftWindowSec = 0;
    int32_t poorSignalAvgSize = 0;
    float poorSignalAvgTrigger = 0;
    int32_t skipWinsAfterArtifact = 0;
    bool spectNormalizationByBandsWidth = false;
    int32_t process_win_freq = 0;
    int32_t n_first_sec_skipped = 0;
    bool squared_spectrum = false;
    int32_t channel_for_analysis = 0;
    ArtifactDetectSettingOverrides artsDetect;
    ShortArtifactDetectSettingOverrides shortArtsDetect;
    MentalAndSpectralSettingOverrides mentalAndSpectralSettings;

    bool ValidateMathLibSetting(int samplingRate, int fftWindow, int channelsNumber) const;
    bool ValidateArtifactDetectSetting() const;
    bool ValidateShortArtifactDetectSetting(int samplingRate, int fftWindow) const;
    bool ValidateMentalAndSpectralSetting() const;
    bool ValidateValues(int samplingRate, int fftWindow, int channelsNumber) const;
};
BOOST_DESCRIBE_STRUCT(EmotionalMathOverrides, (),
                      (isEnabled, lastWinsToAvg, fftWindowSec, poorSignalAvgSize, poorSignalAvgTrigger,
                       skipWinsAfterArtifact, spectNormalizationByBandsWidth, process_win_freq, n_first_sec_skipped,
                       squared_spectrum, channel_for_analysis, artsDetect, shortArtsDetect, mentalAndSpectralSettings))

struct AvenorMathOverrides {
    bool isEnabled = false;
    int64_t artifactsDisableDelayMs = 0;
    int64_t artifactsDisableDelayDataCollectMs = 0;
    int64_t resultDataDelayMs = 0;
    float signalBufferSizeFromWelchMultiplier = 0;
    float signalBufferArtifactReplaceSec = 0;
    int32_t emotArtMethodType = 0;
};
BOOST_DESCRIBE_STRUCT(AvenorMathOverrides, (),
                      (isEnabled, artifactsDisableDelayMs, artifactsDisableDelayDataCollectMs, resultDataDelayMs,
                       signalBufferSizeFromWelchMultiplier, signalBufferArtifactReplaceSec, emotArtMethodType))

struct MathConfigOverrides {
    SpectrumMathOverrides spectrum;
    EmotionalMathOverrides emotional;
    AvenorMathOverrides avenor;

    bool IsSpectrumEnabled() const { return spectrum.isEnabled; }
    bool IsEmotionalEnabled() const { return emotional.isEnabled; }
    bool IsAvenorEnabled() const { return avenor.isEnabled; }
    bool IsAnyEnabled() const { return IsSpectrumEnabled() || IsEmotionalEnabled() || IsAvenorEnabled(); }
};
BOOST_DESCRIBE_STRUCT(MathConfigOverrides, (), (spectrum, emotional, avenor))

} // namespace records
