#include "pilot/Player.h"

#include "device_sdk/SimulatedSensors.h"
#include "engine/core/Json.h"
#include "engine/scene/World.h"
#include "game_host/session/GameInstanceUtil.h"
#include "training/DeviceManager.h"

#include <algorithm>
#include <cmath>

namespace pilot {

using device_sdk::SimulatedSensors;

/// Duration of one cycle in seconds. In each cycle, the simulated user first keeps the player's value in the target
/// frame (the range that the value must reach), then below this range.
static constexpr double cycle = 24;
/// Distance below the target frame at which the simulated user keeps the player's value (0 to 100) in the second part
/// of each cycle.
static constexpr double distanceBelowTargetFrame = 20;
/// Change in simulated relaxation (0 to 1) per second, per point of difference between the player's value (0 to 100)
/// and the intended value.
static constexpr double relaxationGain = 0.02;

Player::Player(double skill) : skill(skill) {
    engine::World::Get().onAnimate.Add({this, &Player::Play});
}

void Player::Play(float seconds) {
    auto* game = game_host::GameInstanceUtil::Game();
    if (!game || !game->IsInitialized() || !game->Status().IsDevicesReady())
        return;
    time += seconds;
    const auto& device = *game->GetDeviceFor(0);
    const auto frame = device.ReadCurrentFrame();
    const bool isGoodPart = std::fmod(time, cycle) < skill * cycle;
    const double aim = isGoodPart ? (frame.bottom + frame.top) / 2.0 : frame.bottom - distanceBelowTargetFrame;
    const double missing = aim - device.ReadValueF() * 100;
    const double step =
        missing * relaxationGain * seconds * (training::DeviceManager::Instance()->TrainsFocus() ? -1 : 1);
    const double relax = std::clamp(SimulatedSensors::Read("relax") + step, 0.0, 1.0);
    SimulatedSensors::RunCommand("relax " + engine::ToJson(relax));
}

} // namespace pilot
