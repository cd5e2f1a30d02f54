#pragma once

#include "synaptasdk2.h"

#include <cstdio>
#include <exception>

namespace synaptasdk2 {

/// The reason why a call failed: an error code and its description.
struct Failure {
    uint32_t code;
    const char* text;
};

inline constexpr Failure noSuchHandle = {1, "Unknown handle"};
inline constexpr Failure notConnected = {2, "The sensor is not connected"};
inline constexpr Failure connectFailed = {3, "Could not connect to the sensor"};
inline constexpr Failure alreadyInUse = {4, "The sensor is connected elsewhere"};
inline constexpr Failure notSupported = {5, "Not supported by this sensor"};
inline constexpr Failure badArgument = {6, "Invalid argument"};
inline constexpr Failure noSuchSensor = {7, "Unknown sensor"};
inline constexpr uint32_t internalErrorCode = 8;
inline constexpr Failure noStimulationParameters = {9, "The stimulation parameters have not been written yet"};
inline constexpr Failure fileSystemIsOff = {10, "The file system is off"};
inline constexpr Failure noSuchFile = {11, "File not found"};
inline constexpr Failure diskFull = {12, "The disk is full"};
inline constexpr Failure noPhotoStimulator = {13, "No photo-stimulator is attached"};

inline void Report(OpStatus* status, uint32_t code, const char* text) {
    if (!status)
        return;
    *status = {};
    status->Success = code == 0;
    status->Error = code;
    std::snprintf(status->ErrorMsg, sizeof status->ErrorMsg, "%s", text);
}

/// Runs `work`, and reports success or failure in `status`. Never throws.
template <class Work>
uint8_t Try(OpStatus* status, Work work) noexcept {
    try {
        work();
        Report(status, 0, "");
        return 1;
    } catch (const Failure& failure) {
        Report(status, failure.code, failure.text);
    } catch (const std::exception& error) {
        Report(status, internalErrorCode, error.what());
    }
    return 0;
}

} // namespace synaptasdk2
