#pragma once

#include "ui/shell/charts/CalibrationChartModel.h"
#include "widgets/charts/LineChart.h"

namespace ui::shell {

/// Draws the result of a calibration in the LineChart of the same object. The chart must have two series, the first for
/// open eyes and the second for closed eyes. It must also have a mark line for the alpha peak.
class ProfileGraph : public engine::Component {
public:
    engine::Color symbolColor{1}, labelColor{1}; ///< colours of the marks at the edges of the alpha band
    int lineSymbolFontSize = 20;

    void InitDataAndPaint(const CalibrationChartModel& model);

private:
    void SetLabelToChart(int index, const std::string& label, glm::vec2 offset);

    BOOST_DESCRIBE_CLASS(ProfileGraph, (Component), (symbolColor, labelColor, lineSymbolFontSize), (), ())
};

} // namespace ui::shell
