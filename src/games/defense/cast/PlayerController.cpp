#include "games/defense/cast/PlayerController.h"

namespace games::defense {

void PlayerController::OnCreated() {
    if (!iAreaDetector)
        iAreaDetector = Get<IDetectorEnemy>();
}

void PlayerController::OnDisabled() {
    if (iAreaDetector)
        iAreaDetector->OnTargetDetection.Remove({this, &PlayerController::SetTarget});
}

void PlayerController::OnGameEntered() {
    const engine::Object& bars = deviceDisplayObject ? *deviceDisplayObject : GetObject();
    deviceDisplay = bars.Get<game_host::IDeviceDisplaing>();
    frameDisplay = bars.Get<game_host::IFrameDisplaing>();
    castDisplay = (progresDisplayObject ? *progresDisplayObject : GetObject()).Get<ICastProgresDisplaing>();
}

void PlayerController::SetTarget(engine::Object* target) {
    currentTarget = target;
    currentEnemyGroup = target ? target->Get<EnemyGroup>() : nullptr;
}

float PlayerController::CalculateCastProgress(float topBorder, float bottomBorder, float deviceValue, float progres,
                                              float speed, float seconds) {
    const bool isInside = bottomBorder <= deviceValue && deviceValue <= topBorder;
    return isInside ? progres + speed * seconds : progres;
}

void PlayerController::OnGameTick(float seconds) {
    if (!Status().IsDevicesReady())
        return;
    const auto frame = Device().ReadCurrentFrame();
    const float value = Device().ReadValueF();
    // Divide by 100 instead of multiplying by 0.01f. 60 * 0.01f is less than 0.6f, so a value on the upper border would
    // count as outside.
    const float bottom = float(frame.bottom) / 100, top = float(frame.top) / 100;
    progressCast = CalculateCastProgress(top, bottom, value, progressCast, speedProgresCast, seconds);

    deviceDisplay->UpdateData(value);
    frameDisplay->UpdateData(bottom, top, (bottom + top) * 0.5f);
    castDisplay->UpdateData(progressCast / 100);
    ReleaseSpellIfReady();
}

void PlayerController::ReleaseSpellIfReady() {
    if (!currentTarget || !currentEnemyGroup || progressCast < 100 || !currentEnemyGroup->isKillable)
        return;
    progressCast = 0;
    OnProgressCastFinihed();
    currentTarget = nullptr;
    isCasting = false;
}

} // namespace games::defense
