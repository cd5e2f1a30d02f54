#pragma once

#include "games/space/models/ModelSpaceship.h"
#include "widgets/Label.h"
#include "widgets/ProgressBar.h"

namespace games::space {

/// Shows the health, lives and points of a player's ship.
class UIPlayerView : public engine::Component {
public:
    engine::Ref<widgets::ProgressBar> progressPoints; ///< remaining health of the current life
    engine::Ref<widgets::Image> progressPointsFill, progressPointsBack;
    engine::Ref<widgets::Label> textScore, textLives;
    engine::Ref<widgets::Label> additionalScore; ///< shows the best score of all sessions, and this session's points

    void Init(ModelSpaceship& ship, engine::Color color); ///< also makes this view visible
    void Deinit();

private:
    using Change = framework::GenericEventArg<int>;

    void OnPointsChanged(const void*, const Change&);
    void OnScoreChanged(const void*, const Change&);
    void OnLivesChanged(const void*, const Change&);
    void OnBestOrTotalScoreChanged(const void*, const Change&);
    void ShowScore();
    void ShowBestAndTotalScore();
    void SetColor(engine::Color color);

    engine::Ref<ModelSpaceship> model;

    BOOST_DESCRIBE_CLASS(UIPlayerView, (Component),
                         (progressPoints, progressPointsFill, progressPointsBack, textScore, textLives,
                          additionalScore),
                         (), ())
};

} // namespace games::space
