#pragma once

#include "ui/shell/profile/UIOnPressHandler.h"

namespace ui::shell {

/// Copies the user's id to the clipboard after a long press on this object or a child object. The pressed object must
/// have a UIOnPressHandler. The support team may ask users for the id.
class CopyUserId : public engine::Component {
public:
    static constexpr double TIME_TO_COPY_USER_ID = 2, ///< duration of the long press in seconds
        COPY_USER_ID_TIMER_DELAY = 0.5; ///< interval in seconds for checking whether the user is still pressing

    void OnCreated() override;

private:
    void OnCopyUserIDPress(UIOnPressHandler& sender);
    engine::Routine CopyAfterLongPress();

    engine::Ref<UIOnPressHandler> pressed;
    engine::RoutineHandle wait;

    BOOST_DESCRIBE_CLASS(CopyUserId, (Component), (), (), ())
};

} // namespace ui::shell
