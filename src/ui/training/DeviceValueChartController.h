#pragma once

#include "records/StatisticChart.h"
#include "ui/shell/charts/ValueChartControllerBase.h"
#include "ui/training/GraphParameterChanges.h"

namespace ui::training {

/// Shows a value over the time of a session, and says its marked extreme.
class DeviceValueChartController : public shell::ValueChartControllerBase {
public:
    int inSplitNumber = 4; ///< parts of the time
    std::string xLabelFormat = "m:ss";
    std::string yAxisName = "a2";
    bool useSerieSecondColors = false, useSplitAreaSecondColors = false;

    void ShowChart(const records::ValueTimeSession& session);
    void SetForceDisableValueLabel(bool isDisabled) { forceDisableValueLabel = isDisabled; }
    void SetYAxisLabel(const std::string& label); ///< an empty one changes nothing
    /// At which part of the chart's height the session's normal value lies; below 0 the values fill the chart.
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
