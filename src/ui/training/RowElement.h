#pragma once

#include "widgets/Image.h"
#include "widgets/Label.h"

namespace ui::training {

/// A session among others, as a bar: the more of it was spent in the light, the higher.
class RowElement : public engine::Component {
public:
    engine::Event<int> onRowTap; ///< with the session's index

    void SetData(int sessionIndex, float greenPercent, int64_t gameDate);
    void SetHighlighted(bool isSelected) { foreground->color = isSelected ? selectedColor : color; }
    /// The last bar of a day stands for so many: it has the date below their middle, and the day's background. The
    /// others have none.
    void SetDay(int bars, bool background);

    void OnTap() { onRowTap.Raise(index); }

    /// How much of the bar is filled, 0..1. Small shares are drawn larger than they are, so that first steps show.
    static float FillOf(float greenPercent);

    void OnEnabled() override { grown = 0; } ///< it grows when it is first seen
    void OnFrame(float seconds) override;

private:
    void Show();

    // Set by the scene.

    engine::Ref<widgets::Image> foreground;
    engine::Ref<widgets::Image> backgroundGradient; ///< tells one day from the next
    engine::Ref<widgets::Label> rowDate;
    engine::Color color{1}, selectedColor{1};

    int index = 0;
    float fill = 0;
    float grown = 0; ///< 0..1

    BOOST_DESCRIBE_CLASS(RowElement, (Component), (OnTap), (),
                         (foreground, backgroundGradient, rowDate, color, selectedColor))
};

} // namespace ui::training
