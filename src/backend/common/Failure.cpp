#include "backend/common/Failure.h"

#include "engine/core/Log.h"

namespace backend {

Error ErrorFromCurrentException() {
    try {
        throw;
    } catch (const Failure& failure) {
        return {failure.code, failure.what()};
    } catch (...) {
        return {ErrorCode::StorageFailed, engine::ErrorText()};
    }
}

} // namespace backend
