#pragma once

#include "engine/scene/Object.h"
#include "widgets/Label.h"

#include <deque>

namespace ui::shell {

/// A text for developers above the screen, as high as it needs to be. Visible from the first message on.
class DebugMsgView : public engine::Component {
public:
    engine::Ref<widgets::Label> msgLabel;
    bool useMsgBuffer = false; ///< also shows earlier messages
    int msgBufLen = 5; ///< one more than the number of messages shown

    void ShowLogMsg(const std::string& msg);
    void Hide();

private:
    std::deque<std::string> history;

    BOOST_DESCRIBE_CLASS(DebugMsgView, (Component), (msgLabel, useMsgBuffer, msgBufLen, ShowLogMsg, Hide), (), ())
};

} // namespace ui::shell
