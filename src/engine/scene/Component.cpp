#include "engine/scene/Component.h"

#include "engine/core/Log.h"
#include "engine/scene/World.h"

namespace engine {

Transform& Component::GetTransform() const {
    return object->transform;
}
bool Component::IsActiveAndEnabled() const {
    return enabled && !isBeingDestroyed && object && object->IsActiveInHierarchy();
}

void Component::SetEnabled(bool on) {
    if (enabled == on || isBeingDestroyed)
        return;
    enabled = on;
    if (!created)
        return;
    if (on && object->IsActiveInHierarchy())
        World::Get().lifecycle.Activate(*this);
    else if (!on)
        World::Get().lifecycle.Deactivate(*this);
}

RoutineHandle Component::StartRoutine(Routine routine) {
    if (isBeingDestroyed || !object || !object->IsActiveInHierarchy()) {
        Log::Warning("Routine not started, because its object is inactive" +
                     (object ? ": " + type->name + " of " + object->Path() : ""));
        return {};
    }
    auto running = std::make_shared<RunningRoutine>(std::move(routine));
    std::erase_if(routines, [](auto& each) { return each->IsDone(); });
    routines.push_back(running);
    World::Get().lifecycle.Add(running);
    running->Start();
    return RoutineHandle(running);
}

void Component::StopAllRoutines() {
    auto stopping = std::move(routines);
    routines.clear();
    for (auto& routine : stopping)
        routine->Stop();
}

void Component::Destroy() {
    if (isBeingDestroyed)
        return;
    isBeingDestroyed = true;
    EndLifetime();
    StopAllRoutines();
    World::Get().lifecycle.QueueDestroy(*this);
}

} // namespace engine
