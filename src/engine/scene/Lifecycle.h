#pragma once

#include "engine/scene/Scene.h"

namespace engine {

/// Calls component callbacks such as OnCreated and OnFrame in all live scenes. Used only by Object, Component and
/// World.
class Lifecycle {
public:
    // Activate() immediately calls OnCreated and OnEnabled. Deactivate() immediately calls OnDisabled.

    /// Activates the objects and their descendants. Skips objects whose own `active` flag is false, and their
    /// descendants.
    void Activate(const std::vector<Object*>& roots);
    void Activate(Component& component);
    void Deactivate(Object& root); ///< deactivates the object and its descendants, and stops their routines
    void Deactivate(Component& component); ///< deactivates the component, but keeps its routines running

    void Add(std::shared_ptr<RunningRoutine> routine) { routines.push_back(std::move(routine)); }

    // QueueDestroy() destroys an object or component at the end of the current frame. QueueDestroyAt() destroys an
    // object at the end of the frame in which `time` is reached. OnDisabled and OnDestroyed are called then.

    void QueueDestroy(std::unique_ptr<Object> object) { objectsToDestroy.push_back(std::move(object)); }
    void QueueDestroy(Component& component) { componentsToDestroy.push_back(&component); }
    void QueueDestroyAt(double time, Object& object) { delayedDestroys.emplace_back(time, &object); }

    // The steps of a frame. If a callback throws, the error is logged with the component's path, and the remaining
    // callbacks still run.

    /// Calls OnStarted on all enabled components that haven't started yet. If these calls create components, starts
    /// them too. Components whose StartsLast() is true come last.
    void Start();
    void FixedStep(float seconds);
    void Frame(float seconds);
    void LateFrame(float seconds);
    void RunRoutines(RunningRoutine::Phase phase);
    void DestroyQueued();

    /// Calls OnDisabled and OnDestroyed on all components of the scene before it frees any of them. These callbacks may
    /// destroy, move and add objects, but added objects are never activated.
    void DestroyContents(Scene& scene);

private:
    void Activate(const std::vector<Component*>& list);
    template <class Call>
    void CallAll(const std::vector<Component*>& list, const char* callback, Call call);
    static Object* FindFirstUndestroyed(const std::vector<std::unique_ptr<Object>>& list);
    void DestroyNow(Object& object);
    void DestroyNow(Component& component);
    void RemoveDestroyed(); ///< removes destroyed components from the lists below

    std::vector<Component*> pendingStarts;
    std::vector<Component*> fixedStepComponents, frameComponents, lateFrameComponents;
    std::vector<std::shared_ptr<RunningRoutine>> routines;
    std::vector<std::unique_ptr<Object>> objectsToDestroy;
    std::vector<Component*> componentsToDestroy;
    std::vector<std::pair<double, Ref<Object>>> delayedDestroys;
};

} // namespace engine
