#pragma once

#include "games/defense/cast/ICastProgresDisplaing.h"
#include "widgets/ProgressBar.h"

namespace games::defense {

/// Shows the charge of the spell, clamped to 0..1.
class ProgressDisplay : public engine::Component, public ICastProgresDisplaing {
public:
    engine::Ref<widgets::ProgressBar> slider; ///< if null, the ProgressBar on this object is used

    float Progress() const override { return progress; }
    void UpdateData(float newProgress) override {
        progress = engine::Clamp01(newProgress);
        slider->SetValue(progress);
    }
    void OnCreated() override {
        if (!slider)
            slider = Get<widgets::ProgressBar>();
    }

private:
    float progress = 0;

    BOOST_DESCRIBE_CLASS(ProgressDisplay, (Component), (slider), (), ())
};

/// Shows the progress towards the next weapon. Ignores values outside 0..1.
class ProgressBarDisplay : public engine::Component {
public:
    engine::Ref<widgets::ProgressBar> slider; ///< if null, the ProgressBar on this object is used

    float Progress() const { return progress; }
    void UpdateData(float newProgress) {
        if (newProgress >= 0 && newProgress <= 1)
            slider->SetValue(progress = newProgress);
    }
    void OnCreated() override {
        if (!slider)
            slider = Get<widgets::ProgressBar>();
        slider->SetValue(0);
    }

private:
    float progress = 0;

    BOOST_DESCRIBE_CLASS(ProgressBarDisplay, (Component), (slider), (), ())
};

} // namespace games::defense
