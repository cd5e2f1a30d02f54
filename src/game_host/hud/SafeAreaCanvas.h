#pragma once

#include "widgets/Area.h"

namespace game_host {

/// Keeps the widget or panel on its object clear of the notch and the screen's round corners, on the sides that are
/// asked for. Its parent fills the screen. A widget must be anchored and have no fixed aspect, a panel be anchored and
/// clip: else nothing happens, and the log says so.
class SafeAreaCanvas : public engine::Component {
public:
    bool setLeft = true, setRight = true, setTop = false, setDown = false;
    float manualOffset = 0; ///< part of the screen that is left free beside that

    void OnStarted() override;

private:
    void Setup();
    std::string MissingFor(widgets::Area& area) const;

    BOOST_DESCRIBE_CLASS(SafeAreaCanvas, (Component), (setLeft, setRight, setTop, setDown, manualOffset), (), ())
};

} // namespace game_host
