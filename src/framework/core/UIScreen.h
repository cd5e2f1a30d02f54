#pragma once

#include "engine/scene/Component.h"
#include "widgets/Image.h"

namespace framework::core {

// Base classes for the games' screens. Currently unused: the application's own screens derive from framework::UIScreen.

class UIScreen : public engine::Component {};
class UIView : public engine::Component {};

/// Holds the background image of an overlay that covers a game. Has no behaviour of its own.
class GameOverlay : public engine::Component {
    engine::Ref<widgets::Image> background;

    BOOST_DESCRIBE_CLASS(GameOverlay, (engine::Component), (), (), (background))
};

} // namespace framework::core
