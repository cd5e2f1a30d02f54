#pragma once

#include "engine/scene/Scene.h"

namespace engine {

/// Gives the components of all living scenes their callbacks, each in its turn. Objects, components and the world tell
/// it what happens; nobody else speaks to it.
class Lifecycle {
public:
    // Inside these calls come OnCreated and OnEnabled, or OnDisabled.

    void Wake(const std::vector<Object*>& roots); ///< with all below that is active by itself
    void Wake(Component& component);
    void Sleep(Object& root); ///< with all below; their routines end
    void Sleep(Component& component); ///< its routines go on

    void Add(std::shared_ptr<RunningRoutine> routine) { routines.push_back(std::move(routine)); }

    // What leaves gets its last callbacks when the frame ends.

    void Leave(std::unique_ptr<Object> object) { leavingObjects.push_back(std::move(object)); }
    void Leave(Component& component) { leavingComponents.push_back(&component); }
    void LeaveAt(double time, Object& object) { leavingLater.emplace_back(time, &object); }

    // The steps of a frame. What a callback throws is logged with its place, and the rest go on.

    /// Those that start last wait until nothing else is pending, also what the others have made meanwhile.
    void Start();
    void FixedStep(float seconds);
    void Frame(float seconds);
    void LateFrame(float seconds);
    void RunRoutines(RunningRoutine::Phase phase);
    void EndLeaving();

    /// Ends all that is in the scene. All get their last callbacks before any of them is freed; those may destroy, move
    /// and add others. What is added never wakes.
    void Empty(Scene& scene);

private:
    void Wake(const std::vector<Component*>& list);
    template <class Call>
    void CallAll(const std::vector<Component*>& list, const char* callback, Call call);
    static Object* NextToEnd(const std::vector<std::unique_ptr<Object>>& list);
    void End(Object& object);
    void End(Component& component);
    void Forget(); ///< takes those that left out of the lists below

    std::vector<Component*> pendingStarts;
    std::vector<Component*> fixedSteps, frames, lateFrames;
    std::vector<std::shared_ptr<RunningRoutine>> routines;
    std::vector<std::unique_ptr<Object>> leavingObjects;
    std::vector<Component*> leavingComponents;
    std::vector<std::pair<double, Ref<Object>>> leavingLater;
};

} // namespace engine
