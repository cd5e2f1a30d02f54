#pragma once

#include "engine/scene/Object.h"
#include "ui/shell/developers/DebugScreenMsgUtil.h"

namespace ui::shell {

/// Charts for developers, above the screen. Nothing fills them at present.
class ChartDebugPopup : public engine::Component {
public:
    void HideAll() { ///< also hides the developers' texts
        if (auto* texts = DebugScreenMsgUtil::Instance())
            texts->HideAll();
        for (const auto& chart : {calibrationChart, deviceValuesChart})
            if (chart)
                chart->SetActive(false);
    }

    /// Shows each chart once, so that it initialises itself.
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
