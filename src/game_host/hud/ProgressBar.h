#pragma once

#include "widgets/Label.h"
#include "widgets/ProgressBar.h"

namespace game_host {

/// The bar that fills while the value is being calibrated, with its percentage beside it. In a scene without the label
/// it fills by time.
class ProgressBar : public engine::Component {
public:
    engine::Ref<widgets::Label> label;
    engine::Ref<widgets::ProgressBar> slider;

    float CurrentProgress() const { return slider ? slider->Value() : 0; } ///< 0..1
    void SetProgress(float fraction);
    bool IsProgressLabelEnabled() const { return label && label->GetObject().IsActive(); }
    void SetProgressLabelEnabled(bool on);

    void OnCreated() override { SetProgress(0); }

private:
    BOOST_DESCRIBE_CLASS(ProgressBar, (Component), (label, slider), (), ())
};

} // namespace game_host
