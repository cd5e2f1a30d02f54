#pragma once

#include "game_host/core/GameComponent.h"
#include "widgets/Label.h"

namespace game_host {

enum class ScoreKind { Points, MaxPoints, Height, MaxHeight, Lives };
BOOST_DESCRIBE_ENUM(ScoreKind, Points, MaxPoints, Height, MaxHeight, Lives)

/// Shows the player's points, height, lives or best results in the Label of the same object. If the object also has a
/// UIPlayTweenBase, plays its animation when the number increases.
///
///     <Label fontSize="60"/><ScoreLabel kind="Points"/>
///     <ScaleUIPlayTween to="1.3 1.3" setActiveOnPlayStop="false"/>
class ScoreLabel : public GameComponent {
public:
    ScoreKind kind = ScoreKind::Points;
    std::string format = "{0:0}";

    void OnGameEntered() override;

private:
    void Show();
    float Read() const;

    float shown = 0;

    BOOST_DESCRIBE_CLASS(ScoreLabel, (GameComponent), (kind, format), (), ())
};

} // namespace game_host
