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

/// A connection in a scene file from a component's event to a method.
struct EventLink {
    std::string event;
    Ref<Component> target;
    std::string method;
    std::optional<std::string> argument;
};

/// Behaviour of an object. Override the callbacks that are needed, publicly. An override replaces the base class's
/// callback, which it may call.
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
    virtual void OnFixedStep(float) {} ///< seconds
    virtual void OnFrame(float) {} ///< seconds since the previous frame
    virtual void OnLateFrame(float) {}
    virtual void OnDisabled() {}
    virtual void OnDestroyed() {}

    virtual void OnTriggerEnter(Collider&) {} ///< the other object's collider
    virtual void OnTriggerStay(Collider&) {} ///< each fixed step
    virtual void OnTriggerExit(Collider&) {}
    virtual void OnInvisible() {} ///< no camera sees the object any more

    /// Returns true if OnStarted has to wait for all other pending components, as that of a game's entry point does.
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

    /// Returns this component as a T, or null if it isn't one. A faster dynamic_cast.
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
    bool leaving = false; ///< destroyed: gets no more callbacks but OnDisabled and OnDestroyed
    std::vector<std::shared_ptr<RunningRoutine>> routines;
    std::vector<EventLink> links;

    BOOST_DESCRIBE_CLASS(Component, (), (), (), (enabled))
};

} // namespace engine
