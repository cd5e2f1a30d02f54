#pragma once

#include "engine/core/Maths.h"
#include "widgets/Keys.h"

#include <string>

namespace widgets {

/// Interface for components that receive input from the touchable widget on their object.
class InputListener {
public:
    virtual ~InputListener() = default;

    /// Return false to ignore touches, hovering and the mouse wheel on this object and its descendants. Touches that
    /// have already begun can still drag, but don't click.
    virtual bool AcceptsInput() const { return true; }
    /// Called when a finger touches this object or one of its descendants. Return true if the touch shouldn't count as
    /// a press, for example because it only stops a movement such as scrolling.
    virtual bool OnTouch() { return false; }
    /// Called with true when a finger presses the object, and with false when the press ends.
    virtual void OnPress(bool) {}
    virtual void OnClick() {} ///< called when a press ends on the object without a drag
    /// Called after the second OnClick() if two clicks follow each other quickly at the same position.
    virtual void OnDoubleClick() {}
    /// Return true to receive only one OnClick() for a double tap, for example if a second one would undo the first.
    virtual bool CountsDoubleTapOnce() const { return false; }
    virtual void OnHover(bool) {}
    /// Called with true when the object gains keyboard focus, and with false when it loses it.
    virtual void OnSelect(bool) {}

    /// Return true to receive a drag in this direction. The touched object is asked first, then its parents.
    virtual bool WantsDrag(glm::vec2) const { return false; }
    virtual void OnDragStart() {}
    /// Called for each movement of a drag, with the previous and the new position in world space.
    virtual void OnDrag(glm::vec3, glm::vec3) {}
    virtual void OnDragEnd() {}
    /// Called with the number of notches that the mouse wheel has moved. Return false to pass the event to the parent.
    virtual bool OnScroll(float) { return false; }

    /// Called when a key is pressed. The second argument is true if Shift is held. Return false if the object doesn't
    /// use the key.
    virtual bool OnKey(Key, bool) { return false; }
    virtual void OnText(const std::string&) {}
};

} // namespace widgets
