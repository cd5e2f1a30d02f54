#include "game_host/hud/PlayerValueLabel.h"

#include "engine/core/Format.h"
#include "game_host/hud/UIPlayTweenBase.h"

#include <utility>

namespace game_host {

void PlayerValueLabel::OnGameEntered() {
    Player().OnChanged.Add({this, &PlayerValueLabel::Show});
    Player().OnLivesChanged.Add({this, &PlayerValueLabel::Show});
    Show();
}

float PlayerValueLabel::Read() const {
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

void PlayerValueLabel::Show() {
    const float before = std::exchange(shown, Read());
    if (auto* label = Get<widgets::Label>())
        label->text = engine::Format(format, shown);
    if (auto* tween = Get<UIPlayTweenBase>(); tween && shown > before)
        tween->Play();
}

} // namespace game_host
