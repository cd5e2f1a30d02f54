#pragma once

#include "engine/core/Maths.h"
#include "widgets/Keys.h"

#include <string>

namespace widgets {

/// Interface for components that receive input from the touchable widget on their object.
class InputListener {
public:
    virtual ~InputListener() = default;

    /// Called when a finger touches this object or one below it. Return true if the touch only stops a movement, so
    /// that it isn't a press.
    virtual bool OnTouch() { return false; }
    virtual void OnPress(bool) {} ///< true when a finger presses the object, false when the press ends
    virtual void OnClick() {} ///< called when the finger lifts over the object, without having dragged it
    /// Return true to receive only one OnClick() for a double tap, because a second one would undo the first.
    virtual bool CountsDoubleTapOnce() const { return false; }
    virtual void OnHover(bool) {}
    virtual void OnSelect(bool) {} ///< true when the object starts to receive keys and text, false when it stops

    /// Return true to receive a drag in this direction. The drag goes to the first object that wants it, starting at
    /// the touched one and going up through its parents.
    virtual bool WantsDrag(glm::vec2) const { return false; }
    virtual void OnDragStart() {}
    virtual void OnDrag(glm::vec3, glm::vec3) {} ///< from and to, in world space
    virtual void OnDragEnd() {}
    virtual bool OnScroll(float) { return false; } ///< mouse wheel notches; return false to pass it to the parent

    virtual bool OnKey(Key, bool) { return false; } ///< key and whether Shift is held; return false if unused
    virtual void OnText(const std::string&) {}
};

} // namespace widgets
