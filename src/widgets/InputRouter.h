#pragma once

#include "engine/core/Event.h"
#include "engine/core/TouchPhase.h"
#include "engine/scene/Object.h"
#include "widgets/InputListener.h"

#include <functional>
#include <map>

namespace widgets {

/// Passes touches, keys and text to the widgets. Positions are in display pixels, from the lower left.
class InputRouter {
public:
    static InputRouter& Get();

    void Touch(int id, engine::TouchPhase phase, glm::vec2 position);
    void Hover(glm::vec2 position); ///< call when the pointer moves without a press
    void Scroll(glm::vec2 position, float notches); ///< notches of the mouse wheel; up is positive
    /// Passes the key to the selected object. If the object doesn't use it, the back key calls the back handler that
    /// was added last, and Enter clicks the button that has `clicksOnEnter`. Returns true if the key was used.
    bool PressKey(Key key, bool shift = false);
    void Text(const std::string& typed);

    static engine::Object* ObjectAt(glm::vec2 position); ///< returns the object that a tap here would hit, or null
    bool IsSecondTap(glm::vec2 position) const; ///< true if a tap here would complete a double tap

    /// Touches that have already begun can still end.
    bool ignorePointerInput = false;

    void Select(engine::Object* object); ///< sends keys and text to this object from now on; null deselects
    engine::Object* Selected() const { return selected; }
    glm::vec3 LastWorldPosition() const { return lastWorldPosition; } ///< position of the last touch

    /// Adds a handler for the back key, and deselects the current text field. Call this when a dialog or list opens
    /// over the screen. Pressing the back key calls and removes only the handler that was added last.
    void PushBackHandler(engine::Callback<> close);
    /// Removes the handler. Not needed if the handler's owner is destroyed.
    void RemoveBackHandler(const engine::Callback<>& close) { std::erase(backHandlers, close); }

    // Clipboard functions; null until the application sets them.

    std::function<void(const std::string&)> setClipboardText;
    std::function<std::string()> getClipboardText;

    void Reset(); ///< clears presses, selection, hovering and back key handlers

private:
    struct Press {
        engine::Ref<engine::Object> object;
        engine::Ref<engine::Object> dragTarget; ///< the object whose listeners receive the drag
        glm::vec3 start{0}, last{0};
        bool isDrag = false;
        bool isSecondTap = false; ///< true if this is the second tap of a double tap
        bool isPressed = false; ///< true between OnPress(true) and OnPress(false)
    };

    /// The last tap, for recognising double taps. `object` is null if the tap has destroyed it.
    struct LastTap {
        engine::Ref<engine::Object> object;
        glm::vec3 position{0};
        double time = -1; ///< value of Clock::Time() at the end of the tap; -1 before the first tap
    };

    void Begin(Press& press, glm::vec3 position);
    bool IsSecondTap(const engine::Object* object, glm::vec3 position) const;
    void Move(Press& press, glm::vec3 position);
    void End(Press& press, glm::vec3 position, bool cancelled);
    static void Release(Press& press);
    bool ClickMainButton();
    void SetHovered(engine::Object* object);

    std::map<int, Press> presses;
    std::vector<engine::Callback<>> backHandlers; ///< only the last one is called
    LastTap lastTap;
    double lastEnterClick = -1; ///< value of Clock::Time() when Enter last clicked a button; -1 before the first time
    engine::Ref<engine::Object> selected, hovered;
    glm::vec3 lastWorldPosition{0};
};

} // namespace widgets
