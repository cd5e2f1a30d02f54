#pragma once

#include "framework/screens/GameMode.h"

namespace ui::shell {

/// The game mode of the main scene, which uses portrait orientation.
class BiofeedbackGameMode : public framework::GameMode {
    BOOST_DESCRIBE_CLASS(BiofeedbackGameMode, (GameMode), (), (), ())
};

} // namespace ui::shell
