#pragma once

#include "engine/scene/Component.h"

namespace ui::shell {

/// Opens screens that no ordinary way leads to. Only with the setting for developers.
class DeveloperPanel : public engine::Component {
public:
    // For its buttons.

    void Send(const std::string& signal); ///< counts on the screens that lead on by it
    void AddBodySensors(); ///< to the lines of sensors that can be chosen

    void OnCreated() override;

private:
    BOOST_DESCRIBE_CLASS(DeveloperPanel, (Component), (Send, AddBodySensors), (), ())
};

} // namespace ui::shell
