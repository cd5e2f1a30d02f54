#pragma once

#include "widgets/Label.h"
#include "widgets/ProgressBar.h"

namespace ui::training {

/// Shows a percentage of a session's time as a number and as a bar. The statistics screen has three of these bars. They
/// show how long the player's value, which is calculated from the sensor's signal, was in the range that it must reach,
/// near this range, and far from it.
class QualityGameBar : public engine::Component {
public:
    void SetData(int percents) {
        percentLabel->text = std::to_string(percents) + "%";
        percentProgress->SetValue(float(percents) * 0.01f);
    }

private:
    engine::Ref<widgets::Label> percentLabel;
    engine::Ref<widgets::ProgressBar> percentProgress;

    BOOST_DESCRIBE_CLASS(QualityGameBar, (Component), (), (), (percentLabel, percentProgress))
};

} // namespace ui::training
