#pragma once

#include "device_sdk/SDKRecords.h"

namespace device_sdk {

// Callback types of the sensor library. Their last argument is the user data that was passed when the callback was
// added.
using synaptasdk2::AmpModeCallbackSensor;
using synaptasdk2::BatteryCallbackSensor;
using synaptasdk2::BatteryVoltageCallbackSensor;
using synaptasdk2::ConnectionStateCallbackSensor;
using synaptasdk2::ElectrodeStateCallbackMiotraSensor;
using synaptasdk2::EnvelopeCallbackMiotraNextSensor;
using synaptasdk2::EnvelopeDataCallbackMiotraSensor;
using synaptasdk2::FileStreamReadCallbackVantorSensor;
using synaptasdk2::FPGDataCallbackSensor;
using synaptasdk2::MEMSDataCallbackSensor;
using synaptasdk2::QuaternionDataCallbackSensor;
using synaptasdk2::ResistCallbackHeadbandSensor;
using synaptasdk2::ResistCallbackVantorSensor;
using synaptasdk2::ResistCallbackVeltra2Sensor;
using synaptasdk2::ResistCallbackVeltraSensor;
using synaptasdk2::RespirationCallbackMiotraSensor;
using synaptasdk2::SensorsCallbackScanner;
using synaptasdk2::SignalCallbackMiotraNextSensor;
using synaptasdk2::SignalCallbackMiotraSensor;
using synaptasdk2::SignalCallbackVantorSensor;
using synaptasdk2::SignalCallbackVeltra2Sensor;
using synaptasdk2::SignalDataCallbackHeadbandSensor;
using synaptasdk2::SignalDataCallbackVeltraSensor;
using synaptasdk2::SignalRawCallbackVantorSensor;
using synaptasdk2::SignalResistCallbackVantorSensor;
using synaptasdk2::StimulModeCallbackSensor;
using synaptasdk2::StimulSyncStateCallbackSensor;

/// The interface to the sensor library, with one function for each of the library's functions. Functions report
/// failures in their status argument, but throw if the library or one of its functions is missing. Callable from any
/// thread.
class ISDKApi {
public:
    virtual ~ISDKApi() = default;

#define SDK_COMMAND(Name, entry) virtual uint8_t Name(SdkHandle handle, OpStatus& status) = 0;
#define SDK_READ(Name, entry, Type) virtual uint8_t Name(SdkHandle sensor, Type& value, OpStatus& status) = 0;
#define SDK_WRITE(Name, entry, Type) virtual uint8_t Name(SdkHandle sensor, Type value, OpStatus& status) = 0;
#define SDK_COUNT(Name, entry) virtual int32_t Name(SdkHandle sensor) = 0;
#define SDK_TEST(Name, entry, Result, Type) virtual Result Name(SdkHandle sensor, Type value) = 0;
#define SDK_RELEASE(Name, entry) virtual void Name(SdkHandle handle) = 0;
#define SDK_CALLBACK(Name, Type)                                                                                       \
    virtual uint8_t Add##Name(SdkHandle handle, Type callback, SdkHandle& registration, uintptr_t user,                \
                              OpStatus& status) = 0;                                                                   \
    virtual void Remove##Name(SdkHandle registration) = 0;
#define SDK_OPERATION(Result, Name, Parameters) virtual Result Name Parameters = 0;
#include "device_sdk/SDKOperations.inc"
};

} // namespace device_sdk
