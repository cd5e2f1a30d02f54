#include "engine/scene/Lifecycle.h"

#include "engine/core/Clock.h"
#include "engine/scene/GuardedCallback.h"

namespace engine {

void Lifecycle::Activate(const std::vector<Object*>& roots) {
    std::vector<Component*> list;
    auto collect = [&](auto& self, Object& object) -> void {
        if (!object.active)
            return;
        object.activeInHierarchy = true;
        for (auto& component : object.components)
            list.push_back(component.get());
        for (auto& child : object.children)
            self(self, *child);
    };
    for (auto* root : roots)
        collect(collect, *root);
    Activate(list);
}

void Lifecycle::Activate(Component& component) {
    Activate(std::vector{&component});
}

void Lifecycle::Activate(const std::vector<Component*>& list) {
    for (auto* component : list) {
        if (component->created || component->isBeingDestroyed || !component->object->activeInHierarchy)
            continue;
        component->created = true;
        if (component->type->overridesOnFixedStep)
            fixedStepComponents.push_back(component);
        if (component->type->overridesOnFrame)
            frameComponents.push_back(component);
        if (component->type->overridesOnLateFrame)
            lateFrameComponents.push_back(component);
        RunGuarded(*component, "OnCreated", [&] { component->OnCreated(); });
    }
    for (auto* component : list) {
        if (component->running || !component->created || !component->IsActiveAndEnabled())
            continue;
        component->running = true;
        if (!component->started)
            pendingStarts.push_back(component);
        RunGuarded(*component, "OnEnabled", [&] { component->OnEnabled(); });
    }
}

void Lifecycle::Deactivate(Object& root) {
    std::vector<Component*> list;
    auto collect = [&](auto& self, Object& object) -> void {
        if (!object.activeInHierarchy)
            return;
        object.activeInHierarchy = false;
        for (auto& component : object.components)
            list.push_back(component.get());
        for (auto& child : object.children)
            self(self, *child);
    };
    collect(collect, root);
    for (auto* component : list) {
        if (component->object->activeInHierarchy) // activated again by another component's OnDisabled
            continue;
        Deactivate(*component);
        component->StopAllRoutines();
    }
}

void Lifecycle::Deactivate(Component& component) {
    if (!component.running)
        return;
    component.running = false;
    RunGuarded(component, "OnDisabled", [&] { component.OnDisabled(); });
}

void Lifecycle::Start() {
    std::vector<Component*> last;
    while (!pendingStarts.empty() || !last.empty()) {
        auto list = std::move(pendingStarts);
        pendingStarts.clear();
        if (list.empty())
            list.swap(last);
        else
            std::erase_if(list, [&](auto* component) {
                bool waits = component->StartsLast();
                if (waits)
                    last.push_back(component);
                return waits;
            });
        for (auto* component : list) {
            if (component->started || !component->running || component->isBeingDestroyed)
                continue;
            component->started = true;
            RunGuarded(*component, "OnStarted", [&] { component->OnStarted(); });
        }
    }
}

template <class Call>
void Lifecycle::CallAll(const std::vector<Component*>& list, const char* callback, Call call) {
    for (size_t i = 0, count = list.size(); i < count; ++i)
        if (auto* component = list[i]; component->running && component->started && !component->isBeingDestroyed)
            RunGuarded(*component, callback, [&] { call(*component); });
}

void Lifecycle::FixedStep(float seconds) {
    CallAll(fixedStepComponents, "OnFixedStep", [=](auto& each) { each.OnFixedStep(seconds); });
}

void Lifecycle::Frame(float seconds) {
    CallAll(frameComponents, "OnFrame", [=](auto& each) { each.OnFrame(seconds); });
}

void Lifecycle::LateFrame(float seconds) {
    CallAll(lateFrameComponents, "OnLateFrame", [=](auto& each) { each.OnLateFrame(seconds); });
}

void Lifecycle::RunRoutines(RunningRoutine::Phase phase) {
    for (size_t i = 0, count = routines.size(); i < count; ++i) {
        auto routine = routines[i];
        routine->Step(phase);
    }
    std::erase_if(routines, [](auto& routine) { return routine->IsDone(); });
}

Object* Lifecycle::FindFirstUndestroyed(const std::vector<std::unique_ptr<Object>>& list) {
    auto found = std::ranges::find(list, false, [](auto& object) { return object->destroyCallbacksStarted; });
    return found == list.end() ? nullptr : found->get();
}

void Lifecycle::DestroyNow(Component& component) {
    Deactivate(component);
    if (std::exchange(component.created, false))
        RunGuarded(component, "OnDestroyed", [&] { component.OnDestroyed(); });
    component.StopAllRoutines();
    component.isBeingDestroyed = true;
    component.EndLifetime();
}

/// Calls OnDisabled and OnDestroyed on the components of an object, then on those of its children. These callbacks may
/// add and remove children, so this function searches for the next child after each call.
void Lifecycle::DestroyNow(Object& object) {
    object.isBeingDestroyed = object.destroyCallbacksStarted = true;
    for (size_t i = 0; i < object.components.size(); ++i)
        DestroyNow(*object.components[i]);
    object.EndLifetime();
    while (auto* child = FindFirstUndestroyed(object.children))
        DestroyNow(*child);
}

void Lifecycle::DestroyQueued() {
    double now = Clock::Get().Time();
    for (size_t i = 0; i < delayedDestroys.size(); ++i)
        if (auto& [time, object] = delayedDestroys[i]; time <= now && object)
            object->Destroy();
    std::erase_if(delayedDestroys, [&](auto& each) { return each.first <= now; });
    std::vector<std::unique_ptr<Object>> objects;
    std::vector<Component*> components;
    while (!objectsToDestroy.empty() || !componentsToDestroy.empty()) {
        for (auto* component : std::exchange(componentsToDestroy, {})) {
            DestroyNow(*component);
            components.push_back(component);
        }
        for (auto& object : std::exchange(objectsToDestroy, {})) {
            Deactivate(*object);
            DestroyNow(*object);
            objects.push_back(std::move(object));
        }
    }
    if (objects.empty() && components.empty())
        return;
    RemoveDestroyed();
    for (auto* component : components)
        std::erase_if(component->object->components, [&](auto& each) { return each.get() == component; });
}

void Lifecycle::DestroyContents(Scene& scene) {
    DestroyQueued();
    scene.live = false;
    while (FindFirstUndestroyed(scene.roots)) {
        for (auto* root : scene.Roots())
            if (root->scene == &scene && root->activeInHierarchy && !root->isBeingDestroyed)
                Deactivate(*root);
        while (auto* root = FindFirstUndestroyed(scene.roots))
            DestroyNow(*root);
        DestroyQueued();
    }
    RemoveDestroyed();
    scene.roots.clear();
}

void Lifecycle::RemoveDestroyed() {
    for (auto* list : {&pendingStarts, &fixedStepComponents, &frameComponents, &lateFrameComponents})
        std::erase_if(*list, [](auto* component) { return component->isBeingDestroyed; });
}

} // namespace engine
