#include "game_host/hud/PlayerLabel.h"

#include "engine/core/Format.h"
#include "game_host/hud/UIPlayTween.h"

#include <utility>

namespace game_host {

void PlayerLabel::OnGameEntered() {
    Player().OnChanged.Add({this, &PlayerLabel::Show});
    Player().OnLivesChanged.Add({this, &PlayerLabel::Show});
    Show();
}

float PlayerLabel::Read() const {
    auto& player = Player();
    switch (value) {
    case PlayerValue::Points:
        return player.Points();
    case PlayerValue::MaxPoints:
        return player.MaxPoints();
    case PlayerValue::Height:
        return player.Height();
    case PlayerValue::MaxHeight:
        return player.MaxHeight();
    case PlayerValue::Lives:
        return float(player.Lives());
    }
    return 0;
}

void PlayerLabel::Show() {
    const float before = std::exchange(shown, Read());
    if (auto* label = Get<widgets::Label>())
        label->text = engine::Format(format, shown);
    if (auto* tween = Get<UIPlayTween>(); tween && shown > before)
        tween->Play();
}

} // namespace game_host
