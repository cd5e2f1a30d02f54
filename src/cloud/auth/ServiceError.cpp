#include "cloud/auth/ServiceError.h"

#include "framework/BackendException.h"

namespace cloud {

engine::TaskResult ToTaskResult(const backend::Error& error) {
    using engine::TaskOutcome;
    if (!error)
        return {};
    const auto outcome = error.code == backend::ErrorCode::Cancelled ? TaskOutcome::Cancelled : TaskOutcome::Failed;
    return {outcome, std::make_exception_ptr(framework::BackendException(int32_t(error.code), error.message))};
}

} // namespace cloud
