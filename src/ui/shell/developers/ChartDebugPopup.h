#pragma once

#include "engine/scene/Object.h"
#include "ui/shell/developers/DebugScreenMsgUtil.h"

namespace ui::shell {

/// An overlay with debug charts. At present, no code adds data to the charts.
class ChartDebugPopup : public engine::Component {
public:
    void HideAll() { ///< also hides the texts of DebugScreenMsgUtil
        if (auto* texts = DebugScreenMsgUtil::Instance())
            texts->HideAll();
        for (const auto& chart : {calibrationChart, deviceValuesChart})
            if (chart)
                chart->SetActive(false);
    }

    /// Activates each chart once, so that it initialises itself.
    void OnStarted() override {
        for (const auto& chart : {calibrationChart, deviceValuesChart})
            if (chart) {
                chart->SetActive(true);
                chart->SetActive(false);
            }
    }

private:
    engine::Ref<engine::Object> calibrationChart, deviceValuesChart;

    BOOST_DESCRIBE_CLASS(ChartDebugPopup, (Component), (HideAll), (), (calibrationChart, deviceValuesChart))
};

} // namespace ui::shell
