#pragma once

#include "widgets/Area.h"

namespace game_host {

/// Keeps the widget or panel on its object inside the safe area of the screen, away from notch and rounded corners, on
/// the selected sides. The parent must fill the screen. A widget needs anchors and no fixed aspect ratio, a panel needs
/// anchors and clipping. Otherwise nothing changes, and the log says why.
class SafeAreaCanvas : public engine::Component {
public:
    bool setLeft = true, setRight = true, setTop = false, setDown = false;
    float manualOffset = 0; ///< additional margin, as a fraction of the screen

    void OnStarted() override;

private:
    void Setup();
    std::string MissingFor(widgets::Area& area) const;

    BOOST_DESCRIBE_CLASS(SafeAreaCanvas, (Component), (setLeft, setRight, setTop, setDown, manualOffset), (), ())
};

} // namespace game_host
