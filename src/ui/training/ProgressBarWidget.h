#pragma once

#include "engine/core/Format.h"
#include "widgets/Label.h"
#include "widgets/ProgressBar.h"

namespace ui::training {

/// A progress bar with its value in whole percent.
class ProgressBarWidget : public engine::Component {
public:
    void SetProgress(float progress) { ///< 0..1
        constexpr float singlePrecision = 0.001f; ///< percent; makes up for rounding errors
        progressBar->SetValue(progress);
        progressBarLabel->text = engine::Format("{0}%", int(progress * 100 + singlePrecision));
    }
    void SetUnknown() {
        progressBar->SetValue(0);
        progressBarLabel->text.clear();
    }

private:
    engine::Ref<widgets::ProgressBar> progressBar;
    engine::Ref<widgets::Label> progressBarLabel;

    BOOST_DESCRIBE_CLASS(ProgressBarWidget, (Component), (), (), (progressBar, progressBarLabel))
};

} // namespace ui::training
