#pragma once

#include "ui/shell/charts/CalibrationChartModel.h"
#include "widgets/charts/LineChart.h"

namespace ui::shell {

/// Writes the result of a calibration into its object's chart, whose first line is for open eyes, the second one for
/// closed ones, and whose mark line for the alpha peak.
class ProfileGraph : public engine::Component {
public:
    engine::Color symbolColor{1}, labelColor{1}; ///< of the band's edges
    int lineSymbolFontSize = 20;

    void InitDataAndPaint(const CalibrationChartModel& model);

private:
    void SetLabelToChart(int index, const std::string& label, glm::vec2 offset);

    BOOST_DESCRIBE_CLASS(ProfileGraph, (Component), (symbolColor, labelColor, lineSymbolFontSize), (), ())
};

} // namespace ui::shell
