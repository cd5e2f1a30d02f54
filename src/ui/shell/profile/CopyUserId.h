#pragma once

#include "ui/shell/profile/UIOnPressHandler.h"

namespace ui::shell {

/// Copies the user's id to the clipboard after a long press on any UIOnPressHandler below this object. The support team
/// may ask users for the id.
class CopyUserId : public engine::Component {
public:
    static constexpr double TIME_TO_COPY_USER_ID = 2, COPY_USER_ID_TIMER_DELAY = 0.5; ///< both in seconds

    void OnCreated() override;

private:
    void OnCopyUserIDPress(UIOnPressHandler& sender);
    engine::Routine WaitWhilePressed();

    engine::Ref<UIOnPressHandler> pressed;
    engine::RoutineHandle wait;

    BOOST_DESCRIBE_CLASS(CopyUserId, (Component), (), (), ())
};

} // namespace ui::shell
