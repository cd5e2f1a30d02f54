#pragma once

#include "native_math/IEmotionalMathSDKApi.h"

#include <string_view>

namespace native_math {

/// Turns samples of several channels into what the library reads: a table of pointers, one a sample, into one block of
/// values.
class RawChannelsArrayMarshaller {
public:
    /// The one converter; it keeps nothing, so the cookie makes no difference.
    static RawChannelsArrayMarshaller& GetInstance(std::string_view pstrCookie);

    /// Null for no samples at all, and for an empty list.
    void* MarshalManagedToNative(const std::vector<RawChannelsArray>* samples) const;
    static void CleanUpNativeData(void* pNativeData);
    void CleanUpManagedData(const std::vector<RawChannelsArray>*) const {}
    int GetNativeDataSize() const { return sizeof(void*); }
    /// Nothing is ever converted back.
    const std::vector<RawChannelsArray>* MarshalNativeToManaged(void*) const { return nullptr; }
};

} // namespace native_math
