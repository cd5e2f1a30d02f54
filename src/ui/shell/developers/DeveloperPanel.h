#pragma once

#include "engine/scene/Component.h"

namespace ui::shell {

/// A panel for developers. Its buttons open screens that users can't currently reach. Only visible if the setting
/// `developerMenus` is on.
class DeveloperPanel : public engine::Component {
public:
    // Called by the panel's buttons.

    /// Raises the signal with this name. Nothing happens if the current screen has no transition for this signal.
    void Send(const std::string& signal);
    void EnableBodySensors(); ///< lets the user select body sensors as well as headbands

    void OnCreated() override;

private:
    BOOST_DESCRIBE_CLASS(DeveloperPanel, (Component), (Send, EnableBodySensors), (), ())
};

} // namespace ui::shell
