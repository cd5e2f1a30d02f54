#include "Calls.h"

namespace synaptasdk2 {

using enum SensorParameter;

static constexpr SensorFilter onlyFilter = SensorFilter::FilterHPFBwhLvl1CutoffFreq1Hz;

static bool IsBody(SdkHandle sensor) {
    bool body = false;
    Try(nullptr, [&] { body = World().With(sensor, [](Device& device) { return device.model.IsBody(); }); });
    return body;
}

int32_t getSupportedFiltersCountSensor(SdkHandle sensor) {
    return IsBody(sensor);
}

uint8_t getSupportedFiltersSensor(SdkHandle sensor, SensorFilter* items, int32_t* count, OpStatus* status) {
    return Try(status, [&] {
        World().With(sensor, [&](Device& device) {
            if (!device.model.IsBody())
                throw notSupported;
            CopyList({onlyFilter}, items, count);
        });
    });
}

uint8_t isSupportedFilterSensor(SdkHandle sensor, SensorFilter filter) {
    return filter == onlyFilter && IsBody(sensor);
}

uint8_t readHardwareFiltersSensor(SdkHandle sensor, SensorFilter* items, int32_t* count, OpStatus* status) {
    return Try(status, [&] {
        World().WithConnected(sensor, [&](Device& device) {
            if (!device.model.Find(ParameterHardwareFilterState))
                throw notSupported;
            CopyList(device.filters, items, count);
        });
    });
}

uint8_t writeHardwareFiltersSensor(SdkHandle sensor, const SensorFilter* items, int32_t count, OpStatus* status) {
    return Try(status, [&] {
        if (count < 0 || (count > 0 && !items))
            throw badArgument;
        if (std::any_of(items, items + count, [](SensorFilter filter) { return filter != onlyFilter; }))
            throw notSupported;
        World().WithConnected(sensor, [&](Device& device) {
            RequireWritable(device, ParameterHardwareFilterState);
            device.filters.assign(items, items + count);
        });
    });
}

uint8_t readExternalSwitchSensor(SdkHandle sensor, SensorExternalSwitchInput* value, OpStatus* status) {
    return ReadSetting(sensor, ParameterExternalSwitchState, value, status);
}

uint8_t writeExternalSwitchSensor(SdkHandle sensor, SensorExternalSwitchInput value, OpStatus* status) {
    return WriteSetting(sensor, ParameterExternalSwitchState, value, status);
}

uint8_t readADCInputSensor(SdkHandle sensor, SensorADCInput* value, OpStatus* status) {
    return ReadSetting(sensor, ParameterADCInputState, value, status);
}

uint8_t writeADCInputSensor(SdkHandle sensor, SensorADCInput value, OpStatus* status) {
    return WriteSetting(sensor, ParameterADCInputState, value, status);
}

uint8_t readElectrodeStateMiotra(SdkHandle sensor, MiotraElectrodeState* value, OpStatus* status) {
    return ReadValue(sensor, value, status, [](Device& device) {
        if (!device.model.IsBody())
            throw notSupported;
        return device.electrodeState;
    });
}

static MiotraColorType ColorOf(SensorFamily family) {
    auto* model = Model::Find(family, 0);
    return model && model->IsBody() ? MiotraColorType::MiotraColorWhite : MiotraColorType::MiotraColorUnknown;
}

uint8_t readColorMiotra(SdkHandle sensor, MiotraColorType* value, OpStatus* status) {
    return ReadValue(sensor, value, status, [](Device& device) {
        if (!device.model.IsBody())
            throw notSupported;
        return ColorOf(device.model.family);
    });
}

void readColorInfo(SensorInfo info, MiotraColorType* color) {
    if (color)
        *color = ColorOf(info.SensFamily);
}

static void RequireFirstModel(const Device& device) {
    if (!device.model.IsBody() || device.model.HasAmpMode())
        throw notSupported;
}

uint8_t getSignalSettingsMiotra(SdkHandle sensor, MiotraSignalType* value, OpStatus* status) {
    return ReadValue(sensor, value, status, [](Device& device) {
        RequireFirstModel(device);
        return device.signalType;
    });
}

uint8_t setSignalSettingsMiotra(SdkHandle sensor, MiotraSignalType value, OpStatus* status) {
    return Try(status, [&] {
        World().WithConnected(sensor, [&](Device& device) {
            RequireFirstModel(device);
            device.signalType = value;
        });
    });
}

uint8_t readChannelCfgMiotraNext(SdkHandle sensor, MiotraNextChCfg* items, int32_t* count, OpStatus* status) {
    return Try(status, [&] {
        World().WithConnected(sensor, [&](Device& device) {
            if (device.model.family != SensorFamily::SensorLEMiotraNext)
                throw notSupported;
            CopyList(device.channelSetup, items, count);
        });
    });
}

uint8_t writeChannelCfgMiotraNext(SdkHandle sensor, const MiotraNextChCfg* items, int32_t count, OpStatus* status) {
    return Try(status, [&] {
        if (count < 0 || (count > 0 && !items))
            throw badArgument;
        World().WithConnected(sensor, [&](Device& device) {
            if (device.model.family != SensorFamily::SensorLEMiotraNext)
                throw notSupported;
            device.channelSetup.assign(items, items + count);
        });
    });
}

} // namespace synaptasdk2
