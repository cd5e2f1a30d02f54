#pragma once

#include "widgets/Label.h"

namespace game_host {

/// Hides the message about a low battery after some seconds, because it would cover a part of the game for the rest of
/// the session. The battery's icon stays. Belongs on the image behind the message.
class WarningMessage : public engine::Component {
public:
    engine::Ref<widgets::Label> words;

    void OnLateFrame(float seconds) override;

private:
    std::string batteryKey; ///< text key of the latest message about the battery
    float batteryMessageTime = 0; ///< seconds for which that message has been visible

    BOOST_DESCRIBE_CLASS(WarningMessage, (Component), (words), (), ())
};

} // namespace game_host
