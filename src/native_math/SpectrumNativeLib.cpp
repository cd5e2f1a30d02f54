#include "native_math/SpectrumNativeLib.h"

#include "native_math/SpectrumLibraryBinding.h"

namespace native_math {

using Selection = BindingSelection<ISpectrumNativeLib, BindingFactory<ISpectrumNativeLib, SpectrumBinding>>;

ISpectrumNativeLib& SpectrumNativeLib::Inst() {
    return Selection::Inst();
}

void SpectrumNativeLib::Replace(ISpectrumNativeLib* other) {
    Selection::Replace(other);
}

} // namespace native_math
