#pragma once

#include "widgets/Image.h"
#include "widgets/Label.h"

namespace ui::training {

/// A bar that represents one session in a chart. Its height shows the percentage of time that the player's value was in
/// the green zone, the range that it must reach.
class RowElement : public engine::Component {
public:
    engine::Event<int> onRowTap; ///< raised when the user taps this element, with the index of its session

    void SetData(int sessionIndex, float greenPercent, int64_t gameDate);
    void SetHighlighted(bool isSelected) { foreground->color = isSelected ? selectedColor : color; }
    /// Shows the day's date and, if `background` is true, a background behind all of the day's bars. Call this on the
    /// day's last bar with the number of the day's bars, and on the others with 0, which hides the date and background.
    void SetDayLabelSpan(int dayBarCount, bool background);

    void OnTap() { onRowTap.Raise(index); }

    /// Returns the height of the bar, from 0.1 to 1, for a session's result in percent. The scale enlarges low results,
    /// so that beginners can see their progress.
    static float BarHeightOf(float greenPercent);

    void OnEnabled() override { growth = 0; } ///< restarts the growth animation
    void OnFrame(float seconds) override;

private:
    void Show();

    // Set in the scene file.

    engine::Ref<widgets::Image> foreground;
    engine::Ref<widgets::Image> backgroundGradient; ///< shown behind the bars of every other day, to separate the days
    engine::Ref<widgets::Label> rowDate;
    engine::Color color{1}, selectedColor{1};

    int index = 0;
    float fill = 0;
    float growth = 0; ///< progress of the growth animation, 0..1

    BOOST_DESCRIBE_CLASS(RowElement, (Component), (OnTap), (),
                         (foreground, backgroundGradient, rowDate, color, selectedColor))
};

} // namespace ui::training
