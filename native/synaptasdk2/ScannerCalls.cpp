#include "Calls.h"

namespace synaptasdk2 {

SdkHandle createScanner(const SensorFamily* families, int32_t count, OpStatus* status) {
    SdkHandle scanner = 0;
    Try(status, [&] {
        if (count < 0 || (count > 0 && !families))
            throw badArgument;
        scanner = World().CreateScanner({families, families + count});
    });
    return scanner;
}

void freeScanner(SdkHandle scanner) {
    Try(nullptr, [&] { World().FreeScanner(scanner); });
}

uint8_t startScanner(SdkHandle scanner, OpStatus* status, int32_t) {
    return Try(status, [&] { World().StartScanner(scanner); });
}

uint8_t stopScanner(SdkHandle scanner, OpStatus* status) {
    return Try(status, [&] { World().StopScanner(scanner); });
}

uint8_t sensorsScanner(SdkHandle scanner, SensorInfo* items, int32_t* count, OpStatus* status) {
    return Try(status, [&] { CopyList(World().FoundSensors(scanner), items, count); });
}

SdkHandle createSensor(SdkHandle scanner, SensorInfo info, OpStatus* status) {
    SdkHandle sensor = 0;
    Try(status, [&] { sensor = World().CreateSensor(scanner, info); });
    return sensor;
}

void freeSensor(SdkHandle sensor) {
    Try(nullptr, [&] { World().FreeSensor(sensor); });
}

uint8_t connectSensor(SdkHandle sensor, OpStatus* status) {
    return Try(status, [&] { World().Connect(sensor); });
}

uint8_t disconnectSensor(SdkHandle sensor, OpStatus* status) {
    return Try(status, [&] { World().Disconnect(sensor); });
}

} // namespace synaptasdk2
