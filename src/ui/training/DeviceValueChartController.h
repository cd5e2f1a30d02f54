#pragma once

#include "records/StatisticChart.h"
#include "ui/shell/charts/ValueChartControllerBase.h"
#include "ui/training/GraphParameterChanges.h"

namespace ui::training {

/// Shows a value over the time of a session, and labels the minimum or maximum that the session marks.
class DeviceValueChartController : public shell::ValueChartControllerBase {
public:
    int inSplitNumber = 4; ///< number of sections of the time axis
    std::string xLabelFormat = "m:ss";
    std::string yAxisName = "a2";
    bool useSerieSecondColors = false, useSplitAreaSecondColors = false;

    void ShowChart(const records::ValueTimeSession& session);
    void SetForceDisableValueLabel(bool isDisabled) { forceDisableValueLabel = isDisabled; }
    void SetYAxisLabel(const std::string& label); ///< ignores an empty label
    /// Sets the height of the session's normal value, as a fraction of the chart's height. Below 0 the highest value is
    /// at the top instead.
    void SetNormalizeMultiplier(float value) { normalizeMultiplier = value; }

protected:
    void SetDefaultChartStyle() override;

private:
    GraphParameterChanges& Graph() const { return *chart->Get<GraphParameterChanges>(); }
    void ShowExtreme(const records::ValueTimeSession& session);

    bool forceDisableValueLabel = false;
    float normalizeMultiplier = -1;

    BOOST_DESCRIBE_CLASS(DeviceValueChartController, (ValueChartControllerBase),
                         (inSplitNumber, xLabelFormat, yAxisName, useSerieSecondColors, useSplitAreaSecondColors), (),
                         ())
};

} // namespace ui::training
