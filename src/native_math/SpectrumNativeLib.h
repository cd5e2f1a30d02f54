#pragma once

#include "native_math/BindingSelection.h"
#include "native_math/ISpectrumNativeLib.h"

namespace native_math {

/// Provides the spectrum library for the current platform.
class SpectrumNativeLib {
public:
    /// Returns the library. Throws if there is none for this platform.
    static ISpectrumNativeLib& Inst();
    /// Replaces the library in tests. Null restores the original one.
    static void Replace(ISpectrumNativeLib* other);
};

} // namespace native_math
