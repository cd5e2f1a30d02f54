#pragma once

#include "engine/scene/Component.h"
#include "widgets/Image.h"

namespace framework::core {

/// Base of a game's screens.
class UIScreen : public engine::Component {};

/// Base of the views on a game's screens.
class UIView : public engine::Component {};

/// A UI layer on top of a game.
class GameOverlay : public engine::Component {
    engine::Ref<widgets::Image> background;

    BOOST_DESCRIBE_CLASS(GameOverlay, (engine::Component), (), (), (background))
};

} // namespace framework::core
