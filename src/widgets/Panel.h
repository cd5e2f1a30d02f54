#pragma once

#include "widgets/Area.h"

namespace widgets {

/// Draws the widgets below it together, in front of or behind other panels, and may cut them off at its rectangle.
class Panel : public Area {
public:
    int depth = 0; ///< among the panels in the same one; equal ones are drawn in the scene's order
    float alpha = 1;
    bool clips = false; ///< shows only what lies inside the rectangle: the object's size around the centre
    glm::vec2 clipCenter{0};
    glm::vec2 clipOffset{0}; ///< scrolling moves the object one way and this the other
    bool collider = false; ///< takes touches wherever no widget does

    engine::Rect LocalRect() override;

protected:
    void Place(std::optional<Span> across, std::optional<Span> upright) override;

    BOOST_DESCRIBE_CLASS(Panel, (Area), (depth, alpha, clips, clipCenter, clipOffset, collider), (), ())
};

} // namespace widgets
