#include "games/race/Vechicle.h"

#include "engine/core/Clock.h"
#include "engine/core/Random.h"
#include "engine/core/Rounding.h"
#include "engine/physics/Collider.h"
#include "games/race/CarGameManager.h"

namespace games::race {

using engine::Random;

void Vechicle::Init() {
    audioEngine = Get<engine::AudioSource>();
    allWheels = FrontWheels;
    allWheels.insert(allWheels.end(), RearWheels.begin(), RearWheels.end());
}

void Vechicle::InitConfig() {
    strafeSmoothTime = Settings().StrafeSmoothTime;
    isInited = true;
}

void Vechicle::SetOpponent(Vechicle* other) {
    opponent = other;
    prevDistanceToOpponent = GetDistanceTo(*other);
}

void Vechicle::SetSpeedTarget(float target, bool boosted) {
    SetBoosted(boosted);
    if (!speedLocked)
        speedTarget = boosted ? target : std::min(target, float(Settings().SpeedMax));
}

void Vechicle::SetBoosted(bool on) {
    if (isBoosted == on)
        return;
    isBoosted = on;
    strafeSmoothTime = Settings().StrafeSmoothTime * (on ? 0.2f : 1);
}

void Vechicle::SwitchColor() {
    if (bodyRenderer && bodyRenderer->material && colors.size() > 1)
        bodyRenderer->material->color = colors[size_t(Random::Shared().Range(0, int(colors.size()) - 1))];
}

/// Moves the car. Called in each rendered frame.
void Vechicle::OnUpdate(float seconds) {
    if (!isInited)
        return;
    RotateWheels(seconds);
    glm::vec3 place = GetTransform().Position();
    place.x = engine::SmoothDamp(place.x, lines[int(positionOnRoad)], strafeVelocity, strafeSmoothTime, seconds);
    place.z += speed * seconds;
    GetTransform().SetPosition(place);
}

void Vechicle::RotateWheels(float seconds) {
    const float part = speed / float(std::max(Settings().SpeedNominal, 1));
    const float angle = Settings().WheelRotateSpeed * part * engine::Clock::Frames(seconds);
    for (auto& wheel : allWheels)
        wheel->transform.RotateLocal({1, 0, 0}, angle);
}

/// Updates the speed, and changes the lane if necessary. Called in each physics step.
void Vechicle::OnFixedUpdate(float) {
    if (!isInited)
        return;
    speed = engine::Lerp(speed, inBrake ? 0 : speedTarget, Settings().SpeedAcceleration);
    UpdateEnginePitch();
    if (Settings().ManualControl)
        return;
    CheckOpponent();
    CheckObstacle();
}

void Vechicle::UpdateEnginePitch() {
    if (audioEngine && Settings().SpeedMax)
        audioEngine->pitch = float(engine::RoundHalfEven(speed * 100)) / 100 / float(Settings().SpeedMax) * 3;
}

void Vechicle::CheckOpponent() {
    if (!opponent)
        return;
    if (opponent->positionOnRoad == positionOnRoad && OpponentInFrontAndCanStrafe())
        SwitchRoadLine(Settings().OnChangedLineVechicle);
    if (OpponentBypassedNow())
        OnOpponentBypassed(state);
}

void Vechicle::CheckObstacle() {
    if (obstacles.empty() || !obstacles.front())
        return;
    const Obstacle& oldest = *obstacles.front();
    if (oldest.RoadPosition == positionOnRoad && ObstacleInFrontAndCanStrafe(oldest)) {
        pointsOnCurrentObstacle = true;
        SwitchRoadLine(Settings().OnChangedLineObstacle);
    }
    if (!ObstacleBypassedNow(oldest))
        return;
    if (pointsOnCurrentObstacle || Settings().OnBypassedObstacleAll)
        OnObstacleBypassed(state);
    pointsOnCurrentObstacle = false;
    obstacles.pop_front();
}

float Vechicle::GetDistanceTo(const Component& thing) const {
    return GetTransform().Position().z - thing.GetTransform().Position().z;
}

bool Vechicle::ObstacleInFrontAndCanStrafe(const Obstacle& obstacle) const {
    return std::abs(GetDistanceTo(obstacle)) < StrafeObstacleDistance();
}

bool Vechicle::ObstacleBypassedNow(const Obstacle& obstacle) const {
    const float distance = GetDistanceTo(obstacle);
    return distance > 0 && distance >= Settings().ObstacleBypassedDistanceOffset;
}

bool Vechicle::OpponentInFrontAndCanStrafe() const {
    const float distance = opponent ? GetDistanceTo(*opponent) : 0;
    return distance < 0 && -distance < StrafeOpponentDistance();
}

bool Vechicle::OpponentBypassedNow() {
    const float distance = GetDistanceTo(*opponent);
    const bool passes = distance > 0 && prevDistanceToOpponent <= 0;
    prevDistanceToOpponent = distance;
    return passes && distance > Settings().OpponentBypassedDistanceOffset;
}

/// Moves the car to a free lane, if there is one.
void Vechicle::SwitchRoadLine(bool withEvent) {
    const RoadLines available = GetAvailableRoadLines();
    if (available.empty())
        return;
    RoadLine line = GetRoadLineFrom(positionOnRoad);
    if (std::ranges::find(available, line) == available.end()) {
        const auto next = std::ranges::find_if(available, [this](RoadLine each) {
            return GetRoadsPositionDistance(positionOnRoad, each) == 1 &&
                   (state != VechicleState::Ai || !opponent ||
                    GetRoadsPositionDistance(opponent->positionOnRoad, each) != 1);
        });
        line = next != available.end() ? *next : Random::Shared().Pick(available);
    }
    positionOnRoad = line;
    if (withEvent)
        OnLineChanged(state);
}

Vechicle::RoadLines Vechicle::GetAvailableRoadLines() const {
    RoadLines available{RoadLine::EdgeLeft, RoadLine::Left, RoadLine::Right, RoadLine::EdgeRight};
    for (auto& obstacle : obstacles)
        if (obstacle && ObstacleInFrontAndCanStrafe(*obstacle))
            std::erase(available, obstacle->RoadPosition);
    if (OpponentInFrontAndCanStrafe())
        std::erase(available, opponent->positionOnRoad);
    return available;
}

RoadLine Vechicle::GetRoadLineFrom(RoadLine line) {
    if (line == RoadLine::EdgeLeft)
        return RoadLine::Left;
    if (line == RoadLine::EdgeRight)
        return RoadLine::Right;
    return RoadLine(int(line) + (Random::Shared().Range(0, 2) ? 1 : -1));
}

void Vechicle::OnTriggerExit(engine::Collider& other) {
    if (IsInGame() && state == VechicleState::Player && GameManager &&
        other.GetObject().Name().find("Block") != std::string::npos)
        GameManager->ExtendRoad();
}

} // namespace games::race
