#include "ui/training/charts/GraphParameterChanges.h"

namespace ui::training {

void GraphParameterChanges::OnStarted() {
    if (isDebug)
        InitDataAndPaint(std::vector(data), splitNumber, "debug");
}

void GraphParameterChanges::InitDataAndPaint(const std::vector<glm::dvec2>& inData, int inSplitNumber,
                                             const std::string& yAxisName, double yAxisMaxMultiplier,
                                             const std::string& labelDFormat) {
    ClearChart();
    data = inData;
    splitNumber = inSplitNumber;
    auto& chart = Chart();
    chart.xAxis.type = widgets::AxisType::Time;
    chart.xAxis.splitNumber = splitNumber;
    chart.xAxis.labelFormat = labelDFormat;
    chart.xAxis.splitAreas = {splitAreaMainColor};
    if (needSplitAreaBackground)
        chart.xAxis.splitAreas.push_back(splitAreaSecondColor);
    SetYAxisName(yAxisName);

    auto& serie = chart.AddSeries();
    serie.showLine = false;
    serie.points = data;
    SetSerieAreaColor(serie);
    double highest = std::numeric_limits<double>::lowest();
    for (auto& point : data)
        highest = std::max(highest, point.y);
    SetYAxisMaxValue(highest, yAxisMaxMultiplier);
    chart.zoom = widgets::ChartZoom{.start = dataZoomInitStart, .end = dataZoomInitEnd};
}

/// Scales the value axis so that the value of GetNormalizeLine() is at `multiplier` times the chart's height. If this
/// value or `multiplier` isn't positive, the axis ends at `highest`.
void GraphParameterChanges::SetYAxisMaxValue(double highest, double multiplier) {
    if (!needSetYMax)
        return;
    const double normal = GetNormalizeLine().value;
    Chart().yAxis.max = normal > 0 && multiplier > 0 ? normal / multiplier : highest;
}

void GraphParameterChanges::SetSerieAreaColor(widgets::ChartSeries& serie) {
    AreaColors upper = firstHalfColors, lower = secondHalfColors;
    if (!isFirstColor && needSecondSerieColors)
        std::swap(upper, lower);
    serie.area = widgets::ChartArea{.color = upper.start,
                                    .toColor = upper.end,
                                    .hasLowerHalfColors = needSecondSerieColors,
                                    .lowerHalfColor = lower.start,
                                    .lowerHalfToColor = lower.end};
    isFirstColor = !isFirstColor; // the next call swaps the colours of the two halves
}

void GraphParameterChanges::UpdateSerieColors(AreaColors first, AreaColors second, bool useSplitAreaSecondColors,
                                              bool useSerieSecondColors) {
    firstHalfColors = first;
    secondHalfColors = second;
    needSplitAreaBackground = useSplitAreaSecondColors;
    needSecondSerieColors = useSerieSecondColors;
    for (auto& serie : Chart().series)
        SetSerieAreaColor(serie);
}

void GraphParameterChanges::SetYAxisName(const std::string& name) {
    if (yAxisNameLabel)
        yAxisNameLabel->text = name;
    Chart().yAxis.name = name;
    Chart().yAxis.showName = !yAxisNameLabel;
}

void GraphParameterChanges::ClearChart() {
    data.clear();
    Chart().RemoveAllSeries();
    Chart().zoom.reset();
}

} // namespace ui::training
