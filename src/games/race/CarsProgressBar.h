#pragma once

#include "games/race/GameBehaviour.h"
#include "widgets/Image.h"
#include "widgets/Label.h"

namespace games::race {

/// A bar that shows the player's value and the target frame (the range that this value must reach). The bar also marks
/// a zone on each side of the target frame. While the value is in one of these zones, the car slows down to
/// SpeedNominal if it is faster, and otherwise keeps its speed.
class CarsProgressBar : public GameBehaviour {
public:
    static constexpr int MAX_WIDTH = 480; ///< width of a full bar, in layout units

    engine::Ref<widgets::Widget> current, min, max;
    engine::Ref<widgets::Image> leftZone, rightZone;
    engine::Ref<widgets::Label> currentLabel, minLabel, maxLabel;

    void SetMin(int percent) { Set(min, minLabel, percent); }
    void SetMax(int percent) { Set(max, maxLabel, percent); }
    void UpdatePointer(int percent) { Set(current, currentLabel, percent); }

    void OnGameEntered() override;
    void OnUpdate(float seconds) override;

private:
    static int WidthOf(int percent) { return percent * MAX_WIDTH / 100; }
    static void Set(widgets::Widget* bar, widgets::Label* label, int percent);
    void SetNeutralZoneWidths(int below, int above);

    BOOST_DESCRIBE_CLASS(CarsProgressBar, (GameBehaviour),
                         (current, min, max, leftZone, rightZone, currentLabel, minLabel, maxLabel), (), ())
};

} // namespace games::race
