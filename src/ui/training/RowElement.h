#pragma once

#include "widgets/Image.h"
#include "widgets/Label.h"

namespace ui::training {

/// A bar that represents a session in a chart. Its height shows the percentage of time in the green zone.
class RowElement : public engine::Component {
public:
    engine::Event<int> onRowTap; ///< raised with the index of the session

    void SetData(int sessionIndex, float greenPercent, int64_t gameDate);
    void SetHighlighted(bool isSelected) { foreground->color = isSelected ? selectedColor : color; }
    /// Shows the date of a day and, if `background` is true, a background behind all bars of this day. Call this for
    /// the last bar of the day, and pass the number of the day's bars. For the other bars, pass 0 to hide both.
    void SetDay(int bars, bool background);

    void OnTap() { onRowTap.Raise(index); }

    /// Returns the height of the bar, from 0 to 1. Enlarges small percentages, so that the progress of beginners is
    /// visible.
    static float FillOf(float greenPercent);

    void OnEnabled() override { grown = 0; } ///< restarts the growth animation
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
    float grown = 0; ///< progress of the growth animation, 0..1

    BOOST_DESCRIBE_CLASS(RowElement, (Component), (OnTap), (),
                         (foreground, backgroundGradient, rowDate, color, selectedColor))
};

} // namespace ui::training
