#pragma once

#include "native_math/BindingSelection.h"
#include "native_math/IEmotionalMathSDKApi.h"

namespace native_math {

/// Holds the emotional-state library of the running platform.
class EmotionalMathSDKApi {
public:
    EmotionalMathSDKApi() = delete;

    /// Throws, now and at every later call, when there is none.
    static IEmotionalMathSDKApi& Inst();
    /// Another one from here on, for tests; null returns to the library.
    static void Replace(IEmotionalMathSDKApi* other);
};

} // namespace native_math
