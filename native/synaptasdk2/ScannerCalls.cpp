#include "Calls.h"

namespace synaptasdk2 {

SdkHandle createScanner(const SensorFamily* families, int32_t count, OpStatus* status) {
    SdkHandle scanner = 0;
    Try(status, [&] {
        if (count < 0 || (count > 0 && !families))
            throw badArgument;
        scanner = Simulation::Get().CreateScanner({families, families + count});
    });
    return scanner;
}

void freeScanner(SdkHandle scanner) {
    Try(nullptr, [&] { Simulation::Get().FreeScanner(scanner); });
}

uint8_t startScanner(SdkHandle scanner, OpStatus* status, int32_t) {
    return Try(status, [&] { Simulation::Get().StartScanner(scanner); });
}

uint8_t stopScanner(SdkHandle scanner, OpStatus* status) {
    return Try(status, [&] { Simulation::Get().StopScanner(scanner); });
}

uint8_t sensorsScanner(SdkHandle scanner, SensorInfo* items, int32_t* count, OpStatus* status) {
    return Try(status, [&] { CopyList(Simulation::Get().FoundSensors(scanner), items, count); });
}

SdkHandle createSensor(SdkHandle scanner, SensorInfo info, OpStatus* status) {
    SdkHandle sensor = 0;
    Try(status, [&] { sensor = Simulation::Get().CreateSensor(scanner, info); });
    return sensor;
}

void freeSensor(SdkHandle sensor) {
    Try(nullptr, [&] { Simulation::Get().FreeSensor(sensor); });
}

uint8_t connectSensor(SdkHandle sensor, OpStatus* status) {
    return Try(status, [&] { Simulation::Get().Connect(sensor); });
}

uint8_t disconnectSensor(SdkHandle sensor, OpStatus* status) {
    return Try(status, [&] { Simulation::Get().Disconnect(sensor); });
}

} // namespace synaptasdk2
