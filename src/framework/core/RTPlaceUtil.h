#pragma once

#include "widgets/Area.h"

namespace framework::core {

/// Sets a rectangle's anchors, as fractions of its parent's size. The offsets from the anchors to the rectangle's edges
/// stay the same.
class RTPlaceUtil {
public:
    static void SetVerticalMin(widgets::Area& rt, float value) {
        rt.SetAnchorMinMax({rt.AnchorMin().x, value}, rt.AnchorMax());
    }
    static void SetVerticalMax(widgets::Area& rt, float value) {
        rt.SetAnchorMinMax(rt.AnchorMin(), {rt.AnchorMax().x, value});
    }
    static void SetVerticalMinMax(widgets::Area& rt, float min, float max) {
        rt.SetAnchorMinMax({rt.AnchorMin().x, min}, {rt.AnchorMax().x, max});
    }
    static void SetHorizontalMin(widgets::Area& rt, float value) {
        rt.SetAnchorMinMax({value, rt.AnchorMin().y}, rt.AnchorMax());
    }
    static void SetHorizontalMax(widgets::Area& rt, float value) {
        rt.SetAnchorMinMax(rt.AnchorMin(), {value, rt.AnchorMax().y});
    }
    static void SetHorizontalMinMax(widgets::Area& rt, float min, float max) {
        rt.SetAnchorMinMax({min, rt.AnchorMin().y}, {max, rt.AnchorMax().y});
    }
};

} // namespace framework::core
