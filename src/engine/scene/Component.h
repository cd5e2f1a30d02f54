#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Ref.h"
#include "engine/scene/Routine.h"

#include <boost/describe.hpp>

#include <optional>
#include <string>
#include <vector>

namespace engine {

class Collider;
class Component;
class ComponentType;
class Object;
class Transform;

/// Connects an event of a component to a method of the component `target`. Links are defined in scene files.
struct EventLink {
    std::string event;
    Ref<Component> target;
    std::string method;
    std::optional<std::string> argument;
};

/// Behaviour of an object. Override the callbacks that you need, and keep them public. Call the base class's version if
/// it should still run.
///
/// The callbacks run in this order: OnCreated, OnEnabled, and OnStarted before the first frame. Each frame calls
/// OnFixedStep for every physics step that is due, then OnFrame and OnLateFrame. At the end, OnDisabled and OnDestroyed
/// run. An object that is inactive from the start gets the first callbacks when it is first activated.
class Component : public LifetimeTracked {
public:
    virtual ~Component() = default;

    virtual void OnCreated() {}
    virtual void OnEnabled() {}
    virtual void OnStarted() {}
    virtual void OnFixedStep(float) {} ///< receives the length of the step in seconds
    virtual void OnFrame(float) {} ///< receives the seconds since the previous frame
    virtual void OnLateFrame(float) {}
    virtual void OnDisabled() {}
    virtual void OnDestroyed() {}

    virtual void OnTriggerEnter(Collider&) {} ///< receives the other object's collider
    virtual void OnTriggerStay(Collider&) {} ///< called in each fixed step during the contact
    virtual void OnTriggerExit(Collider&) {}
    virtual void OnInvisible() {} ///< called when no camera sees the object any more

    /// Returns true if OnStarted must wait until all other new components have started. For example, a game's entry
    /// point overrides this, because it uses the other components.
    virtual bool StartsLast() const { return false; }

    Object& GetObject() const { return *object; }
    Transform& GetTransform() const;
    const ComponentType& GetType() const { return *type; }

    /// Disabling a component stops its frame callbacks, but not its routines.
    void SetEnabled(bool on);
    bool IsEnabled() const { return enabled; }
    bool IsActiveAndEnabled() const;

    RoutineHandle StartRoutine(Routine routine); ///< if the object is inactive, logs a warning instead
    void StopAllRoutines();

    /// Destroys this component at the end of the frame. Its object continues to exist.
    void Destroy();

    /// Returns this component as a T, or null if it isn't a T. Faster than dynamic_cast.
    template <class T>
    T* As();

    /// Returns the object's first component of type T, or null.
    template <class T>
    T* Get() const;

private:
    friend class Lifecycle;
    friend class Object;
    friend class SceneReader;
    friend class TreeCopier;

    Object* object = nullptr;
    const ComponentType* type = nullptr;
    bool enabled = true;
    bool created = false;
    bool running = false; ///< true between OnEnabled and OnDisabled
    bool started = false;
    /// If true, only OnDisabled and OnDestroyed are still called.
    bool isBeingDestroyed = false;
    std::vector<std::shared_ptr<RunningRoutine>> routines;
    std::vector<EventLink> links;

    BOOST_DESCRIBE_CLASS(Component, (), (), (), (enabled))
};

} // namespace engine
