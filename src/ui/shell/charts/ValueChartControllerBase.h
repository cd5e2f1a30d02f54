#pragma once

#include "ui/shell/charts/DeviceValueChartBounds.h"
#include "widgets/charts/LineChart.h"
#include "widgets/ScrollView.h"

namespace ui::shell {

/// What screens use a chart by. The chart lies on a panel of its own below this object, over the screen: it follows its
/// place on the page, and is cut off where the page is.
class ValueChartControllerBase : public engine::Component, public widgets::InputListener {
public:
    /// The list that the chart's place is in, if any, and what covers that list's lower end.
    void Init(widgets::ScrollView* scrollView = nullptr, engine::Object* bottomMask = nullptr);
    void Deinit();
    void ShowLoading();
    void HideChart();
    bool IsShowing() const { return canvas->GetObject().IsActive(); }
    bool TakesRoom() const { return chartBounds->GetObject().IsActive(); } ///< shows, or is awaited

    // A finger on the chart moves the list beneath it.

    bool OnTouch() override { return scrollView && scrollView->OnTouch(); }
    bool WantsDrag(glm::vec2 direction) const override { return scrollView && scrollView->WantsDrag(direction); }
    void OnDragStart() override;
    void OnDrag(glm::vec3 from, glm::vec3 to) override;
    void OnDragEnd() override;
    bool OnScroll(float notches) override { return scrollView && scrollView->OnScroll(notches); }

protected:
    virtual void SetDefaultChartStyle() {}
    void ShowCanvas(); ///< empty

    engine::Ref<widgets::Panel> canvas;
    engine::Ref<widgets::LineChart> chart;
    engine::Ref<DeviceValueChartBounds> chartBounds;

private:
    engine::Ref<widgets::ScrollView> scrollView;

    BOOST_DESCRIBE_CLASS(ValueChartControllerBase, (Component), (), (canvas, chart, chartBounds), ())
};

} // namespace ui::shell
