#pragma once

#include "native_math/IEmotionalMathSDKApi.h"

#include <string_view>

namespace native_math {

/// Converts samples of several channels into the array that the signal analysis library expects. The array has a
/// pointer for each sample. All pointers point into a single block that contains the values.
class RawChannelsArrayMarshaller {
public:
    /// Returns the only instance. `pstrCookie` is ignored, because the instance has no state.
    static RawChannelsArrayMarshaller& GetInstance(std::string_view pstrCookie);

    /// Returns the samples as a `double**`: element i points to the channel values of sample i. Returns null if
    /// `samples` is null or empty. Release the result with CleanUpNativeData().
    void* MarshalManagedToNative(const std::vector<RawChannelsArray>* samples) const;
    static void CleanUpNativeData(void* pNativeData);
    void CleanUpManagedData(const std::vector<RawChannelsArray>*) const {}
    int GetNativeDataSize() const { return sizeof(void*); }
    /// Always returns null, because samples are never converted back.
    const std::vector<RawChannelsArray>* MarshalNativeToManaged(void*) const { return nullptr; }
};

} // namespace native_math
