#pragma once

#include "widgets/Label.h"

#include <map>

namespace game_host {

/// Hides the message about a low battery after some seconds, because it would cover a part of the game for the rest of
/// the session. The battery's icon stays. Belongs on the image behind the message.
class WarningMessage : public engine::Component {
public:
    engine::Ref<widgets::Label> words;

    void OnLateFrame(float seconds) override;

private:
    /// Seconds for which each message about the battery has been visible, by text key. Each message has its own time.
    /// Otherwise, a charge that varies around the critical limit would show the messages again and again.
    std::map<std::string, float> batteryMessageTimes;

    BOOST_DESCRIBE_CLASS(WarningMessage, (Component), (words), (), ())
};

} // namespace game_host
