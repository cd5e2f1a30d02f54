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
    /// Which charts of a session go where.
    void SetChartsIds(const std::string& mainId, const std::string& additionalId);
    /// Room and a turning wheel for these; an empty id is no chart. One alone stands in the main one's place.
    void Await(const std::string& mainId, const std::string& additionalId);
    bool TakesRoom() const;
    /// Sessions have no charts at present: the place of this one is hidden, and the answer is always no.
    bool ShowChartIfNeed(const records::StatisticChart& data);
    void HideChartLoadIfWaiting(const std::string& id);
    void UpdatContainerHeight(bool mainChartExists, bool addChartExists);

    void ShowMainLoading();
    void ShowAdditionalLoading();
    void HideMainChart();
    void HideAdditionalChart();
    void HideAllCharts();

    void SetChartsBoundsParentTo(engine::Object& target) { chartsBounds->GetObject().SetParent(&target); }
    void SetChartsBoundsTopAnchorTo(engine::Object& target); ///< as far below it as the scene has it
    void SetChartsBoundsTopAnchorTo(engine::Object& target, float relative, float absolute);
    void ShowChartsBoundsGO() { chartsBounds->GetObject().SetActive(true); }
    void HideChartsBoundsGO() { chartsBounds->GetObject().SetActive(false); }

private:
    DeviceValueChartController* ChartOf(const std::string& id) const; ///< none for an id that isn't awaited

    engine::Ref<widgets::Widget> chartsBounds; ///< holds the places of both
    engine::Ref<DeviceValueChartController> mainChartController, additionalChartController; ///< either may be absent
    float chartsBoundsContainerTopAnchor = 0;
    std::string mainChartId, additionalChartId;

    BOOST_DESCRIBE_CLASS(DeviceValueChartsContainer, (Component),
                         (oneChartBoundsHeight, isNormalizeEnabled, mainChartNormalizeMultiplier,
                          additionalChartNormalizeMultiplier),
                         (), (chartsBounds, mainChartController, additionalChartController))
};

} // namespace ui::training
