#include "ui/training/DeviceValueChartsContainer.h"

namespace ui::training {

void DeviceValueChartsContainer::Init(widgets::ScrollView* scrollView, engine::Object* bottomMask) {
    chartsBoundsContainerTopAnchor = chartsBounds->top.absolute;
    auto init = [&](DeviceValueChartController* chart, bool isMain, float multiplier) {
        if (!chart)
            return;
        chart->Init(scrollView, bottomMask);
        chart->SetForceDisableValueLabel(!isMain);
        if (isNormalizeEnabled)
            chart->SetNormalizeMultiplier(multiplier);
    };
    init(mainChartController, true, mainChartNormalizeMultiplier);
    init(additionalChartController, false, additionalChartNormalizeMultiplier);
    HideAllCharts();
}

void DeviceValueChartsContainer::Deinint() {
    SetChartsIds("", "");
    for (DeviceValueChartController* chart : {mainChartController.Get(), additionalChartController.Get()})
        if (chart)
            chart->Deinit();
    UpdatContainerHeight(true, true);
}

void DeviceValueChartsContainer::SetChartsIds(const std::string& mainId, const std::string& additionalId) {
    mainChartId = mainId;
    additionalChartId = additionalId;
}

bool DeviceValueChartsContainer::ShowChartIfNeed(const records::StatisticChart& data) {
    if (data.IsDataEmpty())
        return false;
    if (data.id == mainChartId || (mainChartId.empty() && data.id == additionalChartId))
        HideMainChart();
    else if (data.id == additionalChartId)
        HideAdditionalChart();
    return false;
}

void DeviceValueChartsContainer::UpdatContainerHeight(bool mainChartExists, bool addChartExists) {
    chartsBounds->SetHeight(mainChartExists != addChartExists ? oneChartBoundsHeight : 2 * oneChartBoundsHeight);
}

void DeviceValueChartsContainer::ShowMainLoading() {
    if (mainChartController)
        mainChartController->ShowLoading();
}

void DeviceValueChartsContainer::ShowAdditionalLoading() {
    if (additionalChartController)
        additionalChartController->ShowLoading();
}

void DeviceValueChartsContainer::HideMainChart() {
    if (mainChartController)
        mainChartController->HideChart();
}

void DeviceValueChartsContainer::HideAdditionalChart() {
    if (additionalChartController)
        additionalChartController->HideChart();
}

void DeviceValueChartsContainer::HideAllCharts() {
    HideMainChart();
    HideAdditionalChart();
}

void DeviceValueChartsContainer::SetChartsBoundsTopAnchorTo(engine::Object& target) {
    SetChartsBoundsTopAnchorTo(target, 1, chartsBoundsContainerTopAnchor);
}

void DeviceValueChartsContainer::SetChartsBoundsTopAnchorTo(engine::Object& target, float relative, float absolute) {
    chartsBounds->top.Set(&target, relative, absolute);
}

} // namespace ui::training
