#include "game_host/scheduler/CoroutineTimeProvider.h"

#include "engine/core/Log.h"

namespace game_host {

CoroutineTimeProvider& CoroutineTimeProvider::CreateWithGO(engine::Object& parent) {
    return parent.AddChild("- CoroutineTimeProvider -").Add<CoroutineTimeProvider>();
}

void CoroutineTimeProvider::OnFrame(float seconds) {
    try {
        OnUpdate(seconds);
    } catch (...) {
        engine::Log::Exception(std::current_exception());
    }
}

} // namespace game_host
