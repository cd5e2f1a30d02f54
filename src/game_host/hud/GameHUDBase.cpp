#include "game_host/hud/GameHUDBase.h"

#include "game_host/core/ApplicationManager.h"

namespace game_host {

static engine::Event<>& PlayerChangedEvent() {
    return ApplicationManager::Instance().Player().Model().OnChanged;
}

void GameHUDBase::Init() {
    OnUpdateModel();
    PlayerChangedEvent().AddUnique({this, &GameHUDBase::UpdateModel});
    OnInit();
    isInited = true;
}

void GameHUDBase::Uninit() {
    isInited = false;
    PlayerChangedEvent().Remove({this, &GameHUDBase::UpdateModel});
    OnUninit();
}

void GameHUDBase::OnFrame(float) {
    if (isInited)
        OnUpdateUI();
}

} // namespace game_host
