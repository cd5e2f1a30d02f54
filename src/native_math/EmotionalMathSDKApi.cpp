#include "native_math/EmotionalMathSDKApi.h"

#include "native_math/EmotionalLibraryBinding.h"

namespace native_math {

using Selection = BindingSelection<IEmotionalMathSDKApi, BindingFactory<IEmotionalMathSDKApi, EmotionalBinding>>;

IEmotionalMathSDKApi& EmotionalMathSDKApi::Inst() {
    return Selection::Inst();
}

void EmotionalMathSDKApi::Replace(IEmotionalMathSDKApi* other) {
    Selection::Replace(other);
}

} // namespace native_math
