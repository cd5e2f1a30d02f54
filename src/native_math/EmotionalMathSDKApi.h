#pragma once

#include "native_math/BindingSelection.h"
#include "native_math/IEmotionalMathSDKApi.h"

namespace native_math {

/// Provides the emotional-state library for the current platform.
class EmotionalMathSDKApi {
public:
    EmotionalMathSDKApi() = delete;

    /// Returns the library. Throws if there is none for this platform.
    static IEmotionalMathSDKApi& Inst();
    /// Replaces the library in tests. Null restores the original one.
    static void Replace(IEmotionalMathSDKApi* other);
};

} // namespace native_math
