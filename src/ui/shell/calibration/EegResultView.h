#pragma once

#include "ui/shell/calibration/EegResultParamsView.h"
#include "ui/shell/charts/CalibrationValueChartController.h"

namespace ui::shell {

/// A person's rhythms: the chart, and below it what was found in it.
class EegResultView : public engine::Component {
public:
    void Show(const records::EegCalibrationResultData& result); ///< the chart of an empty one is awaited
    void Hide();

private:
    engine::Ref<CalibrationValueChartController> chartController;
    engine::Ref<EegResultParamsView> paramsView;

    BOOST_DESCRIBE_CLASS(EegResultView, (Component), (), (), (chartController, paramsView))
};

} // namespace ui::shell
