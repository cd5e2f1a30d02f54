#include "ui/training/charts/DeviceValueChartsContainer.h"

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
    if (!data.IsDataEmpty())
        HideChartLoadIfWaiting(data.id);
    return false;
}

void DeviceValueChartsContainer::HideChartLoadIfWaiting(const std::string& id) {
    if (auto* chart = ChartOf(id))
        chart->HideChart();
}

DeviceValueChartController* DeviceValueChartsContainer::ChartOf(const std::string& id) const {
    if (id.empty())
        return nullptr;
    if (id == mainChartId || (mainChartId.empty() && id == additionalChartId))
        return mainChartController.Get();
    return id == additionalChartId ? additionalChartController.Get() : nullptr;
}

void DeviceValueChartsContainer::ShowLoadingFor(const std::string& mainId, const std::string& additionalId) {
    SetChartsIds(mainId, additionalId);
    HideAllCharts();
    const bool hasAny = !mainId.empty() || !additionalId.empty(), hasBoth = !mainId.empty() && !additionalId.empty();
    if (hasAny)
        ShowMainLoading();
    if (hasBoth)
        ShowAdditionalLoading();
    UpdatContainerHeight(hasAny, hasBoth);
}

bool DeviceValueChartsContainer::IsShownOrLoading() const {
    return (mainChartController && mainChartController->IsShownOrLoading()) ||
           (additionalChartController && additionalChartController->IsShownOrLoading());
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
