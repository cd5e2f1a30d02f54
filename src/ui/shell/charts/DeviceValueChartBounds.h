#pragma once

#include "widgets/Label.h"

namespace ui::shell {

/// Where a chart goes on a page. It shows only while the chart does, or while its values are awaited.
class DeviceValueChartBounds : public engine::Component {
public:
    engine::Ref<engine::Object> loadingTex; ///< turns while values are awaited
    engine::Ref<widgets::Label> valueLabel; ///< for a value of its own; may be absent

private:
    BOOST_DESCRIBE_CLASS(DeviceValueChartBounds, (Component), (loadingTex, valueLabel), (), ())
};

} // namespace ui::shell
