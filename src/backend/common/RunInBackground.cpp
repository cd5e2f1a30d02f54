#include "backend/common/RunInBackground.h"

#include "backend/common/Failure.h"
#include "engine/core/Worker.h"

namespace backend {

void RunInBackground(std::function<void()> work, Done done) {
    engine::StartTask(
        {}, [work = std::move(work)](std::stop_token) { work(); },
        [done = std::move(done)](const engine::TaskResult& result) {
            if (!result.error)
                return done({});
            try {
                std::rethrow_exception(result.error);
            } catch (...) {
                done(ErrorFromCurrentException());
            }
        });
}

} // namespace backend
