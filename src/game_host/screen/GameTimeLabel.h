#pragma once

#include "game_host/core/GameComponent.h"
#include "widgets/Label.h"

namespace game_host {

/// Shows the game time in the label on its object. The localised text "value_game_time_format" can change the format.
class GameTimeLabel : public GameComponent {
public:
    void OnGameEntered() override;
    void OnGameTick(float) override;

    /// Returns the time as text. In `format`, {0} to {3} stand for hours, minutes, seconds and milliseconds.
    static std::string TimeText(const std::string& format, double seconds);

private:
    std::string format = "{0:D2}:{1:D2}:{2:D2}";

    BOOST_DESCRIBE_CLASS(GameTimeLabel, (GameComponent), (), (), ())
};

} // namespace game_host
