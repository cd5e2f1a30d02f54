#include "records/EegCalibration.h"

namespace records {

EegCalibrationConfig EegCalibrationOverrides::CreateAndWriteToConfig(const EegCalibrationConfig& templateConfig,
                                                                     const EegCalibrationOverrides& value) {
    EegCalibrationConfig config;
    config.MethodTypes = value.methodTypes.value_or(templateConfig.MethodTypes);
    config.DevConfigurateId = value.devConfigurateId;
    config.NormalizeCalibrationWelch = value.normalizeCalibrationWelch;
    config.NormalizeColumnWelch = value.normalizeColumnWelch;
    config.LowFrequency = value.lowFrequency;
    config.HighFrequency = value.highFrequency;
    config.TimeClose = value.timeClose;
    config.TimeCloseMax = value.timeCloseMax;
    config.TimeOpen = value.timeOpen;
    config.TimeOpenMax = value.timeOpenMax;
    config.L1Hz = value.l1Hz;
    config.L2Hz = value.l2Hz;
    config.L3 = value.l3;
    config.ValidateAmplMinHz = value.validateAmplMinHz;
    config.SpectrumClampLevel = value.spectrumClampLevel;
    config.SpectrumClampLevelAdditional = value.spectrumClampLevelAdditional;
    config.MinTFValue = value.minTFValue;
    config.MaxBFValue = value.maxBFValue;
    config.PwrSignalInpType = value.pwrSignalInpType;
    config.NeededResultType = value.neededResultType;
    config.ResultFreqHz = value.resultFreqHz;
    config.CalcBetaPwrMax = value.calcBetaPwrMax;
    config.CalcThetaPwrMin = value.calcThetaPwrMin;
    config.SpecTimeSecFrame = value.specTimeSecFrame;
    config.firstColumnEegBufferFillAddTimeSec = value.firstColumnEegBufferFillAddTimeSec;
    config.DefaultEmgTriggerValue = value.defaultEmgTriggerValue;
    config.DefaultEmgTriggerCbMultiplier = value.defaultEmgTriggerCbMultiplier;
    config.EmgTriggerValueLevels = value.emgTriggerValueLevels.value_or(templateConfig.EmgTriggerValueLevels);
    config.EmgTriggerCbMultiplierLevels =
        value.emgTriggerCbMultiplierLevels.value_or(templateConfig.EmgTriggerCbMultiplierLevels);
    return config;
}

} // namespace records
