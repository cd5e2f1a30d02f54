#pragma once

#include "ui/shell/charts/CalibrationChartModel.h"
#include "widgets/charts/LineChart.h"

namespace ui::shell {

/// Draws the result of a calibration into its object's chart. The chart needs a line for open eyes, then one for closed
/// eyes, and a mark line for the alpha peak.
class ProfileGraph : public engine::Component {
public:
    engine::Color symbolColor{1}, labelColor{1}; ///< of the marks at the alpha band's edges
    int lineSymbolFontSize = 20;

    void InitDataAndPaint(const CalibrationChartModel& model);

private:
    void SetLabelToChart(int index, const std::string& label, glm::vec2 offset);

    BOOST_DESCRIBE_CLASS(ProfileGraph, (Component), (symbolColor, labelColor, lineSymbolFontSize), (), ())
};

} // namespace ui::shell
