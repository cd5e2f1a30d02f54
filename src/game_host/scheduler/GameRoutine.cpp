#include "game_host/scheduler/GameRoutine.h"

namespace game_host {

std::optional<GameRoutine::Wait> GameRoutine::Advance() {
    if (!handle || handle.done())
        return std::nullopt;
    handle.resume();
    auto& promise = handle.promise();
    if (auto error = std::exchange(promise.error, nullptr))
        std::rethrow_exception(error);
    if (handle.done())
        return std::nullopt;
    return std::exchange(promise.wait, {});
}

std::suspend_always GameRoutine::promise_type::await_transform(CoroutineSystemWaitForSeconds time) {
    wait.seconds = time.Seconds;
    return {};
}

std::suspend_always GameRoutine::promise_type::await_transform(engine::Until until) {
    wait.ready = std::move(until.ready);
    return {};
}

std::suspend_always GameRoutine::promise_type::await_transform(std::shared_ptr<engine::SceneLoad> load) {
    wait.ready = [load = std::move(load)] { return load->IsDone(); };
    return {};
}

std::suspend_always GameRoutine::promise_type::await_transform(engine::RoutineHandle routine) {
    wait.ready = [routine] { return !routine.IsRunning(); };
    return {};
}

std::suspend_always GameRoutine::promise_type::await_transform(GameRoutine routine) {
    wait.nested = std::make_shared<GameRoutine>(std::move(routine));
    return {};
}

} // namespace game_host
