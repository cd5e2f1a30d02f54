#pragma once

#include "widgets/Image.h"
#include "widgets/Label.h"

namespace ui::training {

/// A session as a bar of a chart. The more of its time was in the green zone, the higher the bar.
class RowElement : public engine::Component {
public:
    engine::Event<int> onRowTap; ///< with the session's index

    void SetData(int sessionIndex, float greenPercent, int64_t gameDate);
    void SetHighlighted(bool isSelected) { foreground->color = isSelected ? selectedColor : color; }
    /// Shows the date and background of a day on the day's last bar. `bars` is the number of bars that day has, or 0
    /// for its other bars, which show neither.
    void SetDay(int bars, bool background);

    void OnTap() { onRowTap.Raise(index); }

    /// Returns how much of the bar is filled, 0..1. Enlarges small values, so that a beginner's progress is visible.
    static float FillOf(float greenPercent);

    void OnEnabled() override { grown = 0; } ///< animates the bar's growth again
    void OnFrame(float seconds) override;

private:
    void Show();

    // Set by the scene.

    engine::Ref<widgets::Image> foreground;
    engine::Ref<widgets::Image> backgroundGradient; ///< separates one day from the next
    engine::Ref<widgets::Label> rowDate;
    engine::Color color{1}, selectedColor{1};

    int index = 0;
    float fill = 0;
    float grown = 0; ///< 0..1

    BOOST_DESCRIBE_CLASS(RowElement, (Component), (OnTap), (),
                         (foreground, backgroundGradient, rowDate, color, selectedColor))
};

} // namespace ui::training
