#pragma once

#include "widgets/Area.h"

namespace game_host {

/// Keeps the widget or panel on its object inside the screen's safe area, which excludes the notch and the rounded
/// corners. The members setLeft to setDown select the sides on which this applies. The parent must fill the screen. A
/// widget must have anchors, and must not have a fixed aspect ratio. A panel must have anchors and clipping. For other
/// widgets and panels, logs a message and changes nothing.
class SafeAreaCanvas : public engine::Component {
public:
    bool setLeft = true, setRight = true, setTop = false, setDown = false;
    float manualOffset = 0; ///< additional margin, as a fraction of the screen's width and height

    void OnStarted() override;

private:
    void Setup();
    std::string MissingFor(widgets::Area& area) const;

    BOOST_DESCRIBE_CLASS(SafeAreaCanvas, (Component), (setLeft, setRight, setTop, setDown, manualOffset), (), ())
};

} // namespace game_host
