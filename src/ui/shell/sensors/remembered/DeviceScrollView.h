#pragma once

#include "ui/shell/sensors/remembered/DeviceScrollItem.h"
#include "widgets/Grid.h"

namespace ui::shell {

/// A list of the saved sensors. Destroys its object when the last sensor is removed.
class DeviceScrollView : public engine::Component {
public:
    void Init(const std::vector<records::DeviceDesc>& deviceDescs);
    void Clear();
    void OnHide();

private:
    void OnDeleteItem(engine::Object& item);

    engine::Ref<widgets::Grid> grid;
    engine::Ref<engine::Object> listItem; ///< template of a row

    BOOST_DESCRIBE_CLASS(DeviceScrollView, (Component), (), (), (grid, listItem))
};

} // namespace ui::shell
