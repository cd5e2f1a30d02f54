#include "ui/training/charts/MuscleActivityGraph.h"

namespace ui::training {

void MuscleActivityGraph::OnStarted() {
    if (isDebug)
        UpdateData(std::vector(data), peak, splitNumber);
}

void MuscleActivityGraph::UpdateData(const std::vector<double>& inData, double inPeak, int inSplitNumber) {
    data = inData;
    peak = inPeak;
    splitNumber = inSplitNumber;
    auto& chart = *Get<widgets::LineChart>();
    chart.ClearData();
    chart.xAxis.splitAreas = {splitAreaMainColor, splitAreaSecondColor};
    chart.xAxis.splitNumber = splitNumber;
    auto& serie = chart.series.at(0);
    serie.showLine = false;
    serie.area = widgets::ChartArea{.color = startColor, .toColor = endColor, .opacity = opacity};
    chart.markLines.push_back({.upright = true, .value = peak, .color = markLineColor});
    for (size_t i = 0; i < data.size(); ++i) {
        chart.AddCategory(std::to_string(i));
        chart.AddValue(0, data[i]);
    }
}

} // namespace ui::training
