#pragma once

#include "widgets/Area.h"

namespace widgets {

/// Groups the widgets that follow it on its object, and those on the object's descendants. Widgets outside the group
/// are drawn before or after the whole group, never in between. The panel can also clip the group to its rectangle.
class Panel : public Area {
public:
    /// Panels with the same parent panel are drawn in ascending order of depth. Panels of equal depth are drawn in the
    /// order of their objects in the scene.
    int depth = 0;
    float alpha = 1;
    bool clips = false; ///< if true, the panel's content is clipped to a rectangle of the object's size
    glm::vec2 clipCenter{0};
    glm::vec2 clipOffset{0}; ///< keeps the clip rectangle in place while scrolling moves the object
    /// If true, the panel receives touches in the clip rectangle that its widgets don't receive. Has no effect unless
    /// `clips` is true for this panel or for a parent panel.
    bool collider = false;

    engine::Rect LocalRect() override;

protected:
    void Place(std::optional<EdgePositions> horizontal, std::optional<EdgePositions> vertical) override;

    BOOST_DESCRIBE_CLASS(Panel, (Area), (depth, alpha, clips, clipCenter, clipOffset, collider), (), ())
};

} // namespace widgets
