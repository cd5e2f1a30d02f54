#pragma once

#include "engine/core/Maths.h"
#include "widgets/Keys.h"

#include <string>

namespace widgets {

/// Hears what happens to the touchable widget of its object: for components.
class InputListener {
public:
    virtual ~InputListener() = default;

    /// A finger comes down on this object or on one below. True when it only stops a movement: then it is no press.
    virtual bool OnTouch() { return false; }
    virtual void OnPress(bool) {} ///< true when a finger comes down on it, false when that finger leaves
    virtual void OnClick() {} ///< released over it, without having been dragged away
    virtual void OnHover(bool) {}
    virtual void OnSelect(bool) {} ///< keys and text go to it, until something else is touched

    /// A drag that begins on this object or one below goes to the first listener upwards that wants its direction.
    virtual bool WantsDrag(glm::vec2) const { return false; }
    virtual void OnDragStart() {}
    virtual void OnDrag(glm::vec3, glm::vec3) {} ///< from and to, in the world
    virtual void OnDragEnd() {}
    virtual bool OnScroll(float) { return false; } ///< notches of the wheel; false hands it on upwards

    virtual bool OnKey(Key, bool) { return false; } ///< with shift; false when it means nothing here
    virtual void OnText(const std::string&) {}
};

} // namespace widgets
