#pragma once

#include "records/EFrameZoneType.h"
#include "widgets/Image.h"

namespace game_host {

/// An upright bar filled by the value, with a mark at each end of the frame. All are parts of the bar's height, 0..1.
class DeviceValueStatusView : public engine::Component {
public:
    engine::Ref<widgets::Image> progressBarImage; ///< filled by its amount
    engine::Ref<widgets::Widget> topZone, bottomZone; ///< tied to the bar's top
    engine::Color excelentResultColor{0, 1, 0, 1}; ///< in the frame
    engine::Color goodResultColor{1, 0.92156863f, 0.015686275f, 1}; ///< near it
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
