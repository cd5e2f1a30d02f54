#pragma once

#include "widgets/Panel.h"

namespace ui::shell {

/// Charts lie on panels of their own, over the page that they belong to.
struct ChartCanvasUtils {
    /// The chart covers the placeholder from now on, wherever that goes.
    static void SetChartBoundsFromWidget(engine::Object& placeholder, widgets::Area& chartRect) {
        chartRect.SetAnchor(&placeholder);
    }

    /// The mask shows only what lies over the placeholder, and above the other area if there is one.
    static void SetRectMask2DBoundsFromWidget(engine::Object& placeholder, widgets::Panel& mask,
                                              engine::Object* bottomAnchor) {
        mask.SetAnchor(&placeholder);
        if (bottomAnchor)
            mask.bottom.Set(bottomAnchor, 1, 0);
        mask.UpdateAnchors();
    }
};

} // namespace ui::shell
