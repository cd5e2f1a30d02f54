#pragma once

#include "framework/screens/GameMode.h"

namespace ui::shell {

/// The mode of the application's own scene: the phone is held upright there.
class BiofeedbackGameMode : public framework::GameMode {
    BOOST_DESCRIBE_CLASS(BiofeedbackGameMode, (GameMode), (), (), ())
};

} // namespace ui::shell
