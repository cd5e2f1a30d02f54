#pragma once

#include "engine/render/Stage.h"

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

/// Moves one value of one part, starting from the place that the part has by itself: positions and degrees are added
/// to it, scales multiply it.
struct AnimationTrack {
    std::string part; ///< the object below the animator's, by its path
    AnimatedValue value = AnimatedValue::PositionX;
    Curve keys; ///< over seconds
};
BOOST_DESCRIBE_STRUCT(AnimationTrack, (), (part, value, keys))

struct AnimationEvent {
    float time = 0;
    std::string call; ///< "Method" or "Type.Method" of a component on the animator's object
};
BOOST_DESCRIBE_STRUCT(AnimationEvent, (), (time, call))

/// One movement, and what comes after it.
struct AnimationState {
    std::string name;
    float length = 1; ///< seconds
    bool loop = false;
    std::string next; ///< follows at the end; none stays in the last pose
    std::vector<AnimationTrack> track;
    std::vector<AnimationEvent> event;
};
BOOST_DESCRIBE_STRUCT(AnimationState, (), (name, length, loop, next, track, event))

/// A way from one state to another, taken as soon as its trigger is set or its parameter has the value.
struct AnimationTransition {
    std::string from; ///< none: any other state
    std::string to;
    std::string trigger;
    std::string parameter;
    bool value = true;
};
BOOST_DESCRIBE_STRUCT(AnimationTransition, (), (from, to, trigger, parameter, value))

/// Moves the parts of a model by states.
///
///     <Animator>
///       <state name="Idle" loop="true" length="2"><track part="arm" value="RotationZ" keys="0 0, 1 10, 2 0"/></state>
///       <state name="Attack" length="0.8" next="Idle"><event time="0.4" call="InstantiateCast"/></state>
///       <transition from="Idle" to="Attack" trigger="attack"/>
///     </Animator>
///
/// It starts in the first state, again each time its object is switched on.
class Animator : public Component, public Animated {
public:
    std::vector<AnimationState> state;
    std::vector<AnimationTransition> transition;
    float speed = 1;
    float fade = 0.1f; ///< seconds from one state's pose to the next one's
    Event<std::string> onStateExit; ///< the state that is left

    /// Goes to a state at once; playing the current one again changes nothing.
    void Play(std::string stateName);
    const std::string& CurrentState() const;

    void SetTrigger(std::string name); ///< stays set until a transition takes it
    void SetBool(std::string_view name, bool value);
    bool GetBool(std::string_view name) const;

    void Animate(float seconds) override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    static constexpr float BeforeStart = -1e-5f; ///< so that an event at 0 comes with the first step

    struct Pose {
        glm::vec3 position{0};
        glm::vec3 rotation{0};
        glm::vec3 scale{1};
    };
    struct Part {
        std::string path;
        Ref<Object> object;
        Pose rest; ///< where it stands by itself
        Pose offset; ///< of the current state
        Pose before; ///< of the state before, while it fades
    };

    void FindParts();
    size_t Find(std::string_view stateName) const; ///< the number of states when there is none
    void Enter(size_t index);
    void FollowTransitions();
    void Advance(float seconds);
    void RaiseEvents(float from, float to);
    void Call(const std::string& method);
    void ApplyPose();

    std::vector<Part> parts;
    std::vector<std::vector<size_t>> trackParts; ///< for each state, the part of each track
    std::vector<std::string> triggers;
    std::vector<std::pair<std::string, bool>> parameters;
    size_t current = 0;
    unsigned entries = 0; ///< grows with each state that is entered
    float time = BeforeStart;
    float faded = 0;

    BOOST_DESCRIBE_CLASS(Animator, (Component), (state, transition, speed, fade, onStateExit, Play, SetTrigger), (), ())
};

} // namespace engine
