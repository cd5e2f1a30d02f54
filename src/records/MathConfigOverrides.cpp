#include "records/MathConfigOverrides.h"

namespace records {

static bool IsWithin(int64_t value, int64_t min, int64_t max) {
    return value >= min && value <= max;
}

bool EmotionalMathOverrides::ValidateMathLibSetting(int samplingRate, int fftWindow, int channelsNumber) const {
    return samplingRate >= 0 && IsWithin(channel_for_analysis, 0, int64_t(channelsNumber) - 1) &&
           IsWithin(process_win_freq, 5, 25) && IsWithin(fftWindow, samplingRate, int64_t(samplingRate) * 8) &&
           IsWithin(n_first_sec_skipped, 4, 6);
}

bool EmotionalMathOverrides::ValidateArtifactDetectSetting() const {
    return IsWithin(artsDetect.art_bord, 50, 120) && IsWithin(artsDetect.allowed_percent_artpoints, 20, 70) &&
           artsDetect.raw_betap_limit >= 600000 && artsDetect.global_artwin_sec >= 4;
}

bool EmotionalMathOverrides::ValidateShortArtifactDetectSetting(int samplingRate, int fftWindow) const {
    auto maxWindow = int64_t(samplingRate ? 1000 / samplingRate : 0) * (fftWindow / 2);
    return IsWithin(shortArtsDetect.ampl_art_detect_win_size, 100, maxWindow) &&
           IsWithin(shortArtsDetect.ampl_art_zerod_area, 100, shortArtsDetect.ampl_art_detect_win_size) &&
           IsWithin(shortArtsDetect.ampl_art_extremum_border, 25, 70);
}

bool EmotionalMathOverrides::ValidateMentalAndSpectralSetting() const {
    return IsWithin(mentalAndSpectralSettings.n_sec_for_instant_estimation, 1, 4) &&
           IsWithin(mentalAndSpectralSettings.n_sec_for_averaging, 1, 4);
}

bool EmotionalMathOverrides::ValidateValues(int samplingRate, int fftWindow, int channelsNumber) const {
    return ValidateMathLibSetting(samplingRate, fftWindow, channelsNumber) && ValidateArtifactDetectSetting() &&
           ValidateShortArtifactDetectSetting(samplingRate, fftWindow) && ValidateMentalAndSpectralSetting();
}

} // namespace records
