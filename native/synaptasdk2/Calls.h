#pragma once

#include "Simulation.h"

#include <algorithm>
#include <cstring>

namespace synaptasdk2 {

inline Simulation& World() {
    return Simulation::Get();
}

/// A setting that the device stores as it is written.
template <class T>
uint8_t ReadSetting(SdkHandle sensor, SensorParameter parameter, T* value, OpStatus* status) {
    return Try(status, [&] {
        World().WithConnected(sensor, [&](Device& device) {
            if (!device.model.Find(parameter))
                throw notSupported;
            if (!value)
                throw badArgument;
            *value = T(device.settings.at(parameter));
        });
    });
}

inline void RequireWritable(const Device& device, SensorParameter parameter) {
    auto* info = device.model.Find(parameter);
    if (!info || info->ParamAccess != SensorParamAccess::ParamAccessReadWrite)
        throw notSupported;
}

template <class T>
uint8_t WriteSetting(SdkHandle sensor, SensorParameter parameter, T value, OpStatus* status) {
    return Try(status, [&] {
        World().WithConnected(sensor, [&](Device& device) {
            RequireWritable(device, parameter);
            device.settings[parameter] = int(value);
        });
    });
}

/// Any other value that a connected device answers.
template <class T, class Get>
uint8_t ReadValue(SdkHandle sensor, T* value, OpStatus* status, Get get) {
    return Try(status, [&] {
        if (!value)
            throw badArgument;
        *value = World().WithConnected(sensor, get);
    });
}

/// As many entries as the buffer holds.
template <class T>
void CopyList(const std::vector<T>& list, T* items, int32_t* count) {
    if (!count || *count < 0 || (*count > 0 && !items))
        throw badArgument;
    *count = std::min(*count, int32_t(list.size()));
    std::copy_n(list.begin(), *count, items);
}

/// Cut to the buffer, its closing NUL included.
inline void CopyText(const std::string& text, char* buffer, int32_t size) {
    if (!buffer || size < 1)
        throw badArgument;
    size_t length = std::min(text.size(), size_t(size - 1));
    std::memcpy(buffer, text.data(), length);
    buffer[length] = 0;
}

/// For what none of the simulated sensors can do.
inline uint8_t Refuse(SdkHandle sensor, OpStatus* status) {
    return Try(status, [&] { World().With(sensor, [](Device&) { throw notSupported; }); });
}

} // namespace synaptasdk2
