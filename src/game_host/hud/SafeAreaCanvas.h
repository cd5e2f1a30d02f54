#pragma once

#include "widgets/Area.h"

namespace game_host {

/// Keeps this object's widget or panel inside the screen's safe area, which excludes the notch and the rounded corners.
/// Requirements:
/// - The object's parent fills the screen.
/// - The widget or panel is anchored horizontally and vertically.
/// - A widget has no fixed aspect ratio.
/// - A panel clips its content.
class SafeAreaCanvas : public engine::Component {
public:
    /// The sides on which the widget or panel is kept inside the safe area.
    bool setLeft = true, setRight = true, setTop = false, setDown = false;
    float manualOffset = 0; ///< additional margin, as a fraction of the screen's width and height

    void OnStarted() override;

private:
    void Setup();
    std::string MissingRequirement(widgets::Area& area) const;

    BOOST_DESCRIBE_CLASS(SafeAreaCanvas, (Component), (setLeft, setRight, setTop, setDown, manualOffset), (), ())
};

} // namespace game_host
