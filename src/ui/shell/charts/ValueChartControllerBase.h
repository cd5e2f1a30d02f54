#pragma once

#include "ui/shell/charts/DeviceValueChartBounds.h"
#include "widgets/charts/LineChart.h"
#include "widgets/ScrollView.h"

namespace ui::shell {

/// Shows and hides a chart in a scrollable list. The list reserves an empty area for the chart, `chartBounds`. The
/// chart is drawn over this area on a separate panel, which is clipped to the visible part of the list.
class ValueChartControllerBase : public engine::Component, public widgets::InputListener {
public:
    /// Clips the chart to `scrollView`, the list in which it is shown. Dragging on the chart then scrolls this list. If
    /// an object covers the lower end of the list, pass it as `bottomMask`, so that the chart doesn't cover this
    /// object. Either parameter may be null.
    void Init(widgets::ScrollView* scrollView = nullptr, engine::Object* bottomMask = nullptr);
    void Deinit();
    void ShowLoading();
    void HideChart();
    bool IsShowing() const { return canvas->GetObject().IsActive(); }
    bool IsShownOrLoading() const { return chartBounds->GetObject().IsActive(); }

    // Dragging or scrolling on the chart scrolls the list behind it.

    bool OnTouch() override { return scrollView && scrollView->OnTouch(); }
    bool WantsDrag(glm::vec2 direction) const override { return scrollView && scrollView->WantsDrag(direction); }
    void OnDragStart() override;
    void OnDrag(glm::vec3 from, glm::vec3 to) override;
    void OnDragEnd() override;
    bool OnScroll(float notches) override { return scrollView && scrollView->OnScroll(notches); }

protected:
    virtual void SetDefaultChartStyle() {}
    void ClearAndShowChart();

    engine::Ref<widgets::Panel> canvas;
    engine::Ref<widgets::LineChart> chart;
    engine::Ref<DeviceValueChartBounds> chartBounds;

private:
    engine::Ref<widgets::ScrollView> scrollView;

    BOOST_DESCRIBE_CLASS(ValueChartControllerBase, (Component), (), (canvas, chart, chartBounds), ())
};

} // namespace ui::shell
