#include "games/flight/PlanesGameHUD.h"

#include "engine/core/Format.h"
#include "framework/texts/GetString.h"
#include "game_host/core/ApplicationManager.h"
#include "game_host/session/GameInstanceUtil.h"

namespace games::flight {

using framework::GetString;
using game_host::GameInstanceUtil;

game_host::PlayerModel& PlanesGameHUD::Player() {
    return game_host::ApplicationManager::Instance().Player().Model();
}

game_host::IGameDevice& PlanesGameHUD::Device() {
    return *GameInstanceUtil::Game()->GetDeviceFor(0);
}

void PlanesGameHUD::SetText(widgets::Label* label, const widgets::LocalizedText& text) {
    if (label)
        label->SetText(text);
}

void PlanesGameHUD::OnUpdateUI() {
    if (SliderHandleImage)
        SliderHandleImage->color =
            GameInstanceUtil::Game()->Status().TrainingModeIsActive() ? SliderTrainingColor : engine::Color(1);
    if (Slider)
        Slider->SetValue(Device().ReadCurrentFrame().Middle() * 0.01f);
}

void PlanesGameHUD::OnUpdateModel() {
    SetText(LabelPoints, engine::Format("{0}", Player().Points()));
    SetText(LabelRecord,
            [record = Player().MaxPoints()] { return engine::Format("{0} {1}", GetString("label_record"), record); });
}

} // namespace games::flight
