#pragma once

#include "widgets/Area.h"

namespace widgets {

/// Groups the widgets below it, so that they are all drawn before or after another panel's. Can clip them to its
/// rectangle.
class Panel : public Area {
public:
    int depth = 0; ///< drawing order among panels inside the same one; equal depths follow the scene's order
    float alpha = 1;
    bool clips = false; ///< shows only what is inside the rectangle, which is as large as the object
    glm::vec2 clipCenter{0};
    glm::vec2 clipOffset{0}; ///< scrolling moves the object in one direction and this offset in the other
    /// Takes the touches inside the clip area that no widget takes. If neither this panel nor one around it clips, it
    /// takes none, because its widgets could be anywhere on the screen.
    bool collider = false;

    engine::Rect LocalRect() override;

protected:
    void Place(std::optional<Span> across, std::optional<Span> upright) override;

    BOOST_DESCRIBE_CLASS(Panel, (Area), (depth, alpha, clips, clipCenter, clipOffset, collider), (), ())
};

} // namespace widgets
