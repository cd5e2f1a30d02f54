#pragma once

#include "engine/core/Format.h"
#include "widgets/Label.h"

namespace games::columns {

/// Shows the player's name.
class PlayerInfoView : public engine::Component {
public:
    engine::Ref<widgets::Label> playerName;
    std::string playerNameFormat = "Player: {0}";

    void SetName(const std::string& name) { playerName->text = engine::Format(playerNameFormat, name); }

private:
    BOOST_DESCRIBE_CLASS(PlayerInfoView, (Component), (playerName, playerNameFormat), (), ())
};

} // namespace games::columns
