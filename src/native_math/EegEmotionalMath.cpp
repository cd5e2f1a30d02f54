#include "native_math/EegEmotionalMath.h"

#include "native_math/EmotionalMathSDKApi.h"

#include <stdexcept>
#include <utility>

namespace native_math {

using Api = IEmotionalMathSDKApi;

EegEmotionalMath::EegEmotionalMath(MathLibSetting lib_setting, ArtifactDetectSetting art_setting,
                                   ShortArtifactDetectSetting short_art_setting,
                                   MentalAndSpectralSetting mental_spectral_setting) {
    auto& api = EmotionalMathSDKApi::Inst();
    OpStatus status;
    lxPtr = api.createMathLib(lib_setting, art_setting, short_art_setting, mental_spectral_setting, status);
    if (!status.Success && lxPtr)
        Dispose();
    ThrowIfError(status);

    // Errors are ignored, because the library also works without these settings.
    api.MathLibSetMentalEstimationMode(lxPtr, false, status);
    api.MathLibSetZeroSpectWaves(lxPtr, true, 0, 1, 1, 1, 0, status);
    api.MathLibSetCallibrationLength(lxPtr, 6, status); // in halves of an FFT window: 12 s if the window is 4 s long
    api.MathLibSetSkipWinsAfterArtifact(lxPtr, 5, status);
}

EegEmotionalMath::~EegEmotionalMath() {
    Dispose();
}

void EegEmotionalMath::Dispose() {
    if (std::exchange(disposed, true))
        return;
    try {
        OpStatus status;
        EmotionalMathSDKApi::Inst().freeMathLib(lxPtr, status);
        if (status.Success)
            lxPtr = nullptr;
    } catch (const std::exception&) {
        // Errors are ignored, because the caller can't do anything about them.
    }
}

void EegEmotionalMath::ThrowIfError(const OpStatus& op) {
    if (!op.Success)
        throw std::runtime_error(op.ErrorMsg);
}

template <class... Parameters, class... Arguments>
void EegEmotionalMath::Call(uint8_t (Api::*operation)(void*, Parameters...), Arguments&&... arguments) {
    OpStatus status;
    (EmotionalMathSDKApi::Inst().*operation)(lxPtr, std::forward<Arguments>(arguments)..., status);
    ThrowIfError(status);
}

void EegEmotionalMath::SetMentalEstimationMode(bool independent) {
    Call(&Api::MathLibSetMentalEstimationMode, independent);
}

void EegEmotionalMath::SetHanningWinSpect() {
    Call(&Api::MathLibSetHanningWinSpect);
}

void EegEmotionalMath::SetHammingWinSpect() {
    Call(&Api::MathLibSetHammingWinSpect);
}

void EegEmotionalMath::SetCallibrationLength(int s) {
    Call(&Api::MathLibSetCallibrationLength, s);
}

void EegEmotionalMath::SetSkipWinsAfterArtifact(int nwins) {
    Call(&Api::MathLibSetSkipWinsAfterArtifact, nwins);
}

void EegEmotionalMath::PushData(const std::vector<RawChannels>& samples) {
    Call(&Api::MathLibPushData, samples.data(), int(samples.size()));
}

void EegEmotionalMath::PushDataArr(const std::vector<RawChannelsArray>& samples) {
    Call(&Api::MathLibPushDataArr, &samples, int(samples.size()));
}

void EegEmotionalMath::ProcessWindow() {
    Call(&Api::MathLibProcessWindow);
}

void EegEmotionalMath::ProcessData(SideType side) {
    Call(&Api::MathLibProcessData, side);
}

void EegEmotionalMath::ProcessDataArr() {
    Call(&Api::MathLibProcessDataArr);
}

void EegEmotionalMath::SetPrioritySide(SideType side) {
    Call(&Api::MathLibSetPrioritySide, side);
}

void EegEmotionalMath::StartCalibration() {
    Call(&Api::MathLibStartCalibration);
}

bool EegEmotionalMath::CalibrationFinished() {
    bool result = false;
    Call(&Api::MathLibCalibrationFinished, result);
    return result;
}

int EegEmotionalMath::GetCallibrationPercents() {
    int percents = 0;
    Call(&Api::MathLibGetCallibrationPercents, percents);
    return percents;
}

bool EegEmotionalMath::IsArtifactedWin(SideType side, bool print_info) {
    bool result = false;
    Call(&Api::MathLibIsArtifactedWin, side, print_info, result);
    return result;
}

bool EegEmotionalMath::IsArtifactedSequence() {
    bool result = false;
    Call(&Api::MathLibIsArtifactedSequence, result);
    return result;
}

bool EegEmotionalMath::IsBothSidesArtifacted() {
    bool result = false;
    Call(&Api::MathLibIsBothSidesArtifacted, result);
    return result;
}

int EegEmotionalMath::ReadMentalDataArrSize() {
    int size = 0;
    Call(&Api::MathLibReadMentalDataArrSize, size);
    return size;
}

std::vector<MindData> EegEmotionalMath::ReadMentalDataArr() {
    return ReadArray<MindData>(&Api::MathLibReadMentalDataArrSize, &Api::MathLibReadMentalDataArr);
}

MindData EegEmotionalMath::ReadAverageMentalData(int n_lastwins_toaverage) {
    MindData data;
    Call(&Api::MathLibReadAverageMentalData, n_lastwins_toaverage, data);
    return data;
}

int EegEmotionalMath::ReadSpectralDataPercentsArrSize() {
    int size = 0;
    Call(&Api::MathLibReadSpectralDataPercentsArrSize, size);
    return size;
}

std::vector<SpectralDataPercents> EegEmotionalMath::ReadSpectralDataPercentsArr() {
    return ReadArray<SpectralDataPercents>(&Api::MathLibReadSpectralDataPercentsArrSize,
                                           &Api::MathLibReadSpectralDataPercentsArr);
}

template <class Record>
std::vector<Record> EegEmotionalMath::ReadArray(uint8_t (Api::*readSize)(void*, int&, OpStatus&),
                                                uint8_t (Api::*read)(void*, Record*, int&, OpStatus&)) {
    auto& api = EmotionalMathSDKApi::Inst();
    OpStatus status;
    int size = 0;
    // The status of this call isn't checked. If it fails and `size` stays 0, there is nothing to read. If `size` is
    // positive, the next call reports any error.
    (api.*readSize)(lxPtr, size, status);
    if (size <= 0)
        return {};
    std::vector<Record> records(size);
    (api.*read)(lxPtr, records.data(), size, status);
    ThrowIfError(status);
    return records;
}

RawSpectVals EegEmotionalMath::ReadRawSpectralVals() {
    RawSpectVals values;
    Call(&Api::MathLibReadRawSpectralVals, values);
    return values;
}

void EegEmotionalMath::SetZeroSpectWaves(bool active, int delta, int theta, int alpha, int beta, int gamma) {
    Call(&Api::MathLibSetZeroSpectWaves, active, delta, theta, alpha, beta, gamma);
}

void EegEmotionalMath::SetWeightsForSpectra(double delta_c, double theta_c, double alpha_c, double beta_c,
                                            double gamma_c) {
    Call(&Api::MathLibSetWeightsForSpectra, delta_c, theta_c, alpha_c, beta_c, gamma_c);
}

void EegEmotionalMath::SetSpectNormalizationByBandsWidth(bool fl) {
    Call(&Api::MathLibSetSpectNormalizationByBandsWidth, fl);
}

void EegEmotionalMath::SetSpectNormalizationByCoeffs(bool fl) {
    Call(&Api::MathLibSetSpectNormalizationByCoeffs, fl);
}

} // namespace native_math
