#pragma once

#include "ui/shell/profile/UIOnPressHandler.h"

namespace ui::shell {

/// What takes presses below its object copies the account's number when it is held for long enough, for letters to the
/// support.
class CopyUserId : public engine::Component {
public:
    static constexpr double TIME_TO_COPY_USER_ID = 2, COPY_USER_ID_TIMER_DELAY = 0.5; ///< seconds

    void OnCreated() override;

private:
    void OnCopyUserIDPress(UIOnPressHandler& sender);
    engine::Routine WaitWhilePressed();

    engine::Ref<UIOnPressHandler> pressed;
    engine::RoutineHandle wait;

    BOOST_DESCRIBE_CLASS(CopyUserId, (Component), (), (), ())
};

} // namespace ui::shell
