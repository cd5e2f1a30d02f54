#pragma once

#include "device_sdk/NativeRecords.h"

#include <cstring>
#include <limits>
#include <stdexcept>
#include <type_traits>

namespace device_sdk {

/// Copies an array from the sensor library into a vector. T may be int32_t, double, an enum based on int32_t, or a
/// trivially copyable struct. If T is device_sdk::SensorInfo, the array must contain synaptasdk2::SensorInfo elements,
/// which are converted.
template <class T>
class NativeArrayMarshaler {
public:
    std::vector<T> MarshalArray(intptr_t firstElementPtr, intptr_t elementCount) const {
        if (elementCount < 0 || elementCount > std::numeric_limits<int32_t>::max())
            throw std::overflow_error("The length of a native array is out of range");
        if (elementCount == 0)
            return {};
        if (!firstElementPtr)
            throw std::invalid_argument("A native array has a length, but its pointer is null");
        return Copy(reinterpret_cast<const char*>(firstElementPtr), size_t(elementCount));
    }

private:
    static_assert(!std::is_arithmetic_v<T> || std::is_same_v<T, int32_t> || std::is_same_v<T, double>,
                  "Only int32_t and double are supported");

    static constexpr bool IsBasedOnInt32(auto value) {
        using Type = decltype(value);
        if constexpr (std::is_enum_v<Type>)
            return std::is_same_v<std::underlying_type_t<Type>, int32_t>;
        return true;
    }
    static_assert(std::is_class_v<T> || IsBasedOnInt32(T{}), "Enums must be based on int32_t");

    static std::vector<T> Copy(const char* from, size_t count) {
        if constexpr (std::is_same_v<T, SensorInfo>) {
            return ConvertRecords(reinterpret_cast<const synaptasdk2::SensorInfo*>(from), intptr_t(count));
        } else {
            static_assert(std::is_trivially_copyable_v<T>);
            std::vector<T> values(count);
            std::memcpy(values.data(), from, count * sizeof(T));
            return values;
        }
    }
};

} // namespace device_sdk
