#pragma once

#include <cstddef>
#include <cstdint>

/// Computes relaxation and attention from a live EEG signal, detects artifacts, and calibrates to the user's baseline.
///
/// Samples are in volts, but all limits in the settings are in microvolts. Relaxation and attention are percentages,
/// where 50 is the calibrated baseline. Flags are 0 or 1.
///
/// For each packet, push the samples, call MathLibProcessDataArr(), and then any of the read functions. All functions
/// except createMathLib() return 1 on success and 0 on failure. The parameter `opResult` receives the reason for a
/// failure. Calls fail if the handle is null, unknown or freed.
namespace lorvex {

struct MathLibSetting {
    int32_t sampling_rate = 0; ///< hertz
    int32_t process_win_freq = 0; ///< relaxation and attention estimates per second
    int32_t fft_window = 0; ///< number of samples from which the band percentages are computed
    int32_t n_first_sec_skipped = 0; ///< seconds at the start of the signal that aren't analysed
    bool bipolar_mode = false;
    bool squared_spectrum = false;
    int32_t channels_number = 0;
    int32_t channel_for_analysis = 0; ///< index of the channel to analyse if `bipolar_mode` is false
};

struct ArtifactDetectSetting {
    int32_t art_bord = 0; ///< amplitude above which a sample is part of an artifact, in microvolts
    int32_t allowed_percent_artpoints = 0; ///< highest accepted percentage of time with artifacts
    int32_t raw_betap_limit = 0;
    int32_t total_pow_border = 0;
    int32_t global_artwin_sec = 0; ///< seconds over which the percentage of time with artifacts is computed
    bool spect_art_by_totalp = false;
    bool hanning_win_spectrum = false;
    bool hamming_win_spectrum = false;
    int32_t num_wins_for_quality_avg = 0;
};

struct ShortArtifactDetectSetting {
    int32_t ampl_art_detect_win_size = 0; ///< samples; not used by this implementation
    int32_t ampl_art_zerod_area = 0; ///< samples; not used by this implementation
    /// A jump between two neighbouring samples is an artifact if it exceeds this many microvolts, and is also unusually
    /// large for this signal.
    int32_t ampl_art_extremum_border = 0;
};

struct MentalAndSpectralSetting {
    int32_t n_sec_for_instant_estimation = 0;
    int32_t n_sec_for_averaging = 0;
};

struct RawChannels {
    double LeftBipolar = 0;
    double RightBipolar = 0;
};

struct MindData {
    double RelAttention = 0;
    double RelRelaxation = 0;
    double InstAttention = 0;
    double InstRelaxation = 0;
};

struct SpectralDataPercents {
    double Delta = 0;
    double Theta = 0;
    double Alpha = 0;
    double Beta = 0;
    double Gamma = 0;
};

struct RawSpectVals {
    double Alpha = 0;
    double Beta = 0;
};

enum class SideType : int32_t { LEFT = 0, RIGHT = 1, NONE = 2 };

struct OpStatus {
    uint8_t Success = 0;
    uint32_t Error = 0;
    char ErrorMsg[512] = {};
};

static_assert(sizeof(MathLibSetting) == 28);
static_assert(offsetof(MathLibSetting, n_first_sec_skipped) == 12);
static_assert(offsetof(MathLibSetting, bipolar_mode) == 16 && offsetof(MathLibSetting, squared_spectrum) == 17);
static_assert(offsetof(MathLibSetting, channels_number) == 20 && offsetof(MathLibSetting, channel_for_analysis) == 24);
static_assert(sizeof(ArtifactDetectSetting) == 28);
static_assert(offsetof(ArtifactDetectSetting, global_artwin_sec) == 16);
static_assert(offsetof(ArtifactDetectSetting, spect_art_by_totalp) == 20);
static_assert(offsetof(ArtifactDetectSetting, hamming_win_spectrum) == 22);
static_assert(offsetof(ArtifactDetectSetting, num_wins_for_quality_avg) == 24);
static_assert(sizeof(ShortArtifactDetectSetting) == 12);
static_assert(sizeof(MentalAndSpectralSetting) == 8);
static_assert(sizeof(RawChannels) == 16 && offsetof(RawChannels, RightBipolar) == 8);
static_assert(sizeof(MindData) == 32 && offsetof(MindData, InstRelaxation) == 24);
static_assert(sizeof(SpectralDataPercents) == 40 && offsetof(SpectralDataPercents, Gamma) == 32);
static_assert(sizeof(RawSpectVals) == 16 && offsetof(RawSpectVals, Beta) == 8);
static_assert(sizeof(OpStatus) == 520 && offsetof(OpStatus, Error) == 4 && offsetof(OpStatus, ErrorMsg) == 8);

#define LORVEX_CALL extern "C" __attribute__((visibility("default")))

LORVEX_CALL void* createMathLib(MathLibSetting lib_setting, ArtifactDetectSetting art_setting,
                                ShortArtifactDetectSetting short_art_setting,
                                MentalAndSpectralSetting mental_spectral_setting, OpStatus* opResult) noexcept;
LORVEX_CALL uint8_t freeMathLib(void* mathLibPtr, OpStatus* opResult) noexcept;

/// Sets how attention is estimated: independently if `independent` is 1, or as the opposite of relaxation if it is 0.
LORVEX_CALL uint8_t MathLibSetMentalEstimationMode(void* mathLibPtr, int32_t independent, OpStatus* opResult) noexcept;
LORVEX_CALL uint8_t MathLibSetHanningWinSpect(void* mathLibPtr, OpStatus* opResult) noexcept;
LORVEX_CALL uint8_t MathLibSetHammingWinSpect(void* mathLibPtr, OpStatus* opResult) noexcept;
/// Sets the length of a calibration to `s * fft_window / 2` samples, where `fft_window` is a field of MathLibSetting.
/// Samples with artifacts don't count.
LORVEX_CALL uint8_t MathLibSetCallibrationLength(void* mathLibPtr, int32_t s, OpStatus* opResult) noexcept;
/// Sets the number of analysis windows after an artifact during which relaxation and attention stay unchanged. The last
/// window that contains the artifact is included.
LORVEX_CALL uint8_t MathLibSetSkipWinsAfterArtifact(void* mathLibPtr, int32_t nwins, OpStatus* opResult) noexcept;

LORVEX_CALL uint8_t MathLibPushData(void* mathLibPtr, const RawChannels* samples, int32_t samplesCount,
                                    OpStatus* opResult) noexcept;
/// Pushes samples of several channels. Each pointer in `samples` points to the channel values of one sample. If there
/// are four channels, their order must be O1, O2, T3, T4.
LORVEX_CALL uint8_t MathLibPushDataArr(void* mathLibPtr, const double* const* samples, int32_t samplesCount,
                                       OpStatus* opResult) noexcept;
/// Analyses the next window of the pushed samples, if it is complete. Read the results with the MathLibRead...()
/// functions.
LORVEX_CALL uint8_t MathLibProcessWindow(void* mathLibPtr, OpStatus* opResult) noexcept;
/// Analyses all complete windows of the pushed samples with `side` as the priority side: see MathLibSetPrioritySide().
LORVEX_CALL uint8_t MathLibProcessData(void* mathLibPtr, SideType side, OpStatus* opResult) noexcept;
/// Analyses all complete windows of the pushed samples. Read the results with the MathLibRead...() functions.
LORVEX_CALL uint8_t MathLibProcessDataArr(void* mathLibPtr, OpStatus* opResult) noexcept;
/// Selects the side of the head whose signal is used to compute relaxation, attention and band powers, and to detect
/// artifacts. While this side isn't usable, both sides are used. NONE always selects both sides.
LORVEX_CALL uint8_t MathLibSetPrioritySide(void* mathLibPtr, SideType side, OpStatus* opResult) noexcept;

LORVEX_CALL uint8_t MathLibStartCalibration(void* mathLibPtr, OpStatus* opResult) noexcept;
LORVEX_CALL uint8_t MathLibCalibrationFinished(void* mathLibPtr, int32_t* result, OpStatus* opResult) noexcept;
LORVEX_CALL uint8_t MathLibGetCallibrationPercents(void* mathLibPtr, int32_t* outPercents, OpStatus* opResult) noexcept;

LORVEX_CALL uint8_t MathLibIsArtifactedWin(void* mathLibPtr, SideType side, int32_t print_info, int32_t* result,
                                           OpStatus* opResult) noexcept;
LORVEX_CALL uint8_t MathLibIsArtifactedSequence(void* mathLibPtr, int32_t* result, OpStatus* opResult) noexcept;
LORVEX_CALL uint8_t MathLibIsBothSidesArtifacted(void* mathLibPtr, int32_t* result, OpStatus* opResult) noexcept;

/// MathLibReadMentalDataArrSize() sets `arr_size` to the number of unread records. MathLibReadMentalDataArr() reads
/// them, oldest first. Its `arr_size` must contain the capacity of the array, and is set to the number of records read.
LORVEX_CALL uint8_t MathLibReadMentalDataArrSize(void* mathLibPtr, int32_t* arr_size, OpStatus* opResult) noexcept;
LORVEX_CALL uint8_t MathLibReadMentalDataArr(void* mathLibPtr, MindData* mindd, int32_t* arr_size,
                                             OpStatus* opResult) noexcept;
/// Returns the average of the latest `n_lastwins_toaverage` records, including those already read. Returns zeros if
/// there are no records yet.
LORVEX_CALL uint8_t MathLibReadAverageMentalData(void* mathLibPtr, int32_t n_lastwins_toaverage, MindData* minddatavals,
                                                 OpStatus* opResult) noexcept;
LORVEX_CALL uint8_t MathLibReadSpectralDataPercentsArrSize(void* mathLibPtr, int32_t* arr_size,
                                                           OpStatus* opResult) noexcept;
LORVEX_CALL uint8_t MathLibReadSpectralDataPercentsArr(void* mathLibPtr, SpectralDataPercents* spectraldata_arr,
                                                       int32_t* arr_size, OpStatus* opResult) noexcept;
/// Returns the alpha and beta power of the latest analysis window, in squared microvolts. If the setting
/// `squared_spectrum` is off, returns sums of magnitudes instead.
LORVEX_CALL uint8_t MathLibReadRawSpectralVals(void* mathLibPtr, RawSpectVals* raw_spectral_vals,
                                               OpStatus* opResult) noexcept;

/// Selects the frequency bands from which relaxation, attention and the band percentages are computed. If `active` is
/// 0, all bands are used. If it is 1, bands whose argument is 0 are left out.
LORVEX_CALL uint8_t MathLibSetZeroSpectWaves(void* mathLibPtr, int32_t active, int32_t delta, int32_t theta,
                                             int32_t alpha, int32_t beta, int32_t gamma, OpStatus* opResult) noexcept;
LORVEX_CALL uint8_t MathLibSetWeightsForSpectra(void* mathLibPtr, double delta_c, double theta_c, double alpha_c,
                                                double beta_c, double gamma_c, OpStatus* opResult) noexcept;
/// Sets whether band percentages are computed from the power per hertz instead of the total power of each band.
LORVEX_CALL uint8_t MathLibSetSpectNormalizationByBandsWidth(void* mathLibPtr, int32_t fl, OpStatus* opResult) noexcept;
/// Sets whether band powers are multiplied by the weights of MathLibSetWeightsForSpectra() to compute percentages.
LORVEX_CALL uint8_t MathLibSetSpectNormalizationByCoeffs(void* mathLibPtr, int32_t fl, OpStatus* opResult) noexcept;

#undef LORVEX_CALL

} // namespace lorvex
