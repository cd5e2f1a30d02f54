#pragma once

#include "ui/shell/calibration/EegResultView.h"
#include "ui/shell/calibration/EegTestsResultViewModel.h"

namespace ui::shell {

/// Lies over a screen and shows how a test went.
class EegTestResultView : public engine::Component {
public:
    void Show(const EegTestsResultViewModel& model); ///< an empty result has a red header, and its chart is awaited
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
