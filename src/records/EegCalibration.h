#pragma once

#include "records/DifficultyLevel.h"
#include "records/EDeviceType.h"
#include "records/MethodType.h"

#include <boost/describe.hpp>

#include <cstdint>
#include <optional>
#include <vector>

/// Settings and results of the calibration that finds the user's individual alpha rhythm.
namespace records {

/// Selects the recording used to compute the band powers: eyes closed or eyes open.
enum class CalibrationPwrSignalInpType : int32_t { CLOSE = 0, OPEN = 1 };
BOOST_DESCRIBE_ENUM(CalibrationPwrSignalInpType, CLOSE, OPEN)

/// Selects how the edges of the alpha band are found. CLAMPED uses the frequencies where the eyes-closed and eyes-open
/// spectra come close to each other, NOT_CLAMPED those where they cross.
enum class CalibrationNeededResultType : int32_t { CLAMPED = 0, NOT_CLAMPED = 1 };
BOOST_DESCRIBE_ENUM(CalibrationNeededResultType, CLAMPED, NOT_CLAMPED)

enum class EegAlgResultType : int32_t { TEST = 0, CALIBRATION = 1 };
BOOST_DESCRIBE_ENUM(EegAlgResultType, TEST, CALIBRATION)

/// Settings of the calibration. Frequencies are in Hz, times in seconds.
struct EegCalibrationConfig {
    std::vector<MethodType> MethodTypes = {MethodType::EEG_NEURO_ALPHA, MethodType::EEG_NEURO_TBR,
                                           MethodType::EEG_NEURO_A1A2, MethodType::EEG_NEURO_A2A1};
    int32_t DevConfigurateId = 2;
    bool NormalizeCalibrationWelch = false; ///< if true, scales the calibration's spectra to 0..1
    /// If true, scales spectra to 0..1 before the player's value is computed from them.
    bool NormalizeColumnWelch = false;
    float LowFrequency = 4; ///< lowest frequency of the spectra, in Hz; HighFrequency is the highest
    float HighFrequency = 30;
    float TimeClose = 30; ///< duration of the eyes-closed recording, in seconds
    float TimeCloseMax = 45;
    float TimeOpen = 15;
    float TimeOpenMax = 30;
    double L1Hz = 7; ///< lower limit of the search for the alpha peak; L2Hz is the upper limit
    double L2Hz = 14;
    double L3 = 2; ///< minimum width of the alpha band, in Hz
    double ValidateAmplMinHz = 5;
    /// If NeededResultType is CLAMPED, the alpha band extends from its peak in both directions until the eyes-closed
    /// and eyes-open spectra differ by at most this fraction of the highest value in either spectrum.
    float SpectrumClampLevel = 0.05f;
    float SpectrumClampLevelAdditional = 0.2f;
    float MinTFValue = 5;
    float MaxBFValue = 15;
    CalibrationPwrSignalInpType PwrSignalInpType = CalibrationPwrSignalInpType::OPEN;
    CalibrationNeededResultType NeededResultType = CalibrationNeededResultType::CLAMPED;
    int32_t ResultFreqHz = 10; ///< how often the player's value is calculated during a session, in Hz
    double CalcBetaPwrMax = 30;
    double CalcThetaPwrMin = 4;
    double SpecTimeSecFrame = 4; ///< length of the segments whose spectra are averaged, in seconds
    float firstColumnEegBufferFillAddTimeSec = 4;
    double DefaultEmgTriggerValue = 0.05;
    double DefaultEmgTriggerCbMultiplier = 1;
    std::vector<DifficultyLevel<double>> EmgTriggerValueLevels;
    std::vector<DifficultyLevel<double>> EmgTriggerCbMultiplierLevels = {
        {EDifficultyLevel::EASY, 1.5}, {EDifficultyLevel::MEDIUM, 1.25}, {EDifficultyLevel::HARD, 1.0}};
};

struct EegCalibrationAddConfig {
    CalibrationPwrSignalInpType PwrSignalInpType = CalibrationPwrSignalInpType::CLOSE;
};

/// Samples of the eyes-closed and eyes-open recordings.
struct EegCalibrationRawData {
    std::vector<double> Close;
    std::vector<double> Open;
};

/// The user's alpha peak frequency (IAPF), the lower and upper edges of the alpha band (TF and BF), and the powers of
/// the alpha, beta and theta bands.
struct EegCalibrationResultParams {
    double IAPF = 0;
    double BF = 0;
    double TF = 0;
    double BFClamped = 0;
    double TFClamped = 0;
    double Alpha1Pwr = 0;
    double Alpha2Pwr = 0;
    double BetaPwr = 0;
    double ThetaPwr = 0;
    double TbrPwr = 0;
    double A1A2Pwr = 0;
    double A2A1Pwr = 0;
    double Alpha1PwrClamped = 0;
    double Alpha2PwrClamped = 0;
    double BetaPwrClamped = 0;
    double ThetaPwrClamped = 0;
    double TbrPwrClamped = 0;
    double A1A2PwrClamped = 0;
    double A2A1PwrClamped = 0;
    int32_t IAPFIndex = 0;
    int32_t BFIndex = 0;
    int32_t TFIndex = 0;
    int32_t BFClampedIndex = 0;
    int32_t TFClampedIndex = 0;
    int32_t UsedSamplingFreq = 0;
    int32_t UsedResultFreq = 0;
    int32_t UsedSizeWelch = 0;
    double UsedMinFreq = 0;
    double UsedMaxFreq = 0;
    double UsedTargetFreq = 0;
    double UsedClampedLevel = 0;
    double UsedEmgTrigger = 0;
    CalibrationPwrSignalInpType UsedPwrSignalInpType = CalibrationPwrSignalInpType::CLOSE;
    CalibrationNeededResultType NeededResultType = CalibrationNeededResultType::CLAMPED;
    double TimeClose = 0;
    double TimeOpen = 0;

