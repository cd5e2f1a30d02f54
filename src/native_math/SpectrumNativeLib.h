#pragma once

#include "native_math/BindingSelection.h"
#include "native_math/ISpectrumNativeLib.h"

namespace native_math {

/// Holds the spectrum library of the running platform.
class SpectrumNativeLib {
public:
    /// Throws, now and at every later call, when there is none.
    static ISpectrumNativeLib& Inst();
    /// Another one from here on, for tests; null returns to the library.
    static void Replace(ISpectrumNativeLib* other);
};

} // namespace native_math
