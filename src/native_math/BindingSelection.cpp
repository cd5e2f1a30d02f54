#include "native_math/BindingSelection.h"

#include <stdexcept>

namespace native_math {

size_t SelectBindingIndex(NativePlatformType type) {
    engine::PutLibrariesOnPath(type);
    if (type > NativePlatformType::LinuxX64)
        throw std::runtime_error("[OSDescription]:[" + engine::SystemDescription() + "]");
    return size_t(type);
}

} // namespace native_math
