#include "ui/training/charts/DeviceValueChartController.h"

#include "engine/core/Format.h"
#include "ui/shell/texts/Texts.h"
#include "widgets/Palette.h"

namespace ui::training {

static constexpr double SHOWING_TIME_DATA_MULTIPLIER = 0.001; ///< converts milliseconds to seconds

void DeviceValueChartController::SetDefaultChartStyle() {
    using widgets::Palette;
    Graph().SetNormalizeLineStyle(false);
    Graph().UpdateSerieColors({Palette::ColorVeltraGradientBottom, Palette::ColorVeltraGradientTop},
                              {Palette::ColorVeltraGradientTop, Palette::ColorVeltraGradientBottom},
                              useSplitAreaSecondColors, useSerieSecondColors);
}

void DeviceValueChartController::SetYAxisLabel(const std::string& label) {
    if (!label.empty())
        yAxisName = label;
}

void DeviceValueChartController::ShowChart(const records::ValueTimeSession& session) {
    ClearAndShowChart();
    if (session.IsEmpty())
        return;
    std::vector<glm::dvec2> points;
    for (size_t i = 0; i < std::min(session.data.size(), session.time.size()); ++i)
        points.emplace_back(double(session.time[i]) * SHOWING_TIME_DATA_MULTIPLIER, session.data[i]);
    const bool hasNormal = session.normalizeValue > 0;
    Graph().SetNormalizeLineStyle(hasNormal);
    if (hasNormal)
        Graph().SetNormalizeLineValue(session.normalizeValue);
    Graph().InitDataAndPaint(points, inSplitNumber, yAxisName, normalizeMultiplier, xLabelFormat);
    ShowMinOrMax(session);
}

void DeviceValueChartController::ShowMinOrMax(const records::ValueTimeSession& session) {
    using enum records::MinMaxDataType;
    const int index = session.minMaxDataValueI;
    const bool isMarked = session.minMaxDataIType != NONE && index >= 0 && size_t(index) < session.data.size();
    if (forceDisableValueLabel || !isMarked || !chartBounds->valueLabel)
        return;
    const char* key =
        session.minMaxDataIType == MIN ? "training_chart_min_value_format" : "training_chart_max_value_format";
    chartBounds->valueLabel->GetObject().SetActive(true);
    chartBounds->valueLabel->text = engine::Format(shell::GetString(key), session.data[size_t(index)]);
}

} // namespace ui::training
