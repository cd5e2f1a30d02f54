#pragma once

#include "engine/scene/Component.h"

namespace ui::shell {

/// A panel with buttons for developers. They open screens that users can't reach at present. Requires the setting
/// `developerMenus`.
class DeveloperPanel : public engine::Component {
public:
    // Called by the panel's buttons.

    /// Raises a signal of BiofeedbackUISignals. It only has an effect if the current screen has a transition for it.
    void Send(const std::string& signal);
    void AddBodySensors(); ///< makes the body sensors selectable as a product line

    void OnCreated() override;

private:
    BOOST_DESCRIBE_CLASS(DeveloperPanel, (Component), (Send, AddBodySensors), (), ())
};

} // namespace ui::shell
