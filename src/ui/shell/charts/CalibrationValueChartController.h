#pragma once

#include "ui/shell/charts/ProfileGraph.h"
#include "ui/shell/charts/ValueChartControllerBase.h"

namespace ui::shell {

/// Shows the chart of an EEG calibration.
class CalibrationValueChartController : public ValueChartControllerBase {
public:
    void ShowChart(const CalibrationChartModel& model) {
        ShowCanvas();
        chart->Get<ProfileGraph>()->InitDataAndPaint(model);
    }

private:
    BOOST_DESCRIBE_CLASS(CalibrationValueChartController, (ValueChartControllerBase), (), (), ())
};

} // namespace ui::shell
