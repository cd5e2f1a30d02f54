#include "game_host/hud/ScoreLabel.h"

#include "engine/core/Format.h"
#include "game_host/hud/UIPlayTweenBase.h"

#include <utility>

namespace game_host {

void ScoreLabel::OnGameEntered() {
    Player().OnChanged.Add({this, &ScoreLabel::Show});
    Player().OnLivesChanged.Add({this, &ScoreLabel::Show});
    Show();
}

float ScoreLabel::Read() const {
    auto& player = Player();
    switch (kind) {
    case ScoreKind::Points:
        return player.Points();
    case ScoreKind::MaxPoints:
        return player.MaxPoints();
    case ScoreKind::Height:
        return player.Height();
    case ScoreKind::MaxHeight:
        return player.MaxHeight();
    case ScoreKind::Lives:
        return float(player.Lives());
    }
    return 0;
}

void ScoreLabel::Show() {
    const float before = std::exchange(shown, Read());
    if (auto* label = Get<widgets::Label>())
        label->text = engine::Format(format, shown);
    if (auto* tween = Get<UIPlayTweenBase>(); tween && shown > before)
        tween->Play();
}

} // namespace game_host
