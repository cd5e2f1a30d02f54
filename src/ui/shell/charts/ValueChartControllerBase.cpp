#include "ui/shell/charts/ValueChartControllerBase.h"

#include "ui/shell/charts/ChartCanvasUtils.h"

namespace ui::shell {

void ValueChartControllerBase::Init(widgets::ScrollView* list, engine::Object* bottomMask) {
    SetDefaultChartStyle();
    scrollView = list;
    if (list)
        ChartCanvasUtils::SetRectMask2DBoundsFromWidget(list->GetObject(), *canvas, bottomMask);
}

void ValueChartControllerBase::Deinit() {
    scrollView = nullptr;
    HideChart();
}

void ValueChartControllerBase::ShowLoading() {
    chartBounds->GetObject().SetActive(true);
    chartBounds->loadingTex->SetActive(true);
}

void ValueChartControllerBase::ClearAndShowChart() {
    chart->ClearData();
    chartBounds->loadingTex->SetActive(false);
    if (chartBounds->valueLabel)
        chartBounds->valueLabel->GetObject().SetActive(false);
    ChartCanvasUtils::SetChartBoundsFromWidget(chartBounds->GetObject(), *chart);
    chartBounds->GetObject().SetActive(true);
    canvas->GetObject().SetActive(true);
}

void ValueChartControllerBase::HideChart() {
    chart->ClearData();
    chartBounds->GetObject().SetActive(false);
    canvas->GetObject().SetActive(false);
}

void ValueChartControllerBase::OnDragStart() {
    if (scrollView)
        scrollView->OnDragStart();
}

void ValueChartControllerBase::OnDrag(glm::vec3 from, glm::vec3 to) {
    if (scrollView)
        scrollView->OnDrag(from, to);
}

void ValueChartControllerBase::OnDragEnd() {
    if (scrollView)
        scrollView->OnDragEnd();
}

} // namespace ui::shell
