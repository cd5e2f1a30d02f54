#pragma once

#include "engine/render/RenderRegistry.h"

#include <string>
#include <string_view>
#include <vector>

namespace engine {

enum class AnimatedValue {
    PositionX,
    PositionY,
    PositionZ,
    RotationX,
    RotationY,
    RotationZ,
    ScaleX,
    ScaleY,
    ScaleZ,
    Scale
};
BOOST_DESCRIBE_ENUM(AnimatedValue, PositionX, PositionY, PositionZ, RotationX, RotationY, RotationZ, ScaleX, ScaleY,
                    ScaleZ, Scale)

/// Animates one value of an object's position, rotation (in degrees) or scale. Position and rotation values are added
/// to the object's rest pose, and scale values are multiplied by it.
struct AnimationTrack {
    std::string part; ///< path of the animated object, relative to the animator's object
    AnimatedValue value = AnimatedValue::PositionX;
    Curve keys; ///< keyframes of the value; their times are in seconds
};
BOOST_DESCRIBE_STRUCT(AnimationTrack, (), (part, value, keys))

struct AnimationEvent {
    float time = 0;
    std::string call; ///< method to call on a component of the animator's object: "Method" or "Type.Method"
};
BOOST_DESCRIBE_STRUCT(AnimationEvent, (), (time, call))

/// A state of an animator: one animation, and the state that follows it.
struct AnimationState {
    std::string name;
    float length = 1; ///< seconds
    bool loop = false;
    /// Name of the next state. If it is empty, the animation repeats (`loop` is true) or keeps its last pose (`loop` is
    /// false).
    std::string next;
    std::vector<AnimationTrack> track;
    std::vector<AnimationEvent> event;
};
BOOST_DESCRIBE_STRUCT(AnimationState, (), (name, length, loop, next, track, event))

/// A transition between two states. It happens as soon as `trigger` is set and `parameter` equals `value`. If `trigger`
/// or `parameter` is empty, its condition is ignored.
struct AnimationTransition {
    std::string from; ///< if empty, the transition applies to all states except `to`
    std::string to;
    std::string trigger;
    std::string parameter;
    bool value = true;
};
BOOST_DESCRIBE_STRUCT(AnimationTransition, (), (from, to, trigger, parameter, value))

/// Animates the parts of a model with a state machine.
///
///     <Animator>
///       <state name="Idle" loop="true" length="2"><track part="arm" value="RotationZ" keys="0 0, 1 10, 2 0"/></state>
///       <state name="Attack" length="0.8" next="Idle"><event time="0.4" call="InstantiateCast"/></state>
///       <transition from="Idle" to="Attack" trigger="attack"/>
///     </Animator>
///
/// Enabling the object restarts the animator in its first state.
class Animator : public Component, public Animated {
public:
    std::vector<AnimationState> state;
    std::vector<AnimationTransition> transition;
    float speed = 1;
    float fade = 0.1f; ///< seconds of blending from one state's pose to the next
    Event<std::string> onStateExit; ///< passes the name of the state that ends

    /// Enters a state at once. Does nothing if it is already the current state.
    void Play(std::string stateName);
    const std::string& CurrentState() const;

    void SetTrigger(std::string name); ///< stays set until a transition uses it
    void SetBool(std::string_view name, bool value);
    bool GetBool(std::string_view name) const;

    void Animate(float seconds) override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    /// Less than 0, so that the first step raises the events at time 0.
    static constexpr float timeBeforeStart = -1e-5f;

    struct Pose {
        glm::vec3 position{0};
        glm::vec3 rotation{0};
        glm::vec3 scale{1};
    };
    struct AnimatedObject {
        std::string path;
        Ref<Object> object;
        Pose rest; ///< pose without animation
        Pose offset; ///< animated pose, relative to `rest`
        Pose before; ///< value of `offset` when the current state was entered; blending starts from it
    };

    void CollectAnimatedObjects();
    /// Returns the index of the state with this name. If there is none, logs an error and returns the number of states.
    size_t Find(std::string_view stateName) const;
    void Enter(size_t index);
    void ApplyTransitions();
    void Advance(float seconds);
    void RaiseEvents(float from, float to);
    void Call(const std::string& method);
    void ApplyPose();

    std::vector<AnimatedObject> animatedObjects;
    /// For each state and each of its tracks: the index of the animated object in `animatedObjects`.
    std::vector<std::vector<size_t>> animatedObjectIndices;
    std::vector<std::string> triggers;
    std::vector<std::pair<std::string, bool>> parameters;
    size_t current = 0;
    unsigned stateVersion = 0; ///< for detecting that an event handler changed the state
    float time = timeBeforeStart;
    float elapsedFadeTime = 0;

    BOOST_DESCRIBE_CLASS(Animator, (Component), (state, transition, speed, fade, onStateExit, Play, SetTrigger), (), ())
};

} // namespace engine
