#include "lorvex.h"

#include "common/Handles.h"
#include "MindMath.h"

#include <algorithm>
#include <cstring>
#include <exception>
#include <limits>
#include <stdexcept>

namespace lorvex {

namespace {

native::Handles<MindMath>& Objects() {
    // Never destroyed, because a sensor's thread may still be computing while the process ends.
    static auto* objects = new native::Handles<MindMath>;
    return *objects;
}

uint8_t Report(OpStatus* status, const char* error) {
    if (!status)
        return !error;
    status->Success = !error;
    status->Error = error ? 1 : 0;
    std::memset(status->ErrorMsg, 0, sizeof status->ErrorMsg);
    if (error)
        std::strncpy(status->ErrorMsg, error, sizeof status->ErrorMsg - 1);
    return !error;
}

/// Runs `work` and reports success or the error in `status`. Never throws, because callers may be written in C.
template <class Work>
uint8_t RunGuarded(OpStatus* status, Work&& work) noexcept {
    try {
        work();
        return Report(status, nullptr);
    } catch (const std::exception& error) {
        return Report(status, error.what());
    } catch (...) {
        return Report(status, "Unknown error");
    }
}

template <class Work>
uint8_t With(void* handle, OpStatus* status, Work&& work) noexcept {
    return RunGuarded(status, [&] {
        if (!Objects().Use(handle, work))
            throw std::invalid_argument("Unknown or freed handle");
    });
}

/// Returns the caller's array as a span. Throws if `count` is negative, or if the array is null but should have
/// elements.
template <class T>
std::span<T> Array(T* first, int32_t count) {
    if (count < 0 || (count > 0 && !first))
        throw std::invalid_argument("An array is null or has a negative size");
    return {first, size_t(count)};
}

template <class T>
T& RequireNotNull(T* value) {
    if (!value)
        throw std::invalid_argument("The pointer for the result is null");
    return *value;
}

constexpr auto allWindows = std::numeric_limits<int64_t>::max();

} // namespace

void* createMathLib(MathLibSetting lib_setting, ArtifactDetectSetting art_setting,
                    ShortArtifactDetectSetting short_art_setting, MentalAndSpectralSetting mental_spectral_setting,
                    OpStatus* opResult) noexcept {
    void* handle = nullptr;
    RunGuarded(opResult, [&] {
        handle = Objects().Add(
            std::make_shared<MindMath>(Settings{lib_setting, art_setting, short_art_setting, mental_spectral_setting}));
    });
    return handle;
}

uint8_t freeMathLib(void* mathLibPtr, OpStatus* opResult) noexcept {
    return RunGuarded(opResult, [&] {
        if (!Objects().Remove(mathLibPtr))
            throw std::invalid_argument("Unknown or freed handle");
    });
}

uint8_t MathLibSetMentalEstimationMode(void* mathLibPtr, int32_t independent, OpStatus* opResult) noexcept {
    return With(mathLibPtr, opResult, [&](MindMath& math) { math.SetIndependentAttention(independent != 0); });
}

uint8_t MathLibSetHanningWinSpect(void* mathLibPtr, OpStatus* opResult) noexcept {
    return With(mathLibPtr, opResult, [&](MindMath& math) { math.SetWindowFunction(native::WindowFunction::Hann); });
}

uint8_t MathLibSetHammingWinSpect(void* mathLibPtr, OpStatus* opResult) noexcept {
    return With(mathLibPtr, opResult, [&](MindMath& math) { math.SetWindowFunction(native::WindowFunction::Hamming); });
}

uint8_t MathLibSetCallibrationLength(void* mathLibPtr, int32_t s, OpStatus* opResult) noexcept {
    return With(mathLibPtr, opResult, [&](MindMath& math) { math.SetCalibrationLength(s); });
}

uint8_t MathLibSetSkipWinsAfterArtifact(void* mathLibPtr, int32_t nwins, OpStatus* opResult) noexcept {
    return With(mathLibPtr, opResult, [&](MindMath& math) { math.SetWindowsToSkipAfterArtifact(nwins); });
}

uint8_t MathLibPushData(void* mathLibPtr, const RawChannels* samples, int32_t samplesCount,
                        OpStatus* opResult) noexcept {
    return With(mathLibPtr, opResult, [&](MindMath& math) { math.Push(Array(samples, samplesCount)); });
}

uint8_t MathLibPushDataArr(void* mathLibPtr, const double* const* samples, int32_t samplesCount,
                           OpStatus* opResult) noexcept {
    return With(mathLibPtr, opResult, [&](MindMath& math) { math.Push(Array(samples, samplesCount)); });
}

uint8_t MathLibProcessWindow(void* mathLibPtr, OpStatus* opResult) noexcept {
    return With(mathLibPtr, opResult, [&](MindMath& math) { math.Process(1); });
}

uint8_t MathLibProcessData(void* mathLibPtr, SideType side, OpStatus* opResult) noexcept {
    return With(mathLibPtr, opResult, [&](MindMath& math) { math.ProcessWithPriority(side); });
}

uint8_t MathLibProcessDataArr(void* mathLibPtr, OpStatus* opResult) noexcept {
    return With(mathLibPtr, opResult, [&](MindMath& math) { math.Process(allWindows); });
}

uint8_t MathLibSetPrioritySide(void* mathLibPtr, SideType side, OpStatus* opResult) noexcept {
    return With(mathLibPtr, opResult, [&](MindMath& math) { math.SetPrioritySide(side); });
}

uint8_t MathLibStartCalibration(void* mathLibPtr, OpStatus* opResult) noexcept {
    return With(mathLibPtr, opResult, [&](MindMath& math) { math.StartCalibration(); });
}

uint8_t MathLibCalibrationFinished(void* mathLibPtr, int32_t* result, OpStatus* opResult) noexcept {
    return With(mathLibPtr, opResult, [&](MindMath& math) { RequireNotNull(result) = math.IsCalibrated(); });
}

uint8_t MathLibGetCallibrationPercents(void* mathLibPtr, int32_t* outPercents, OpStatus* opResult) noexcept {
    return With(mathLibPtr, opResult, [&](MindMath& math) { RequireNotNull(outPercents) = math.CalibrationPercent(); });
}

uint8_t MathLibIsArtifactedWin(void* mathLibPtr, SideType side, int32_t, int32_t* result, OpStatus* opResult) noexcept {
    return With(mathLibPtr, opResult, [&](MindMath& math) { RequireNotNull(result) = math.IsArtifactedWindow(side); });
}

uint8_t MathLibIsArtifactedSequence(void* mathLibPtr, int32_t* result, OpStatus* opResult) noexcept {
    return With(mathLibPtr, opResult, [&](MindMath& math) { RequireNotNull(result) = math.IsArtifactedSequence(); });
}

uint8_t MathLibIsBothSidesArtifacted(void* mathLibPtr, int32_t* result, OpStatus* opResult) noexcept {
    return With(mathLibPtr, opResult, [&](MindMath& math) { RequireNotNull(result) = math.AreBothSidesArtifacted(); });
}

uint8_t MathLibReadMentalDataArrSize(void* mathLibPtr, int32_t* arr_size, OpStatus* opResult) noexcept {
    return With(mathLibPtr, opResult, [&](MindMath& math) { RequireNotNull(arr_size) = math.UnreadMindDataCount(); });
}

uint8_t MathLibReadMentalDataArr(void* mathLibPtr, MindData* mindd, int32_t* arr_size, OpStatus* opResult) noexcept {
    return With(mathLibPtr, opResult, [&](MindMath& math) {
        int32_t& size = RequireNotNull(arr_size);
        size = math.ReadMindData(Array(mindd, size));
    });
}

uint8_t MathLibReadAverageMentalData(void* mathLibPtr, int32_t n_lastwins_toaverage, MindData* minddatavals,
                                     OpStatus* opResult) noexcept {
    return With(mathLibPtr, opResult,
                [&](MindMath& math) { RequireNotNull(minddatavals) = math.AverageMindData(n_lastwins_toaverage); });
}

uint8_t MathLibReadSpectralDataPercentsArrSize(void* mathLibPtr, int32_t* arr_size, OpStatus* opResult) noexcept {
    return With(mathLibPtr, opResult,
                [&](MindMath& math) { RequireNotNull(arr_size) = math.UnreadBandPercentsCount(); });
}

uint8_t MathLibReadSpectralDataPercentsArr(void* mathLibPtr, SpectralDataPercents* spectraldata_arr, int32_t* arr_size,
                                           OpStatus* opResult) noexcept {
    return With(mathLibPtr, opResult, [&](MindMath& math) {
        int32_t& size = RequireNotNull(arr_size);
        size = math.ReadBandPercents(Array(spectraldata_arr, size));
    });
}

uint8_t MathLibReadRawSpectralVals(void* mathLibPtr, RawSpectVals* raw_spectral_vals, OpStatus* opResult) noexcept {
    return With(mathLibPtr, opResult,
                [&](MindMath& math) { RequireNotNull(raw_spectral_vals) = math.RawAlphaAndBeta(); });
}

uint8_t MathLibSetZeroSpectWaves(void* mathLibPtr, int32_t active, int32_t delta, int32_t theta, int32_t alpha,
                                 int32_t beta, int32_t gamma, OpStatus* opResult) noexcept {
    return With(mathLibPtr, opResult, [&](MindMath& math) {
        auto isEnabled = [&](int32_t band) { return !active || band != 0; };
        math.SetEnabledBands({isEnabled(delta), isEnabled(theta), isEnabled(alpha), isEnabled(beta), isEnabled(gamma)});
    });
}

uint8_t MathLibSetWeightsForSpectra(void* mathLibPtr, double delta_c, double theta_c, double alpha_c, double beta_c,
                                    double gamma_c, OpStatus* opResult) noexcept {
    return With(mathLibPtr, opResult,
                [&](MindMath& math) { math.SetBandWeights({delta_c, theta_c, alpha_c, beta_c, gamma_c}); });
}

uint8_t MathLibSetSpectNormalizationByBandsWidth(void* mathLibPtr, int32_t fl, OpStatus* opResult) noexcept {
    return With(mathLibPtr, opResult, [&](MindMath& math) { math.SetNormalizeByBandwidth(fl != 0); });
}

uint8_t MathLibSetSpectNormalizationByCoeffs(void* mathLibPtr, int32_t fl, OpStatus* opResult) noexcept {
    return With(mathLibPtr, opResult, [&](MindMath& math) { math.SetBandWeightsEnabled(fl != 0); });
}

} // namespace lorvex
