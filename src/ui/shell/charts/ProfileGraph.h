#pragma once

#include "ui/shell/charts/CalibrationChartModel.h"
#include "widgets/charts/LineChart.h"

namespace ui::shell {

/// Draws a calibration result in this object's LineChart. The chart must have two series, the first for open eyes and
/// the second for closed eyes, and a mark line for the alpha peak.
class ProfileGraph : public engine::Component {
public:
    /// Colours of the marks at the two edges of the EEG's alpha band. Each mark is a circle (`symbolColor`) with a
    /// label (`labelColor`).
    engine::Color symbolColor{1}, labelColor{1};
    int labelFontSize = 20;

    void InitDataAndPaint(const CalibrationChartModel& model);

private:
    void SetLabelToChart(int index, const std::string& label, glm::vec2 offset);

    BOOST_DESCRIBE_CLASS(ProfileGraph, (Component), (symbolColor, labelColor, labelFontSize), (), ())
};

} // namespace ui::shell
