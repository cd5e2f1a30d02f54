#pragma once

#include "ui/training/DeviceValueChartController.h"

namespace ui::training {

/// A session's two charts, one above the other, on a page that scrolls.
class DeviceValueChartsContainer : public engine::Component {
public:
    int oneChartBoundsHeight = 400;
    bool isNormalizeEnabled = true;
    float mainChartNormalizeMultiplier = 0.5f, additionalChartNormalizeMultiplier = 0.8f;

    void Init(widgets::ScrollView* scrollView, engine::Object* bottomMask);
    void Deinint();
    /// Assigns the session's charts to the main and the additional place.
    void SetChartsIds(const std::string& mainId, const std::string& additionalId);
    /// Reserves space for these charts and shows spinners. An empty id means no chart. A single chart takes the main
    /// chart's place.
    void Await(const std::string& mainId, const std::string& additionalId);
    bool TakesRoom() const;
    /// Sessions have no charts at present, so this hides the space reserved for the chart and returns false.
    bool ShowChartIfNeed(const records::StatisticChart& data);
    void HideChartLoadIfWaiting(const std::string& id);
    void UpdatContainerHeight(bool mainChartExists, bool addChartExists);

    void ShowMainLoading();
    void ShowAdditionalLoading();
    void HideMainChart();
    void HideAdditionalChart();
    void HideAllCharts();

    void SetChartsBoundsParentTo(engine::Object& target) { chartsBounds->GetObject().SetParent(&target); }
    void SetChartsBoundsTopAnchorTo(engine::Object& target); ///< keeps the distance that the scene has set
    void SetChartsBoundsTopAnchorTo(engine::Object& target, float relative, float absolute);
    void ShowChartsBoundsGO() { chartsBounds->GetObject().SetActive(true); }
    void HideChartsBoundsGO() { chartsBounds->GetObject().SetActive(false); }

private:
    DeviceValueChartController* ChartOf(const std::string& id) const; ///< null for an id that isn't awaited

    engine::Ref<widgets::Widget> chartsBounds; ///< contains the space for both charts
    engine::Ref<DeviceValueChartController> mainChartController, additionalChartController; ///< either may be null
    float chartsBoundsContainerTopAnchor = 0;
    std::string mainChartId, additionalChartId;

    BOOST_DESCRIBE_CLASS(DeviceValueChartsContainer, (Component),
                         (oneChartBoundsHeight, isNormalizeEnabled, mainChartNormalizeMultiplier,
                          additionalChartNormalizeMultiplier),
                         (), (chartsBounds, mainChartController, additionalChartController))
};

} // namespace ui::training
