#pragma once

#include "widgets/Area.h"

namespace widgets {

/// Groups the widgets on its object and below, so that another panel is drawn either before or after all of them. Can
/// clip them to its rectangle.
class Panel : public Area {
public:
    int depth = 0; ///< drawing order among the panels of the same parent panel; equal depths follow the scene's order
    float alpha = 1;
    bool clips = false; ///< clips the panel's content to its rectangle, which has the object's size
    glm::vec2 clipCenter{0};
    glm::vec2 clipOffset{0}; ///< keeps the clip rectangle in place while scrolling moves the object
    /// Takes the touches inside the clip area that no widget takes. If neither this panel nor one around it clips, it
    /// takes none, because its widgets could be anywhere on the screen.
    bool collider = false;

    engine::Rect LocalRect() override;

protected:
    void Place(std::optional<Span> across, std::optional<Span> upright) override;

    BOOST_DESCRIBE_CLASS(Panel, (Area), (depth, alpha, clips, clipCenter, clipOffset, collider), (), ())
};

} // namespace widgets
