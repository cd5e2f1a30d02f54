#pragma once

#include "native_math/IEmotionalMathSDKApi.h"

namespace native_math {

/// Owns an object of the emotional-state library, and frees it in Dispose() or the destructor. If the library reports
/// an error, functions throw a std::runtime_error with the library's message.
class EegEmotionalMath {
public:
    EegEmotionalMath(MathLibSetting lib_setting, ArtifactDetectSetting art_setting,
                     ShortArtifactDetectSetting short_art_setting, MentalAndSpectralSetting mental_spectral_setting);
    ~EegEmotionalMath();
    EegEmotionalMath(const EegEmotionalMath&) = delete;
    EegEmotionalMath& operator=(const EegEmotionalMath&) = delete;

    bool IsDisposed() const { return disposed; }

    void SetMentalEstimationMode(bool independent);
    void SetHanningWinSpect();
    void SetHammingWinSpect();
    void SetCallibrationLength(int s);
    void SetSkipWinsAfterArtifact(int nwins);

    /// Pushes samples of the left and right electrode pairs, in volts.
    void PushData(const std::vector<RawChannels>& samples);
    void PushDataArr(const std::vector<RawChannelsArray>& samples);
    void ProcessWindow();
    void ProcessData(SideType side);
    void ProcessDataArr();
    void SetPrioritySide(SideType side);

    void StartCalibration();
    bool CalibrationFinished();
    int GetCallibrationPercents();

    bool IsArtifactedWin(SideType side, bool print_info);
    bool IsArtifactedSequence();
    bool IsBothSidesArtifacted();

    int ReadMentalDataArrSize();
    /// Returns the unread records.
    std::vector<MindData> ReadMentalDataArr();
    MindData ReadAverageMentalData(int n_lastwins_toaverage);
    int ReadSpectralDataPercentsArrSize();
    std::vector<SpectralDataPercents> ReadSpectralDataPercentsArr();
    RawSpectVals ReadRawSpectralVals();

    void SetZeroSpectWaves(bool active, int delta, int theta, int alpha, int beta, int gamma);
    void SetWeightsForSpectra(double delta_c, double theta_c, double alpha_c, double beta_c, double gamma_c);
    void SetSpectNormalizationByBandsWidth(bool fl);
    void SetSpectNormalizationByCoeffs(bool fl);

    void Dispose();

private:
    static void ThrowIfError(const OpStatus& op);

    /// Calls a library function with the owned object. Throws if the library reports an error.
    template <class... Parameters, class... Arguments>
    void Call(uint8_t (IEmotionalMathSDKApi::*operation)(void*, Parameters...), Arguments&&... arguments);

    template <class Record>
    std::vector<Record> ReadArray(uint8_t (IEmotionalMathSDKApi::*readSize)(void*, int&, OpStatus&),
                                  uint8_t (IEmotionalMathSDKApi::*read)(void*, Record*, int&, OpStatus&));

    bool disposed = false;
    void* lxPtr = nullptr;
};

} // namespace native_math
