#pragma once

#include "records/EFrameZoneType.h"
#include "widgets/Image.h"

namespace game_host {

/// A vertical bar that is filled up to the player's value. Two marks show the limits of the target frame (the range
/// that this value must reach). All values are fractions of the bar's height, 0..1.
class DeviceValueStatusView : public engine::Component {
public:
    engine::Ref<widgets::Image> progressBarImage; ///< its fillAmount shows the player's value
    /// Anchor these marks for the target frame to the top of the bar.
    engine::Ref<widgets::Widget> topLimitMark, bottomLimitMark;
    /// Colours of the bar: excelentResultColor if the player's value is in the target frame, goodResultColor if the
    /// value is near it, badResultColor if the value is far from it.
    engine::Color excelentResultColor{0, 1, 0, 1};
    engine::Color goodResultColor{1, 0.92156863f, 0.015686275f, 1};
    engine::Color badResultColor{1, 0, 0, 1};
    float progressInitialValue = 1;

    void Initialize();
    void SetProgressValues(float current, float topTargetZone, float bottomTargetZone);
    void SetProgressColorType(records::EFrameZoneType type);

private:
    void UpdateProgressZones(float top, float bottom);
    void PlaceMark(widgets::Widget* mark, float height);

    float lastTopTargetZone = 0.7f;
    float lastBottomTargetZone = 0.5f;

    BOOST_DESCRIBE_CLASS(DeviceValueStatusView, (Component),
                         (progressBarImage, topLimitMark, bottomLimitMark, excelentResultColor, goodResultColor,
                          badResultColor, progressInitialValue),
                         (), ())
};

} // namespace game_host
