#include "ui/shell/StandInScreen.h"

#include "engine/core/EnumNames.h"
#include "engine/scene/World.h"
#include "ui/shell/BiofeedbackHUD.h"
#include "ui/shell/BiofeedbackUISignals.h"
#include "widgets/Button.h"

namespace ui::shell {

void StandInScreen::OnStarted() {
    ShellScreen::OnStarted();
    title->text = engine::EnumName(screenType);
    for (auto& signal : signals)
        AddButton(signal);
}

void StandInScreen::AddButton(const std::string& signal) {
    auto& made = engine::World::Get().Instantiate(*button, list);
    made.SetName(signal);
    made.Get<widgets::Label>()->text = signal;
    made.Get<widgets::Button>()->onClick.Add({this, [signal](StandInScreen* screen) {
                                                  if (screen->TakesActions())
                                                      BiofeedbackUISignals::Find(signal)->Raise();
                                              }});
}

void StandInScreen::OnBackPressed() {
    if (backSignals.empty())
        return;
    auto* hud = dynamic_cast<BiofeedbackHUD*>(Hud.Get());
    bool isFirst = hud && hud->PreviousScreenType == EUIScreens::MethodsSelectionScreenOne;
    BiofeedbackUISignals::Find(isFirst ? backSignals.front() : backSignals.back())->Raise();
}

} // namespace ui::shell
