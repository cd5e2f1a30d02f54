#pragma once

#include "engine/scene/Component.h"

namespace ui::shell {

/// Opens screens that users can't reach at present. Requires the setting `developerMenus`.
class DeveloperPanel : public engine::Component {
public:
    // Handlers of its buttons.

    void Send(const std::string& signal); ///< only works on screens with a transition for this signal
    void AddBodySensors(); ///< makes their product line selectable

    void OnCreated() override;

private:
    BOOST_DESCRIBE_CLASS(DeveloperPanel, (Component), (Send, AddBodySensors), (), ())
};

} // namespace ui::shell
