#pragma once

#include "ui/training/charts/DeviceValueChartController.h"

namespace ui::training {

/// The two charts of a session, one above the other, on a scrollable page.
class DeviceValueChartsContainer : public engine::Component {
public:
    int oneChartBoundsHeight = 400;
    bool isNormalizeEnabled = true;
    float mainChartNormalizeMultiplier = 0.5f, additionalChartNormalizeMultiplier = 0.8f;

    void Init(widgets::ScrollView* scrollView, engine::Object* bottomMask);
    void Deinint();
    /// Sets the ids of the session's main chart and additional chart.
    void SetChartsIds(const std::string& mainId, const std::string& additionalId);
    /// Shows spinners until the charts are loaded. An id is empty if the session doesn't have this chart. If there is
    /// only an additional chart, its spinner is shown at the position of the main chart.
    void ShowLoadingFor(const std::string& mainId, const std::string& additionalId);
    bool IsShownOrLoading() const;
    /// Call this when the chart `data` has been loaded. Hides the chart's spinner, unless `data` is empty. Despite its
    /// name, this function never shows the chart, and always returns false.
    bool ShowChartIfNeed(const records::StatisticChart& data);
    void HideChartLoadIfWaiting(const std::string& id);
    void UpdatContainerHeight(bool mainChartExists, bool addChartExists);

    void ShowMainLoading();
    void ShowAdditionalLoading();
    void HideMainChart();
    void HideAdditionalChart();
    void HideAllCharts();

    void SetChartsBoundsParentTo(engine::Object& target) { chartsBounds->GetObject().SetParent(&target); }
    /// Anchors the upper edge of the charts to `target`, at the distance that is set in the scene file.
    void SetChartsBoundsTopAnchorTo(engine::Object& target);
    void SetChartsBoundsTopAnchorTo(engine::Object& target, float relative, float absolute);
    void ShowChartsBoundsGO() { chartsBounds->GetObject().SetActive(true); }
    void HideChartsBoundsGO() { chartsBounds->GetObject().SetActive(false); }

private:
    /// Returns the chart with this id, or null if ShowLoadingFor() wasn't called with it.
    DeviceValueChartController* ChartOf(const std::string& id) const;

    engine::Ref<widgets::Widget> chartsBounds; ///< reserves the space for both charts on the page
    engine::Ref<DeviceValueChartController> mainChartController, additionalChartController; ///< either may be null
    float chartsBoundsContainerTopAnchor = 0;
    std::string mainChartId, additionalChartId;

    BOOST_DESCRIBE_CLASS(DeviceValueChartsContainer, (Component),
                         (oneChartBoundsHeight, isNormalizeEnabled, mainChartNormalizeMultiplier,
                          additionalChartNormalizeMultiplier),
                         (), (chartsBounds, mainChartController, additionalChartController))
};

} // namespace ui::training
