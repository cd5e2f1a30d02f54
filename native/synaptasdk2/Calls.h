#pragma once

#include "Simulation.h"

#include <algorithm>
#include <cstring>

namespace synaptasdk2 {

/// Calls `get` with the sensor's model, and returns the result. Works even if the sensor isn't connected. Returns 0 if
/// the handle is unknown.
template <class Get>
auto ReadFromModel(SdkHandle sensor, Get get) {
    decltype(get(std::declval<const Model&>())) value{};
    Try(nullptr, [&] { value = Simulation::Get().With(sensor, [&](Device& device) { return get(device.model); }); });
    return value;
}

/// Passes the connected device to `get`, and stores the result in `value`. Fails if the device isn't connected.
template <class T, class Get>
uint8_t ReadValue(SdkHandle sensor, T* value, OpStatus* status, Get get) {
    return Try(status, [&] {
        if (!value)
            throw badArgument;
        *value = Simulation::Get().WithConnected(sensor, get);
    });
}

/// Reads a parameter of a connected device. Fails if the device doesn't have it.
template <class T, class Get>
uint8_t ReadParameter(SdkHandle sensor, SensorParameter parameter, T* value, OpStatus* status, Get get) {
    return ReadValue(sensor, value, status, [&](Device& device) {
        if (!device.model.Find(parameter))
            throw notSupported;
        return T(get(device));
    });
}

template <class Set>
uint8_t WriteParameter(SdkHandle sensor, SensorParameter parameter, OpStatus* status, Set set) {
    return Try(status, [&] {
        Simulation::Get().WithConnected(sensor, [&](Device& device) {
            auto* info = device.model.Find(parameter);
            if (!info || info->ParamAccess != SensorParamAccess::ParamAccessReadWrite)
                throw notSupported;
            set(device);
        });
    });
}

/// Reads a parameter from the device's stored settings.
template <class T>
uint8_t ReadSetting(SdkHandle sensor, SensorParameter parameter, T* value, OpStatus* status) {
    return ReadParameter(sensor, parameter, value, status,
                         [&](Device& device) { return device.settings.at(parameter); });
}

template <class T>
uint8_t WriteSetting(SdkHandle sensor, SensorParameter parameter, T value, OpStatus* status) {
    return WriteParameter(sensor, parameter, status, [&](Device& device) { device.settings[parameter] = int(value); });
}

/// Copies as many entries of `list` as fit into `items`. Before the call, `count` is the capacity of `items`.
/// Afterwards, it is the number of copied entries.
template <class T, class Count>
void CopyList(const std::vector<T>& list, T* items, Count* count) {
    if (!count || *count < 0 || (*count > 0 && !items))
        throw badArgument;
    *count = std::min(*count, Count(list.size()));
    std::copy_n(list.begin(), *count, items);
}

/// Copies a text and a terminating NUL into the buffer. Truncates the text if it is too long.
inline void CopyText(const std::string& text, char* buffer, int32_t size) {
    if (!buffer || size < 1)
        throw badArgument;
    size_t length = std::min(text.size(), size_t(size - 1));
    std::memcpy(buffer, text.data(), length);
    buffer[length] = 0;
}

} // namespace synaptasdk2
