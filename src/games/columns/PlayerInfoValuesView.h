#pragma once

#include "engine/core/Format.h"
#include "records/Frame.h"
#include "widgets/Image.h"
#include "widgets/Label.h"

namespace games::columns {

/// Shows the player's value as text, with the limits of the range that it must reach. An indicator turns from yellow to
/// green when the first values arrive from the sensor.
class PlayerInfoValuesView : public engine::Component {
public:
    engine::Ref<widgets::Image> frameIndicator;
    engine::Ref<widgets::Label> dataInfo;
    std::string dataInfoFormat = "c: {0}, frame: {1}/{2}";
    engine::Color normalFrameIndicatorColor{0, 1, 0, 1};
    engine::Color badFrameIndicatorColor{1, 0.92156863f, 0.015686275f, 1};

    void SetDataInfo(int value, records::Frame frame) {
        dataInfo->text = engine::Format(dataInfoFormat, value, frame.bottom, frame.top);
    }
    void SetFrameStatus(bool isNormal) {
        frameIndicator->color = isNormal ? normalFrameIndicatorColor : badFrameIndicatorColor;
    }

private:
    BOOST_DESCRIBE_CLASS(PlayerInfoValuesView, (Component),
                         (frameIndicator, dataInfo, dataInfoFormat, normalFrameIndicatorColor, badFrameIndicatorColor),
                         (), ())
};

} // namespace games::columns