    void DerivePowerRatios() {
        TbrPwr = ThetaPwr / BetaPwr;
        A1A2Pwr = Alpha1Pwr / Alpha2Pwr;
        A2A1Pwr = Alpha2Pwr / Alpha1Pwr;
        TbrPwrClamped = ThetaPwrClamped / BetaPwrClamped;
        A1A2PwrClamped = Alpha1PwrClamped / Alpha2PwrClamped;
        A2A1PwrClamped = Alpha2PwrClamped / Alpha1PwrClamped;
    }

    bool isResultClamped() const { return NeededResultType == CalibrationNeededResultType::CLAMPED; }
    double GetNeededAlpha1Pwr() const { return isResultClamped() ? Alpha1PwrClamped : Alpha1Pwr; }
    double GetNeededAlpha2Pwr() const { return isResultClamped() ? Alpha2PwrClamped : Alpha2Pwr; }
    double GetNeededBetaPwr() const { return isResultClamped() ? BetaPwrClamped : BetaPwr; }
    double GetNeededThetaPwr() const { return isResultClamped() ? ThetaPwrClamped : ThetaPwr; }
    double GetNeededTbrPwr() const { return isResultClamped() ? TbrPwrClamped : TbrPwr; }
    double GetNeededA1A2Pwr() const { return isResultClamped() ? A1A2PwrClamped : A1A2Pwr; }
    double GetNeededA2A1Pwr() const { return isResultClamped() ? A2A1PwrClamped : A2A1Pwr; }
    double GetNeededTF() const { return isResultClamped() ? TFClamped : TF; }
    double GetNeededBF() const { return isResultClamped() ? BFClamped : BF; }
    int32_t GetNeededTFIndex() const { return isResultClamped() ? TFClampedIndex : TFIndex; }
    int32_t GetNeededBFIndex() const { return isResultClamped() ? BFClampedIndex : BFIndex; }
};

/// The result of the calibration: the eyes-closed and eyes-open spectra, and the parameters found in them.
struct EegCalibrationResultData {
    int64_t ComputeTimeUtc = 0; ///< ticks of 100 ns since 1601-01-01
    EDeviceType DeviceType = EDeviceType::Unknown;
    records::MethodType MethodType = records::MethodType::EEG;
    EegAlgResultType ResultType = EegAlgResultType::TEST;
    std::optional<std::vector<double>> Close; ///< eyes-closed spectrum
    std::optional<std::vector<double>> Open;
    std::vector<double> Frequency; ///< frequencies of the values in both spectra, in Hz
    int32_t ArtifactsCount = 0; ///< number of segments dropped because of artifacts
    EegCalibrationResultParams Params;

