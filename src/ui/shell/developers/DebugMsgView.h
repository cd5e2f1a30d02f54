#pragma once

#include "engine/scene/Object.h"
#include "widgets/Label.h"

#include <deque>

namespace ui::shell {

/// Shows debug messages in an overlay. Shrinks long texts until they fit, and is hidden until the first message.
class DebugMsgView : public engine::Component {
public:
    engine::Ref<widgets::Label> msgLabel;
    bool useMsgBuffer = false; ///< if true, also shows earlier messages
    int msgBufLen = 5; ///< the view shows at most `msgBufLen - 1` messages

    void ShowLogMsg(const std::string& msg);
    void Hide();

private:
    std::deque<std::string> history;

    BOOST_DESCRIBE_CLASS(DebugMsgView, (Component), (msgLabel, useMsgBuffer, msgBufLen, ShowLogMsg, Hide), (), ())
};

} // namespace ui::shell
