#pragma once

#include "engine/core/Event.h"
#include "engine/core/TouchPhase.h"

#include <boost/describe.hpp>
#include <glm/vec2.hpp>

#include <deque>
#include <string>
#include <variant>
#include <vector>

namespace engine {

struct Touch {
    int id = 0; ///< 0 for the mouse and the first finger
    glm::vec2 position{0}; ///< in pixels of the simulated phone's screen, from the bottom left
    TouchPhase phase = TouchPhase::Began;
};

enum class Key {
    Back,
    Enter,
    Tab,
    Backspace,
    Delete,
    Left,
    Right,
    Up,
    Down,
    Home,
    End,
    Shift,
    Control,
    A,
    C,
    D,
    V,
    X,
    JoystickButton0,
    JoystickButton1
};
BOOST_DESCRIBE_ENUM(Key, Back, Enter, Tab, Backspace, Delete, Left, Right, Up, Down, Home, End, Shift, Control, A, C, D,
                    V, X, JoystickButton0, JoystickButton1)

/// Touches, keys and typed text in the current frame. Main thread only.
class Input {
public:
    static Input& Get();

    /// Returns the touches on the screen, and those that ended in this frame.
    const std::vector<Touch>& Touches() const { return touches; }

    bool IsDown(Key key) const { return StateOf(key).down; }
    bool WentDown(Key key) const { return StateOf(key).wentDown; }
    bool WentUp(Key key) const { return StateOf(key).wentUp; }
    /// Returns true if the key was pressed in this frame, or repeats because it is held.
    bool Typed(Key key) const { return StateOf(key).typed; }

    /// Marks the key as handled, so that Typed() and WentDown() return false for the rest of the frame.
    void Consume(Key key);

    const std::string& Text() const { return text; } ///< text typed in this frame, as UTF-8
    /// Returns how many notches the mouse wheel was turned in this frame: x to the right, y upwards.
    glm::vec2 Scroll() const { return scroll; }
    /// Returns the mouse's position in pixels of the simulated phone's screen, even if no button is pressed.
    glm::vec2 PointerPosition() const { return pointerPosition; }
    /// Returns true if the mouse has moved since the last touch, with no button pressed.
    bool IsMouseHovering() const { return isMouseHovering; }

    /// Raised when this frame's input is complete, before anything else in the frame runs.
    Event<> onFrameInputReady;

    // The following functions add input for the next frame. If a touch begins and ends before that frame, its end is
    // delayed by one frame, so that the touch isn't missed.

    void Press(int touch, glm::vec2 position);
    void Move(int touch, glm::vec2 position); ///< without a previous Press(), moves only the mouse pointer
    void Release(int touch, glm::vec2 position);
    void Cancel(int touch);
    void SetKey(Key key, bool down);
    void Type(std::string typed);
    void TurnWheel(glm::vec2 notches);
    void ReleaseAll(); ///< cancels all touches and releases all keys; called when the application is paused

    void BeginFrame(); ///< applies the pending events, then raises onFrameInputReady; called by the frame loop
    void Reset(); ///< clears all touches, keys and pending events

private:
    static constexpr size_t keyCount = size_t(Key::JoystickButton1) + 1;
    struct KeyState {
        bool down = false, wentDown = false, wentUp = false, typed = false;
    };
    struct KeyChange {
        Key key;
        bool down;
    };
    struct Typing {
        std::string text;
    };
    struct Wheel {
        glm::vec2 notches;
    };
    using InputEvent = std::variant<Touch, KeyChange, Typing, Wheel>;

    const KeyState& StateOf(Key key) const { return keys[size_t(key)]; }
    bool TryApply(const InputEvent& event);
    bool TryApplyTouch(const Touch& change);

    std::deque<InputEvent> pendingEvents;
    std::vector<Touch> touches;
    KeyState keys[keyCount];
    std::string text;
    glm::vec2 scroll{0};
    glm::vec2 pointerPosition{0};
    bool isMouseHovering = false;
};

} // namespace engine
