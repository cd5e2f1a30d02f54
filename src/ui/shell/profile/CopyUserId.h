#pragma once

#include "engine/scene/Component.h"
#include "widgets/InputListener.h"

namespace ui::shell {

/// Held for long enough, its object copies the account's number, for letters to the support.
class CopyUserId : public engine::Component, public widgets::InputListener {
public:
    static constexpr double TIME_TO_COPY_USER_ID = 2, COPY_USER_ID_TIMER_DELAY = 0.5; ///< seconds

    void OnPress(bool isDown) override;

private:
    engine::Routine WaitWhilePressed();

    bool isPressed = false;
    engine::RoutineHandle wait;

    BOOST_DESCRIBE_CLASS(CopyUserId, (Component), (), (), ())
};

} // namespace ui::shell
