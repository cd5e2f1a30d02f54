#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Object.h"
#include "widgets/InputListener.h"

#include <functional>
#include <map>

namespace widgets {

enum class TouchPhase { Began, Moved, Stationary, Ended, Cancelled };

/// Brings touches, keys and text to the widgets. Whoever owns the real input tells it here; places are pixels of the
/// display from its lower left.
class InputRouter {
public:
    static InputRouter& Get();

    void Touch(int id, TouchPhase phase, glm::vec2 position);
    void Hover(glm::vec2 position); ///< the pointer moves without a press
    void Scroll(glm::vec2 position, float notches); ///< of the wheel; up is positive
    /// True when a control has used it. The back key closes a selected field, or what has come up, nothing else.
    bool KeyDown(Key key, bool shift = false);
    void Text(const std::string& typed);

    static engine::Object* ObjectAt(glm::vec2 position); ///< what a finger would touch there, if anything
    bool IsSecondTap(glm::vec2 position) const; ///< of a double one: a touch there would be taken for it yet
    /// The click that is being told is the second of a double one: it must not undo what the first has switched.
    bool IsRepeated() const { return isRepeated; }

    bool ignoreAllEvents = false; ///< nothing can be touched; presses that have begun still end

    void Select(engine::Object* object); ///< keys and text go there; none takes them away
    engine::Object* Selected() const { return selected; }
    glm::vec3 LastWorldPosition() const { return lastWorldPosition; } ///< of the last touch
    bool HasMoved() const { return hasMoved; } ///< the last touch, however little, since it began

    /// This lies over everything else now: the back key closes it, and the field beneath hears no more keys. The last
    /// one that came up goes first.
    void CameUp(engine::Callback<> close);
    void WentAway(const engine::Callback<>& close) { std::erase(onBack, close); } ///< for one whose owner lives on

    // The system's clipboard.

    std::function<void(const std::string&)> copyText;
    std::function<std::string()> pasteText;

    void Reset(); ///< forgets all that is pressed, selected and hovered

private:
    struct Press {
        engine::Ref<engine::Object> object;
        engine::Ref<engine::Object> dragged; ///< whose listener takes the drag
        glm::vec3 start{0}, last{0};
        bool isDrag = false;
        bool isPressed = false; ///< as the object was told
    };

    /// What was tapped last, and made room for something else perhaps.
    struct LastTap {
        engine::Ref<engine::Object> object;
        glm::vec3 place{0};
        double time = -1; ///< of the clock's frames
    };

    void Begin(Press& press, glm::vec3 place);
    bool IsSecondTap(const engine::Object* object, glm::vec3 place) const;
    bool IsRepeat(const engine::Object* object) const;
    void Move(Press& press, glm::vec3 place);
    void End(Press& press, glm::vec3 place, bool cancelled);
    static void Release(Press& press);
    void SetHovered(engine::Object* object);

    std::map<int, Press> presses;
    std::vector<engine::Callback<>> onBack; ///< what has come up
    LastTap lastTap;
    engine::Ref<engine::Object> selected, hovered;
    glm::vec3 lastWorldPosition{0};
    bool hasMoved = false;
    bool isRepeated = false;
};

} // namespace widgets
