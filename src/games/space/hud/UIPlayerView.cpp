#include "games/space/hud/UIPlayerView.h"

#include "engine/core/Format.h"
#include "framework/texts/GetString.h"

namespace games::space {

using framework::GetString;

void UIPlayerView::Init(ModelSpaceship& ship, engine::Color color) {
    model = &ship;
    ship.PointsCurrent.OnValueChanged.Add({this, &UIPlayerView::OnPointsChanged});
    ship.Score.OnValueChanged.Add({this, &UIPlayerView::OnScoreChanged});
    ship.HpCurrent.OnValueChanged.Add({this, &UIPlayerView::OnLivesChanged});
    ship.BestScore.OnValueChanged.Add({this, &UIPlayerView::OnBestOrTotalScoreChanged});
    ship.GeneralScore.OnValueChanged.Add({this, &UIPlayerView::OnBestOrTotalScoreChanged});
    ShowScore();
    ShowBestAndTotalScore();
    SetColor(color);
    progressPoints->SetValue(1);
    GetObject().SetActive(true);
}

void UIPlayerView::Deinit() {
    if (!model)
        return;
    model->PointsCurrent.OnValueChanged.Remove({this, &UIPlayerView::OnPointsChanged});
    model->Score.OnValueChanged.Remove({this, &UIPlayerView::OnScoreChanged});
    model->HpCurrent.OnValueChanged.Remove({this, &UIPlayerView::OnLivesChanged});
    model->BestScore.OnValueChanged.Remove({this, &UIPlayerView::OnBestOrTotalScoreChanged});
    model->GeneralScore.OnValueChanged.Remove({this, &UIPlayerView::OnBestOrTotalScoreChanged});
    model = nullptr;
}

void UIPlayerView::SetColor(engine::Color color) {
    progressPointsFill->color = color;
    progressPointsBack->color = color * 0.5f;
    for (auto& label : {additionalScore, textLives, textScore})
        label->color = engine::Lerp(color, engine::Color(1), 0.65f); // light colours are readable on the night sky
}

void UIPlayerView::OnPointsChanged(const void*, const Change& points) {
    progressPoints->SetValue(float(points.Value) / float(model->PointsMax.Value()));
}

void UIPlayerView::OnScoreChanged(const void*, const Change&) {
    ShowScore();
}

void UIPlayerView::OnLivesChanged(const void*, const Change& lives) {
    textLives->text = "x" + std::to_string(lives.Value);
}

void UIPlayerView::OnBestOrTotalScoreChanged(const void*, const Change&) {
    ShowBestAndTotalScore();
}

void UIPlayerView::ShowScore() {
    textScore->SetText(
        [score = model->Score.Value()] { return engine::Format(GetString("label_score_format"), score); });
}

void UIPlayerView::ShowBestAndTotalScore() {
    additionalScore->SetText([best = model->BestScore.Value(), all = model->GeneralScore.Value()] {
        return engine::Format(GetString("label_game_score_format"), best, all);
    });
}

} // namespace games::space