    bool IsEmpty() const { return !Close || !Open; }
};

/// Settings for adapting the target frame (the range that the player's value must reach) to the player. The player's
/// value is a number from 0 to 100 that is calculated from the sensor's signal. These settings apply only to training
/// methods with AdaptationType::COLUMN_AND_FRAME.
struct EegFrameConfig {
    float CbKoefAlpha = 0.3f;
    float CbKoefTbr = 1;
    float CbKoefA1A2 = 0.9f;
    float CbKoefA2A1 = 1.2f;
    int32_t StartFBottom = 15;
    /// The minimum that the player's value must reach stays between LimitMin and LimitMax.
    int32_t LimitMin = 15;
    int32_t LimitMax = 80;
    double TSec = 20; ///< seconds between two updates of the minimum that the player's value must reach
    int32_t IncreaseDelta = 0;
    int32_t DecreaseDelta = 10;
    /// The required minimum is only adapted to the player's average value if the difference (average - minimum) is
    /// below DifMin or above DifMax.
    int32_t DifMin = -10;
    int32_t DifMax = 15;
};
BOOST_DESCRIBE_STRUCT(EegFrameConfig, (),
                      (CbKoefAlpha, CbKoefTbr, CbKoefA1A2, CbKoefA2A1, StartFBottom, LimitMin, LimitMax, TSec,
                       IncreaseDelta, DecreaseDelta, DifMin, DifMax))

/// Remote settings for the individual calibration. This application doesn't apply them.
struct EegCalibrationOverrides {
    bool isEnabled = false;
    std::optional<std::vector<MethodType>> methodTypes;
    int32_t devConfigurateId = 0;
    bool normalizeCalibrationWelch = false;
    bool normalizeColumnWelch = false;
    float lowFrequency = 0;
    float highFrequency = 0;
    float timeClose = 0;
    float timeCloseMax = 0;
    float timeOpen = 0;
    float timeOpenMax = 0;
    double l1Hz = 0;
    double l2Hz = 0;
    double l3 = 0;
    double validateAmplMinHz = 0;
    float spectrumClampLevel = 0;
    float spectrumClampLevelAdditional = 0;
    float minTFValue = 0;
    float maxBFValue = 0;
    CalibrationPwrSignalInpType pwrSignalInpType = CalibrationPwrSignalInpType::CLOSE;
    CalibrationNeededResultType neededResultType = CalibrationNeededResultType::CLAMPED;
    int32_t resultFreqHz = 0;
    double calcBetaPwrMax = 0;
    double calcThetaPwrMin = 0;
    double specTimeSecFrame = 0;
    float firstColumnEegBufferFillAddTimeSec = 0;
    double defaultEmgTriggerValue = 0;
    double defaultEmgTriggerCbMultiplier = 0;
    std::optional<std::vector<DifficultyLevel<double>>> emgTriggerValueLevels;
    std::optional<std::vector<DifficultyLevel<double>>> emgTriggerCbMultiplierLevels;

    /// Returns a configuration with all settings of `value`, even if they are 0. Lists missing from `value` are taken
    /// from `templateConfig`.
    static EegCalibrationConfig CreateAndWriteToConfig(const EegCalibrationConfig& templateConfig,
                                                       const EegCalibrationOverrides& value);
};
BOOST_DESCRIBE_STRUCT(EegCalibrationOverrides, (),
                      (isEnabled, methodTypes, devConfigurateId, normalizeCalibrationWelch, normalizeColumnWelch,
                       lowFrequency, highFrequency, timeClose, timeCloseMax, timeOpen, timeOpenMax, l1Hz, l2Hz, l3,
                       validateAmplMinHz, spectrumClampLevel, spectrumClampLevelAdditional, minTFValue, maxBFValue,
                       pwrSignalInpType, neededResultType, resultFreqHz, calcBetaPwrMax, calcThetaPwrMin,
                       specTimeSecFrame, firstColumnEegBufferFillAddTimeSec, defaultEmgTriggerValue,
                       defaultEmgTriggerCbMultiplier, emgTriggerValueLevels, emgTriggerCbMultiplierLevels))

} // namespace records
