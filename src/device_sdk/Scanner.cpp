#include "device_sdk/Scanner.h"

#include "device_sdk/HeadbandSensor.h"
#include "device_sdk/MiotraNextSensor.h"
#include "device_sdk/MiotraSensor.h"
#include "device_sdk/NativeArrayMarshaler.h"
#include "device_sdk/VantorSensor.h"
#include "device_sdk/Veltra2Sensor.h"
#include "device_sdk/VeltraBlackSensor.h"

namespace device_sdk {

std::shared_ptr<Scanner> Scanner::Create(const std::vector<SensorFamily>& filters) {
    std::shared_ptr<Scanner> scanner(new Scanner, [](Scanner* unused) {
        unused->Dispose();
        delete unused;
    });
    scanner->Register(filters);
    return scanner;
}

void Scanner::Register(const std::vector<SensorFamily>& filters) {
    auto& api = SDKApiFactory::Inst();
    OpStatus status;
    scannerPtr = api.CreateScanner(filters, status);
    SDKApiFactory::ThrowIfError(status, status.Success);
    targetId.Register(weak_from_this());
    uint8_t result =
        api.AddSensorsCallbackScanner(scannerPtr, SensorsCallback, sensorsRegistration, targetId.Value(), status);
    SDKApiFactory::ThrowIfError(status, result);
}

void Scanner::Dispose() {
    if (disposed.exchange(true))
        return;
    try {
        auto& api = SDKApiFactory::Inst();
        api.RemoveSensorsCallbackScanner(std::exchange(sensorsRegistration, 0));
        api.FreeScanner(scannerPtr.exchange(0));
    } catch (const std::exception&) {
        // The library is missing, so there is nothing to release.
    }
    targetId.Unregister();
}

std::vector<SensorInfo> Scanner::Sensors() const {
    std::vector<SensorInfo> sensors;
    OpStatus status;
    uint8_t result = SDKApiFactory::Inst().SensorsScanner(scannerPtr, sensors, status);
    SDKApiFactory::ThrowIfError(status, result);
    return sensors;
}

void Scanner::Start() {
    OpStatus status;
    uint8_t result = SDKApiFactory::Inst().StartScanner(scannerPtr, status);
    SDKApiFactory::ThrowIfError(status, result);
}

void Scanner::Stop() {
    OpStatus status;
    uint8_t result = SDKApiFactory::Inst().StopScanner(scannerPtr, status);
    SDKApiFactory::ThrowIfError(status, result);
}

static std::shared_ptr<ISensor> CreateFor(SensorFamily family, SdkHandle sensor) {
    switch (family) {
    case SensorFamily::SensorLEMiotra:
    case SensorFamily::SensorLEPinnet:
        return Sensor::Create<MiotraSensor>(sensor);
    case SensorFamily::SensorLEVeltra:
        return Sensor::Create<VeltraSensor>(sensor);
    case SensorFamily::SensorLEVeltraBlack:
        return Sensor::Create<VeltraBlackSensor>(sensor);
    case SensorFamily::SensorLEHeadband:
        return Sensor::Create<HeadbandSensor>(sensor);
    case SensorFamily::SensorLEVantor:
        return Sensor::Create<VantorSensor>(sensor);
    case SensorFamily::SensorLEMiotraNext:
        return Sensor::Create<MiotraNextSensor>(sensor);
    case SensorFamily::SensorLEVeltra2:
    case SensorFamily::SensorLEVeltraPro:
    case SensorFamily::SensorLEVeltraSorel:
        return Sensor::Create<Veltra2Sensor>(sensor);
    default:
        return Sensor::Create<Sensor>(sensor);
    }
}

std::shared_ptr<ISensor> Scanner::CreateSensor(const SensorInfo& sensorInfo) {
    OpStatus status;
    SdkHandle sensor = SDKApiFactory::Inst().CreateSensor(scannerPtr, sensorInfo, status);
    SDKApiFactory::ThrowIfError(status, status.Success);
    return sensor ? CreateFor(sensorInfo.SensFamily, sensor) : nullptr;
}

void Scanner::SensorsCallback(SdkHandle, const synaptasdk2::SensorInfo* sensors, intptr_t count, void* user) {
    engine::RunGuarded("A handler of a scanner event failed", [&] {
        auto scanner = CallbackTargetId::Resolve<Scanner>(user);
        auto found = NativeArrayMarshaler<SensorInfo>().MarshalArray(reinterpret_cast<intptr_t>(sensors), count);
        if (scanner)
            scanner->sensorsChanged(scanner, found);
    });
}

} // namespace device_sdk
