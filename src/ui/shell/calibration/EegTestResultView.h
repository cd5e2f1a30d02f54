#pragma once

#include "ui/shell/calibration/EegResultView.h"
#include "ui/shell/calibration/EegTestsResultViewModel.h"

namespace ui::shell {

/// An overlay that shows the result of an EEG test.
class EegTestResultView : public engine::Component {
public:
    /// Shows a result. If it is empty, hides the title and shows a spinner instead of the chart.
    void Show(const EegTestsResultViewModel& model);
    void Hide();
    void OnCloseClicked() { Hide(); }

    void OnCreated() override;

private:
    engine::Ref<widgets::Label> headerLabel;
    engine::Ref<EegResultView> resultView;
    engine::Color headerStartColor{1};

    BOOST_DESCRIBE_CLASS(EegTestResultView, (Component), (OnCloseClicked), (), (headerLabel, resultView))
};

} // namespace ui::shell
