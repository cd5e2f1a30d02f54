#include "games/columns/PlayerController.h"

namespace games::columns {

void PlayerController::Init(PlayerView& panel, game_host::IGameDevice& source) {
    view = &panel;
    device = &source;
    view->SetName(std::to_string(device->Id()));
    view->UpdateData(30, {20, 40}, records::EFrameZoneType::GREEN);
    view->UpdateFrameStatus(false);
}

void PlayerController::UpdateData() {
    view->UpdateData(device->ReadValue(), device->ReadCurrentFrame(), device->ReadColorGroup());
    view->UpdateFrameStatus(true);
}

} // namespace games::columns
