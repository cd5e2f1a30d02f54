#include "synaptasdk2.h"

#include <cstring>

// A faulty sensor library, which reports more items than the caller's buffers can hold.
namespace synaptasdk2 {

static uint8_t Succeed(OpStatus* status) {
    status->Success = 1;
    return 1;
}

uint8_t sensorsScanner(SdkHandle, SensorInfo* items, int32_t* count, OpStatus* status) {
    std::memset(items, 'x', sizeof(SensorInfo) * *count);
    *count += 36;
    return Succeed(status);
}

uint8_t readHardwareFiltersSensor(SdkHandle, SensorFilter*, int32_t* count, OpStatus* status) {
    *count = -1;
    return Succeed(status);
}

uint8_t parseRawSignalVantor(const uint8_t*, uint32_t* size, SdkHandle, SignalChannelsDataNative* signal,
                             uint32_t* signalCount, ResistChannelsDataNative* resist, uint32_t* resistCount,
                             OpStatus* status) {
    *size = 7;
    signal[0].PackNum = *signalCount;
    signal[0].SzSamples = 100'000'000;
    signal[0].Samples[23] = 23;
    resist[0].SzValues = 2;
    resist[0].Values[1] = 1;
    *signalCount = 1;
    *resistCount = 1;
    return Succeed(status);
}

/// Succeeds only for the expected name, padded with zeros to 16 bytes.
uint8_t writeNameSensor(SdkHandle, const char* text, int32_t size, OpStatus* status) {
    constexpr char expected[16] = "Лоб";
    if (size == sizeof expected && std::memcmp(text, expected, sizeof expected) == 0)
        return Succeed(status);
    return 0;
}

} // namespace synaptasdk2
