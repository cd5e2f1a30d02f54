#pragma once

#include "ui/shell/calibration/EegResultView.h"
#include "ui/shell/calibration/EegTestsResultViewModel.h"

namespace ui::shell {

/// Shows the result of a test above the current screen.
class EegTestResultView : public engine::Component {
public:
    /// Shows an empty result without a title, and with a spinner in place of the chart.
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
