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

/// A link in a scene file from a component's event to a method.
struct EventLink {
    std::string event;
    Ref<Component> target;
    std::string method;
    std::optional<std::string> argument;
};

/// Behaviour of an object. Override the callbacks that you need, and keep them public. An override replaces the base
/// class's callback, but may call it.
///
/// Order: OnCreated, OnEnabled, OnStarted (before the first frame), then in each frame OnFixedStep as often as due,
/// OnFrame, OnLateFrame; at the end OnDisabled and OnDestroyed. An object that is inactive from the start gets the
/// first callbacks when it is first activated.
class Component : public Tracked {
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

    /// Returns true if OnStarted must wait until all other pending components have started, as in a game's entry point.
    virtual bool StartsLast() const { return false; }

    Object& GetObject() const { return *object; }
    Transform& GetTransform() const;
    const ComponentType& GetType() const { return *type; }

    /// Disabling a component stops its frame callbacks, but not its routines.
    void SetEnabled(bool on);
    bool IsEnabled() const { return enabled; }
    bool IsActiveAndEnabled() const;

    RoutineHandle StartRoutine(Routine routine); ///< does nothing on an inactive object
    void StopAllRoutines();

    /// Removes only this component from its object, at the end of the frame.
    void Destroy();

    /// Returns this component as a T, or null if it isn't a T. Faster than dynamic_cast.
    template <class T>
    T* As();

    /// Returns the first T among the components of the same object, or null.
    template <class T>
    T* Get() const;

private:
    friend class Lifecycle;
    friend class Object;
    friend class SceneReader;
    friend class TreeCopy;

    Object* object = nullptr;
    const ComponentType* type = nullptr;
    bool enabled = true;
    bool created = false;
    bool running = false; ///< between OnEnabled and OnDisabled
    bool started = false;
    bool leaving = false; ///< destroyed; only OnDisabled and OnDestroyed are still called
    std::vector<std::shared_ptr<RunningRoutine>> routines;
    std::vector<EventLink> links;

    BOOST_DESCRIBE_CLASS(Component, (), (), (), (enabled))
};

} // namespace engine
