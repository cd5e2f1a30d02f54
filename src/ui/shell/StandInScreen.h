#pragma once

#include "ui/shell/ShellScreen.h"
#include "widgets/Label.h"

namespace ui::shell {

/// In place of a screen that is still to come: its name, and a button for each signal that it sends.
class StandInScreen : public ShellScreen {
public:
    engine::Ref<widgets::Label> title;
    engine::Ref<engine::Object> list; ///< takes the buttons
    engine::Ref<engine::Object> button; ///< a template
    std::vector<std::string> signals;
    /// What the back key sends: the first after the first methods screen, else the last.
    std::vector<std::string> backSignals;

    void OnStarted() override;

protected:
    void OnBackPressed() override;

private:
    void AddButton(const std::string& signal);

    BOOST_DESCRIBE_CLASS(StandInScreen, (ShellScreen), (title, list, button, signals, backSignals), (), ())
};

} // namespace ui::shell
