#pragma once

#include "engine/core/Format.h"
#include "widgets/Label.h"
#include "widgets/ProgressBar.h"

namespace ui::training {

/// A progress bar, and a label that shows the percentage without decimals.
class ProgressBarWidget : public engine::Component {
public:
    void SetProgress(float progress) { ///< `progress` is from 0 to 1
        constexpr float roundingMargin = 0.001f; // added because rounding errors could make the label 1% too low
        progressBar->SetValue(progress);
        progressBarLabel->text = engine::Format("{0}%", int(progress * 100 + roundingMargin));
    }
    void ClearProgress() {
        progressBar->SetValue(0);
        progressBarLabel->text.clear();
    }

private:
    engine::Ref<widgets::ProgressBar> progressBar;
    engine::Ref<widgets::Label> progressBarLabel;

    BOOST_DESCRIBE_CLASS(ProgressBarWidget, (Component), (), (), (progressBar, progressBarLabel))
};

} // namespace ui::training
