#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Object.h"
#include "widgets/InputListener.h"

#include <functional>
#include <map>

namespace widgets {

enum class TouchPhase { Began, Moved, Stationary, Ended, Cancelled };

/// Passes touches, keys and text to the widgets. The owner of the real input reports it here. Positions are display
/// pixels from the lower left.
class InputRouter {
public:
    static InputRouter& Get();

    void Touch(int id, TouchPhase phase, glm::vec2 position);
    void Hover(glm::vec2 position); ///< the pointer moves without a press
    void Scroll(glm::vec2 position, float notches); ///< notches of the mouse wheel; up is positive
    /// Returns true if the key was used. The back key goes to the selected field, otherwise to the last
    /// PushBackHandler() handler.
    bool KeyDown(Key key, bool shift = false);
    void Text(const std::string& typed);

    static engine::Object* ObjectAt(glm::vec2 position); ///< the object that a touch there would hit, or null
    bool IsSecondTap(glm::vec2 position) const; ///< a touch there would now count as the second of a double tap

    bool ignoreAllEvents = false; ///< ignores new touches and the mouse wheel; presses that have begun still end

    void Select(engine::Object* object); ///< sends keys and text to the object, or to none if null
    engine::Object* Selected() const { return selected; }
    glm::vec3 LastWorldPosition() const { return lastWorldPosition; } ///< of the last touch

    /// Call when something opens on top of the screen. The back key then calls `close`, and the text field below is
    /// deselected. The handler that was added last is called first.
    void PushBackHandler(engine::Callback<> close);
    /// Removes the handler. Only needed if its owner isn't destroyed.
    void RemoveBackHandler(const engine::Callback<>& close) { std::erase(onBack, close); }

    // The system's clipboard.

    std::function<void(const std::string&)> copyText;
    std::function<std::string()> pasteText;

    void Reset(); ///< clears presses, selection, hovering and back key handlers

private:
    struct Press {
        engine::Ref<engine::Object> object;
        engine::Ref<engine::Object> dragged; ///< the object whose listeners receive the drag
        glm::vec3 start{0}, last{0};
        bool isDrag = false;
        bool isSecondTap = false; ///< of a double tap
        bool isPressed = false; ///< OnPress(true) was called, and OnPress(false) not yet
    };

    /// The last tap, to recognise double taps. It may have closed the object.
    struct LastTap {
        engine::Ref<engine::Object> object;
        glm::vec3 place{0};
        double time = -1; ///< from Clock::Time(); -1 before the first tap
    };

    void Begin(Press& press, glm::vec3 place);
    bool IsSecondTap(const engine::Object* object, glm::vec3 place) const;
    void Move(Press& press, glm::vec3 place);
    void End(Press& press, glm::vec3 place, bool cancelled);
    static void Release(Press& press);
    void SetHovered(engine::Object* object);

    std::map<int, Press> presses;
    std::vector<engine::Callback<>> onBack; ///< handlers of the back key; the last one is called first
    LastTap lastTap;
    engine::Ref<engine::Object> selected, hovered;
    glm::vec3 lastWorldPosition{0};
};

} // namespace widgets
