#pragma once

#include "native_math/IEmotionalMathSDKApi.h"

#include <string_view>

namespace native_math {

/// Converts samples of several channels into the library's format: a table with one pointer per sample into a block of
/// values.
class RawChannelsArrayMarshaller {
public:
    /// Returns the only instance. It has no state, so the cookie is ignored.
    static RawChannelsArrayMarshaller& GetInstance(std::string_view pstrCookie);

    /// Converts the samples. Returns null if `samples` is null or empty. Release the result with CleanUpNativeData().
    void* MarshalManagedToNative(const std::vector<RawChannelsArray>* samples) const;
    static void CleanUpNativeData(void* pNativeData);
    void CleanUpManagedData(const std::vector<RawChannelsArray>*) const {}
    int GetNativeDataSize() const { return sizeof(void*); }
    /// Not supported, because no data is converted back. Returns null.
    const std::vector<RawChannelsArray>* MarshalNativeToManaged(void*) const { return nullptr; }
};

} // namespace native_math
