#include "games/race/CarsController.h"

#include "engine/core/Format.h"
#include "engine/core/Log.h"
#include "engine/core/Rounding.h"
#include "engine/core/SmoothingFactor.h"
#include "engine/host/Input.h"
#include "game_host/core/ApplicationManager.h"

#include <cmath>

namespace games::race {

void CarsController::Init() {
    if (cam) {
        cam->GetObject().SetParent(&player->GetObject());
        cam->GetTransform().SetLocalPosition(camOffset);
        bonuseTween = cam->Get<widgets::PlayTween>();
    }
    startPosition = player->GetTransform().Position();
    player->SetOpponent(opponent);
    opponent->SetOpponent(player);
}

void CarsController::StartCars() {
    countDownBoost = Settings().ChargeTime;
    player->InitConfig();
    opponent->InitConfig();
    player->OnLineChanged.Add({this, &CarsController::OnLineChanged});
    player->OnObstacleBypassed.Add({this, &CarsController::OnObstacleBypassed});
    player->OnOpponentBypassed.Add({this, &CarsController::OnOpponentBypassed});
    opponent->OnOpponentBypassed.Add({this, &CarsController::OnOpponentBypassed});
    isInited = true;
}

void CarsController::Dispose() {
    player->OnLineChanged.Remove({this, &CarsController::OnLineChanged});
    player->OnObstacleBypassed.Remove({this, &CarsController::OnObstacleBypassed});
    player->OnOpponentBypassed.Remove({this, &CarsController::OnOpponentBypassed});
    opponent->OnOpponentBypassed.Remove({this, &CarsController::OnOpponentBypassed});
    isInited = false;
}

void CarsController::ExitCars() {
    DisablePointsReach();
    CountDistanceForAchieves();
}

void CarsController::AddNextObstacle(Obstacle& obstacle) {
    player->AddNextObstacle(obstacle);
    opponent->AddNextObstacle(obstacle);
}

float CarsController::DistanceToEnemy() const {
    return opponent->GetTransform().Position().z - player->GetTransform().Position().z;
}

float CarsController::NominalValue() {
    const auto& now = Device().UpdatableStatus;
    if (Device().IsConnected())
        return now.Frame().Middle();
    return records::Frame{Settings().LowValue, Settings().UpValue}.Middle();
}

/// Updates the speed of both cars, the points multiplier and the boost. Called in each physics step.
void CarsController::OnFixedUpdate(float seconds) {
    if (!isInited || playerStatus != PlayerCompeteState::None)
        return;
    if (Status().IsMenuPaused() || !Status().IsDevicesReady()) {
        StopCars();
    } else {
        UpdateSpeed();
        const float nominal = float(Settings().SpeedNominal);
        const bool leads = DistanceToEnemy() > Settings().DistanceToLose;
        opponent->SetSpeedTarget(leads ? std::min(player->SpeedTarget(), nominal) : nominal, false);
        CheckBonuse(seconds);
        CheckBoost(seconds);
    }
    CheckManualControl();
}

void CarsController::StopCars() {
    player->SetSpeedTarget(0, false);
    player->SetInBreak(true);
    opponent->SetSpeedTarget(0, false);
}

void CarsController::UpdateSpeed() {
    const auto& settings = Settings();
    const float nominal = float(settings.SpeedNominal);
    const auto& now = Device().UpdatableStatus;
    const float value = float(now.DeviceValue), bottom = float(now.BottomFrameZone), top = float(now.TopFrameZone);
    const float middle = NominalValue(), half = std::abs(middle - bottom), away = std::abs(value - middle);
    const float near = float(settings.NeutralDiffValue);
    inZone = away <= half;
    if (inZone) {
        // `closeness` is 1 in the middle of the target frame, and 0 at its edges.
        const float closeness = half > 0 ? 1 - away / half : 1;
        const float boost = isBoosted ? float(settings.SpeedMax) : 0;
        player->SetSpeedLock(false);
        player->SetInBreak(false);
        player->SetSpeedTarget(boost + nominal + closeness * (float(settings.SpeedMax) - nominal), isBoosted);
    } else if ((bottom - near < value && value < bottom) || (top < value && value < top + near)) {
        player->SetSpeedTarget(std::min(player->Speed(), nominal), false);
        player->SetInBreak(false);
        player->SetSpeedLock(true);
    } else if (value < bottom - near || value > top + near) {
        player->SetSpeedLock(false);
        player->SetSpeedTarget(float(settings.SpeedNeutral), false);
        player->SetInBreak(true);
    }
}

// Functions for the points multiplier and the boost. Both depend on how long the player's value stays in the target
// frame (the range that this value must reach).

int CarsController::MultiplierValue() const {
    const auto& multipliers = Settings().BonusesMultipliers;
    return multipliers.empty() ? 1 : multipliers[std::min(multiplierIndex, multipliers.size() - 1)];
}

float CarsController::MultiplierTimePercent() const {
    const auto& times = Settings().BonusesTime;
    const float whole = times.empty() ? 0 : times[std::min(multiplierIndex, times.size() - 1)];
    return whole > 0 ? bonuseTime / whole : 0;
}

void CarsController::CheckBonuse(float seconds) {
    const auto& times = Settings().BonusesTime;
    const size_t steps = std::min(times.size(), Settings().BonusesMultipliers.size());
    if (!steps)
        return;
    const bool isLast = multiplierIndex + 1 >= steps;
    if (inZone) {
        if (isLast && bonuseTime > times[multiplierIndex])
            return;
        bonuseTime += seconds;
        if (!isLast && bonuseTime > times[multiplierIndex]) {
            bonuseTime = 0;
            ++multiplierIndex;
        }
        return;
    }
    bonuseTime -= seconds;
    if (bonuseTime < 0)
        bonuseTime = multiplierIndex > 0 ? times[--multiplierIndex] : 0;
}

void CarsController::CheckBoost(float seconds) {
    if (isBoosted || inZone)
        countDownBoost -= seconds;
    else
        countDownBoost = std::min(countDownBoost + seconds, Settings().ChargeTime);
    if (countDownBoost < 0)
        isBoosted ? EndBoost() : StartBoost();
}

void CarsController::StartBoost() {
    countDownBoost = Settings().InBoostTime;
    if (bostAudio)
        bostAudio->Play();
    if (bonuseTween)
        bonuseTween->PlayForward();
    isBoosted = true;
}

void CarsController::EndBoost() {
    countDownBoost = Settings().ChargeTime;
    if (bonuseTween)
        bonuseTween->PlayReverse();
    isBoosted = false;
}

void CarsController::CheckManualControl() {
    if (!Settings().ManualControl)
        return;
    const auto& input = engine::Input::Get();
    const int line = int(player->PositionOnRoad());
    if (input.WentUp(engine::Key::Right) || input.WentUp(engine::Key::JoystickButton1))
        SwitchRoadLine(RoadLine(std::min(line + 1, int(RoadLine::EdgeRight))));
    if (input.WentUp(engine::Key::Left) || input.WentUp(engine::Key::JoystickButton0))
        SwitchRoadLine(RoadLine(std::max(line - 1, int(RoadLine::EdgeLeft))));
}

void CarsController::SwitchRoadLine(RoadLine line) {
    player->SetRoadLine(line);
    engine::Log::Info(engine::Format("[CarsController][SwitchRoadLine] set line to: {0}", line));
}

/// Updates the camera and the opponent. Called in each rendered frame.
void CarsController::OnUpdate(float seconds) {
    if (!isInited)
        return;
    if (cam) {
        const float z = cam->GetTransform().LocalPosition().z;
        const float speedPart = PlayerSpeedMax() > 0 ? PlayerSpeed() / PlayerSpeedMax() : 0;
        const float wanted = camOffset.z + camMoveZOffset * speedPart;
        const float part = engine::SmoothingFactor(camSmooth, seconds);
        cam->GetTransform().SetLocalPosition({camOffset.x, camOffset.y, engine::Lerp(z, wanted, part)});
    }
    UpdateOpponent(seconds);
    CountDistanceForAchieves();
}

void CarsController::CountDistanceForAchieves() {
    const int driven = engine::Truncate(Distance());
    if (driven > distanceCountedForAchieves)
        Managers().Achieves().AddCustomPoints(driven - std::exchange(distanceCountedForAchieves, driven),
                                              DrivenDistance);
}

void CarsController::UpdateOpponent(float seconds) {
    const auto& settings = Settings();
    opponentsBonuse = settings.OpponentBouneseMin;
    const float ahead = DistanceToEnemy();
    if (ahead < -settings.DistanceToWin && PlayerSpeed() > float(settings.SpeedNominal)) {
        countDown -= seconds;
        if (countDown < 0)
            SwitchOpponent();
        else
            PlaceOpponentAhead(-settings.DistanceToWin);
        return;
    }
    if (ahead < -settings.OpponentBypassedDistanceOffset)
        countDown = settings.SwitchOpponentTime;
    if (ahead > settings.DistanceToLose)
        PlaceOpponentAhead(settings.DistanceToLose);
}

void CarsController::PlaceOpponentAhead(float ahead) {
    glm::vec3 place = opponent->GetTransform().Position();
    place.z = player->GetTransform().Position().z + ahead;
    opponent->GetTransform().SetPosition(place);
}

void CarsController::SwitchOpponent() {
    engine::Log::Info("[CarsController][SwitchOpponent]");
    opponent->SwitchColor();
    opponent->Reset();
    PlaceOpponentAhead(Settings().DistanceToLose);
    opponentsBonuse = Settings().OpponentBounuseMax;
    if (!Status().IsMenuPaused())
        AddPoints(Settings().PointsOnChangedOpponent, checkZoneOnOpponentChanged);
    Managers().Achieves().AddCustomPoints(1, ChangedOpponents);
}

// Handlers of the events that give points.

void CarsController::OnLineChanged(VechicleState who) {
    if (who == VechicleState::Player)
        AddPoints(Settings().PointsOnChangedLine, checkZoneOnLineChanged);
}

void CarsController::OnObstacleBypassed(VechicleState who) {
    if (who != VechicleState::Player)
        return;
    AddPoints(Settings().PointsOnBypassedObstacle, checkZoneOnObstacleBypassed);
    Managers().Achieves().AddCustomPoints(1, BypassedObstacles);
}

void CarsController::OnOpponentBypassed(VechicleState who) {
    if (who == VechicleState::Ai)
        AddPoints(Settings().PointsOnBypassedPlayer, checkZoneOnPlayerBypassed);
    else
        AddPoints(Settings().PointsOnBypassedOpponent, checkZoneOnOpponentBypassed);
}

void CarsController::AddPoints(int points, bool checkInZone) {
    if (!pointsEnabled || (checkInZone && !inZone))
        return;
    const int total = opponentsBonuse + points * MultiplierValue();
    if (game_host::ApplicationManager::Instance().Player().AddPoints(total))
        Managers().Achieves().AddPoints(total);
}

} // namespace games::race
