#pragma once

#include "ui/shell/charts/ProfileGraph.h"
#include "ui/shell/charts/ValueChartControllerBase.h"

namespace ui::shell {

/// Shows the result of an EEG calibration as a chart.
class CalibrationValueChartController : public ValueChartControllerBase {
public:
    void ShowChart(const CalibrationChartModel& model) {
        ClearAndShowChart();
        chart->Get<ProfileGraph>()->InitDataAndPaint(model);
    }

private:
    BOOST_DESCRIBE_CLASS(CalibrationValueChartController, (ValueChartControllerBase), (), (), ())
};

} // namespace ui::shell
