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

/// Duration of one cycle in seconds. In each cycle, the player's value is first in the target frame, then below it.
static constexpr double cycle = 24;
/// Distance between the player's value (0 to 100) and the target frame while the value is below it.
static constexpr double missDistance = 20;
/// Change of the simulated relaxation (0 to 1) per second, for each point by which the player's value (0 to 100)
/// differs from the intended value.
static constexpr double pace = 0.02;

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
    const double aim = isGoodPart ? (frame.bottom + frame.top) / 2.0 : frame.bottom - missDistance;
    const double missing = aim - device.ReadValueF() * 100;
    const double step = missing * pace * seconds * (training::DeviceManager::Instance()->TrainsFocus() ? -1 : 1);
    const double relax = std::clamp(SimulatedSensors::Read("relax") + step, 0.0, 1.0);
    SimulatedSensors::Steer("relax " + engine::ToJson(relax));
}

} // namespace pilot
