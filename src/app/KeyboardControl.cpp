#include "app/KeyboardControl.h"

#include "device_sdk/SimulatedSensors.h"
#include "engine/host/Input.h"
#include "engine/host/SideBySideViewer.h"
#include "framework/texts/GetString.h"
#include "game_host/session/GameInstanceUtil.h"
#include "training/DeviceManager.h"
#include "widgets/InputRouter.h"
#include "widgets/UiRoot.h"

#include <random>

namespace app {

using device_sdk::SimulatedSensors;

void KeyboardControl::Create() {
    auto& world = engine::World::Get();
    world.KeepAcrossScenes(world.Instantiate(world.Template("KeyboardControl")));
}

void KeyboardControl::OnStarted() {
    // With the default seed, the simulated user's state would change in the same way after each start. So the results
    // would depend on how long after the start the user begins a game.
    SimulatedSensors::RunCommand("seed " + std::to_string(std::random_device()()));
}

void KeyboardControl::OnFrame(float seconds) {
    auto& input = engine::Input::Get();
    const int keys = int(input.IsDown(engine::Key::Up)) - int(input.IsDown(engine::Key::Down));
    const int more = keys != 0 ? keys : TouchedArrow();
    if (more != 0)
        usesTouch = keys == 0;
    // A positive `effort` makes the simulated user calmer. If the training method trains focus, the up arrow must make
    // them more tense, so it makes `effort` negative.
    const bool isCalibrating = IsCalibrating();
    const int effort = isCalibrating ? 0 : TrainsFocus() ? -more : more;
    const std::string command = isCalibrating ? "steady" : "live " + std::to_string(effort);
    if (std::exchange(lastCommand, command) != command)
        hasSimulation = SimulatedSensors::RunCommand(command);
    const bool isPlaying = hasSimulation && IsGameRunning();
    if (isPlaying)
        (effort != 0 ? secondsWithKeyHeld : secondsWithoutKey) += seconds;
    // A user who touches the screen beside the buttons may be looking for the hint's arrows.
    for (const auto& touch : input.Touches())
        if (touch.phase == engine::TouchPhase::Began && !widgets::InputRouter::ObjectAt(touch.position))
            secondsWithoutKey = 0;
    const bool isInViewer = engine::SideBySideViewer::Get().IsOn();
    secondsInViewer = isInViewer ? secondsInViewer + seconds : 0;
    const bool learnsToLook = isInViewer && secondsInViewer < maxHintSecondsInViewer;
    const bool learnsKeys =
        secondsWithKeyHeld < maxHintSecondsWithKeyHeld && secondsWithoutKey < maxHintSecondsWithoutKey;
    hint->SetActive(learnsToLook || (isPlaying && (learnsKeys || usesTouch)));
    if (!hint->IsActive())
        return;
    // While the hint explains how to press buttons, a press must reach a button behind its arrows.
    upArrow->SetActive(!learnsToLook);
    downArrow->SetActive(!learnsToLook);
    hintText->text = framework::GetString(learnsToLook    ? "text_person_in_viewer"
                                          : TrainsFocus() ? "text_person_focus"
                                                          : "text_person_calm");
    KeepHintOnTop();
}

/// Returns 1 while a finger or the mouse holds the hint's up arrow, -1 for its down arrow, otherwise 0.
int KeyboardControl::TouchedArrow() const {
    for (const auto& touch : engine::Input::Get().Touches()) {
        const auto* object = widgets::InputRouter::ObjectAt(touch.position);
        if (object && (object == upArrow.Get() || object == downArrow.Get()))
            return object == upArrow.Get() ? 1 : -1;
    }
    return 0;
}

bool KeyboardControl::IsGameRunning() {
    auto* game = game_host::GameInstanceUtil::Game();
    return game && game->Status().IsGameEntered() && game->Status().IsDevicesReady();
}

bool KeyboardControl::IsCalibrating() {
    auto* game = game_host::GameInstanceUtil::Game();
    const auto* device = game ? game->GetDeviceFor(0) : nullptr;
    return device && device->CalibrationState() != records::EDeviceCalibrationState::READY;
}

bool KeyboardControl::TrainsFocus() {
    const auto* devices = training::DeviceManager::Instance();
    return devices && devices->TrainsFocus();
}

/// Reactivates the hint if another UI root lies above it, because the root activated last is drawn on top.
void KeyboardControl::KeepHintOnTop() {
    if (&widgets::UiRoot::All().back()->GetObject() == &*hint)
        return;
    hint->SetActive(false);
    hint->SetActive(true);
}

} // namespace app
