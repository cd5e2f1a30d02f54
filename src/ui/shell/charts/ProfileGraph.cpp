#include "ui/shell/charts/ProfileGraph.h"

#include "engine/core/Format.h"

namespace ui::shell {

void ProfileGraph::InitDataAndPaint(const CalibrationChartModel& model) {
    auto& chart = *Get<widgets::LineChart>();
    chart.ClearData();
    chart.title = model.chartName;
    const std::string format =
        model.labelDFormat.empty() ? CalibrationChartModel::DEFAULT_LABEL_D_FORMAT : model.labelDFormat;
    const size_t count = std::min({model.inpOpen.size(), model.inpClose.size(), model.inpFreqs.size()});
    for (size_t i = 0; i < count; ++i) {
        chart.AddCategory(engine::NumberText(model.inpFreqs[i], format));
        chart.AddValue(0, model.inpOpen[i]);
        chart.AddValue(1, model.inpClose[i]);
    }
    auto& peak = chart.markLines.at(0);
    peak.value = model.inpIAPF;
    peak.show = model.inpIAPF >= 0 && size_t(model.inpIAPF) < count;
    SetLabelToChart(model.inpTF, "TF", {-20, 40});
    SetLabelToChart(model.inpBF, "BF", {20, 40});
}

/// Adds a label to the data point with this index. The chart ignores invalid indices.
void ProfileGraph::SetLabelToChart(int index, const std::string& label, glm::vec2 offset) {
    Get<widgets::LineChart>()->series.at(1).marks.push_back(
        {index, label, offset, symbolColor, labelColor, labelFontSize});
}

} // namespace ui::shell
