#pragma once

#include "widgets/Panel.h"

namespace ui::shell {

/// Positions charts. Each chart has its own panel in front of the page.
struct ChartCanvasUtils {
    /// Anchors a chart to `placeholder`, the empty area that the page reserves for it. The chart then moves with the
    /// page.
    static void SetChartBoundsFromWidget(engine::Object& placeholder, widgets::Area& chartRect) {
        chartRect.SetAnchor(&placeholder);
    }

    /// Clips the panel to the list. If `bottomAnchor` isn't null, only the part above that object stays visible.
    static void SetRectMask2DBoundsFromWidget(engine::Object& list, widgets::Panel& mask,
                                              engine::Object* bottomAnchor) {
        mask.SetAnchor(&list);
        if (bottomAnchor)
            mask.bottom.Set(bottomAnchor, 1, 0);
        mask.UpdateAnchors();
    }
};

} // namespace ui::shell
