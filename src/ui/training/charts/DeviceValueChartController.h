#pragma once

#include "records/StatisticChart.h"
#include "ui/shell/charts/ValueChartControllerBase.h"
#include "ui/training/charts/GraphParameterChanges.h"

namespace ui::training {

/// A chart of the values that were measured during a session. Also shows the minimum or maximum as a number, depending
/// on the session's `minMaxDataIType`.
class DeviceValueChartController : public shell::ValueChartControllerBase {
public:
    int inSplitNumber = 4; ///< number of sections of the time axis
    std::string xLabelFormat = "m:ss";
    std::string yAxisName = "a2";
    bool useSerieSecondColors = false, useSplitAreaSecondColors = false;

    void ShowChart(const records::ValueTimeSession& session);
    void SetForceDisableValueLabel(bool isDisabled) { forceDisableValueLabel = isDisabled; }
    void SetYAxisLabel(const std::string& label); ///< ignores an empty label
    /// Scales the value axis so that the chart's dashed reference line is at this fraction of the chart's height. If
    /// the fraction isn't positive, the axis ends at the highest measured value instead.
    void SetNormalizeMultiplier(float value) { normalizeMultiplier = value; }

protected:
    void SetDefaultChartStyle() override;

private:
    GraphParameterChanges& Graph() const { return *chart->Get<GraphParameterChanges>(); }
    void ShowMinOrMax(const records::ValueTimeSession& session);

    bool forceDisableValueLabel = false;
    float normalizeMultiplier = -1;

    BOOST_DESCRIBE_CLASS(DeviceValueChartController, (ValueChartControllerBase),
                         (inSplitNumber, xLabelFormat, yAxisName, useSerieSecondColors, useSplitAreaSecondColors), (),
                         ())
};

} // namespace ui::training
