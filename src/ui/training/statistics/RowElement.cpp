#include "ui/training/statistics/RowElement.h"

#include "engine/core/DateTime.h"
#include "ui/shell/texts/Texts.h"

namespace ui::training {

void RowElement::SetData(int sessionIndex, float greenPercent, int64_t gameDate) {
    index = sessionIndex;
    rowDate->text = engine::DateTime(gameDate).Format(shell::GetStringOr("game_result_row_date_format", "dd.MM"));
    fill = BarHeightOf(greenPercent);
    Show();
    SetHighlighted(false);
}

void RowElement::OnFrame(float seconds) {
    constexpr float growTime = 0.6f;
    if (growth == 1)
        return;
    growth = std::min(growth + seconds / growTime, 1.f);
    Show();
}

void RowElement::Show() {
    foreground->top.relative = std::lerp(BarHeightOf(0), fill, 1 - std::pow(1 - growth, 3.f));
}

float RowElement::BarHeightOf(float greenPercent) {
    constexpr std::array<float, 5> realPercent{0, 5, 25, 50, 100}, showPercent{0, 25, 50, 70, 100};
    const auto above = std::ranges::find_if(realPercent, [=](float real) { return real > greenPercent; });
    const size_t i = std::clamp<size_t>(size_t(above - realPercent.begin()), 1, 4);
    const float shown = showPercent[i - 1] + (greenPercent - realPercent[i - 1]) *
                                                 (showPercent[i] - showPercent[i - 1]) /
                                                 (realPercent[i] - realPercent[i - 1]);
    return shown / 100 * 0.9f + 0.1f;
}

void RowElement::SetDayLabelSpan(int dayBarCount, bool background) {
    rowDate->GetObject().SetActive(dayBarCount > 0);
    backgroundGradient->GetObject().SetActive(dayBarCount > 0 && background);
    rowDate->left.relative = backgroundGradient->left.relative = float(1 - dayBarCount);
}

} // namespace ui::training
