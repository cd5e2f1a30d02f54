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

/// An event of a component that a scene file ties to a method.
struct EventLink {
    std::string event;
    Ref<Component> target;
    std::string method;
    std::optional<std::string> argument;
};

/// What an object does. Override the callbacks that are needed, publicly; a derived class's callback replaces its
/// base's, which it may call.
///
/// Order: OnCreated, OnEnabled, OnStarted (before the first frame), then each frame OnFixedStep as often as due,
/// OnFrame, OnLateFrame; at the end OnDisabled and OnDestroyed. An object that is inactive from the start gets the
/// first ones when it is first activated.
class Component : public Tracked {
public:
    virtual ~Component() = default;

    virtual void OnCreated() {}
    virtual void OnEnabled() {}
    virtual void OnStarted() {}
    virtual void OnFixedStep(float) {} ///< seconds
    virtual void OnFrame(float) {} ///< seconds since the one before
    virtual void OnLateFrame(float) {}
    virtual void OnDisabled() {}
    virtual void OnDestroyed() {}

    virtual void OnTriggerEnter(Collider&) {} ///< the other object's collider
    virtual void OnTriggerStay(Collider&) {} ///< each fixed step
    virtual void OnTriggerExit(Collider&) {}
    virtual void OnInvisible() {} ///< no camera sees the object's picture any more

    /// True for the screens' main display and a game's entry point: they start after everything else that is pending.
    virtual bool StartsLast() const { return false; }

    Object& GetObject() const { return *object; }
    Transform& GetTransform() const;
    const ComponentType& GetType() const { return *type; }

    /// Switching a component off stops its frame callbacks, not its routines.
    void SetEnabled(bool on);
    bool IsEnabled() const { return enabled; }
    bool IsActiveAndEnabled() const;

    RoutineHandle StartRoutine(Routine routine); ///< does nothing on an inactive object
    void StopAllRoutines();

    /// Takes this component alone off its object, at the end of the frame.
    void Destroy();

    /// This one as a T, if it is one: what dynamic_cast finds, but quickly.
    template <class T>
    T* As();

    /// Another component of the same object.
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
    bool leaving = false; ///< destroyed: only OnDisabled and OnDestroyed still come
    std::vector<std::shared_ptr<RunningRoutine>> routines;
    std::vector<EventLink> links;

    BOOST_DESCRIBE_CLASS(Component, (), (), (), (enabled))
};

} // namespace engine
