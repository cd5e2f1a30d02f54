#pragma once

#include "records/EFrameZoneType.h"
#include "widgets/Image.h"

namespace game_host {

/// A vertical bar that is filled up to the player's value, with a mark at each end of the target frame. All values are
/// fractions of the bar's height, 0..1.
class DeviceValueStatusView : public engine::Component {
public:
    engine::Ref<widgets::Image> progressBarImage; ///< its fillAmount shows the player's value
    /// Marks at the ends of the target frame. They must be anchored to the top of the bar.
    engine::Ref<widgets::Widget> topZone, bottomZone;
    engine::Color excelentResultColor{0, 1, 0, 1}; ///< colour for a value in the target frame
    engine::Color goodResultColor{1, 0.92156863f, 0.015686275f, 1}; ///< colour for a value near the target frame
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
                         (progressBarImage, topZone, bottomZone, excelentResultColor, goodResultColor, badResultColor,
                          progressInitialValue),
                         (), ())
};

} // namespace game_host
