#include "games/hunt/tools/DebugUI.h"

#include "game_host/core/ApplicationManager.h"

namespace games::hunt {

void DebugUI::OnGameEntered() {
    const bool isDebug = game_host::ApplicationManager::Instance().Configs().Config()->Common.ShowDebug;
    if (debugToggle) {
        debugToggle->SetValueSilently(isDebug);
        debugToggle->onChange.AddUnique({this, &DebugUI::OnToggled});
    }
    SetDebug(isDebug);
}

void DebugUI::SetDebug(bool value) {
    for (auto& object : debugObjects)
        object->SetActive(value);
}

} // namespace games::hunt
