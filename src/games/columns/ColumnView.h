#pragma once

#include "games/columns/DeviceViewBase.h"

namespace games::columns {

/// A bar whose length shows the player's value.
class ColumnView : public DeviceViewBase {
public:
    engine::Ref<widgets::Image> columnFill;

    void SetData(int value);
    void SetColor(engine::Color color) override { columnFill->color = color; }

private:
    BOOST_DESCRIBE_CLASS(ColumnView, (DeviceViewBase), (columnFill), (), ())
};

} // namespace games::columns
