#pragma once

#include "ui/shell/calibration/EegResultParamsView.h"
#include "ui/shell/charts/CalibrationValueChartController.h"

namespace ui::shell {

/// Shows the result of an EEG calibration: a chart of the spectra, and the frequencies of the alpha band.
class EegResultView : public engine::Component {
public:
    /// Shows a spinner instead of the chart if the result is empty.
    void Show(const records::EegCalibrationResultData& result);
    void Hide();

private:
    engine::Ref<CalibrationValueChartController> chartController;
    engine::Ref<EegResultParamsView> paramsView;

    BOOST_DESCRIBE_CLASS(EegResultView, (Component), (), (), (chartController, paramsView))
};

} // namespace ui::shell
