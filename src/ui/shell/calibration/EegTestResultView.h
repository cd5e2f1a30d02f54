#pragma once

#include "ui/shell/calibration/EegResultView.h"
#include "ui/shell/calibration/EegTestsResultViewModel.h"

namespace ui::shell {

/// Lies over a screen and shows how a test went.
class EegTestResultView : public engine::Component {
public:
    void Show(const EegTestsResultViewModel& model); ///< logs an empty result and stays away
    void Hide();
    void OnCloseClicked() { Hide(); }

private:
    engine::Ref<widgets::Label> headerLabel;
    engine::Ref<EegResultView> resultView;

    BOOST_DESCRIBE_CLASS(EegTestResultView, (Component), (OnCloseClicked), (), (headerLabel, resultView))
};

} // namespace ui::shell
