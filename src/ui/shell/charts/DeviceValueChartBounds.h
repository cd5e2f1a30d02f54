#pragma once

#include "widgets/Label.h"

namespace ui::shell {

/// The area of a page in which a chart is drawn. Its object is only active while the chart is shown or loading.
class DeviceValueChartBounds : public engine::Component {
public:
    engine::Ref<engine::Object> loadingTex; ///< a spinner, visible while the chart is loading
    engine::Ref<widgets::Label> valueLabel; ///< shows a single value, such as the highest one; may be null

private:
    BOOST_DESCRIBE_CLASS(DeviceValueChartBounds, (Component), (loadingTex, valueLabel), (), ())
};

} // namespace ui::shell
