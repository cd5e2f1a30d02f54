#pragma once

#include "app/Application.h"
#include "pilot/Hand.h"
#include "pilot/Player.h"

#include <filesystem>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace pilot {

/// Runs the real application, by default without a window, and controls it like a user. Run() executes one command, and
/// throws PilotError if the command fails. The application starts in English, whatever the desktop's language is.
class Pilot {
public:
    /// `assets` is a folder with files that replace the application's own files. The path may be empty.
    explicit Pilot(std::filesystem::path assets, engine::Host::View view = engine::Host::View::Hidden);
    void Run(const std::string& line);

private:
    using Words = std::vector<std::string>;
    struct Command {
        const char* name;
        size_t minWords, maxWords; ///< after the name
        void (Pilot::*run)(const Words& words);
        const char* use;
    };
    static const std::vector<Command> commands;

    void SetSpeed(const Words& words);
    void LoadScene(const Words& words);
    void Tap(const Words& words);
    void Hold(const Words& words);
    void Drag(const Words& words);
    void Press(const Words& words);
    void Move(const Words& words);
    void Release(const Words& words);
    void Type(const Words& words);
    void PressKey(const Words& words);
    void PressBack(const Words& words);
    void Pause(const Words& words);
    void Resume(const Words& words);
    void Kill(const Words& words);
    void Wait(const Words& words);
    void WaitUntil(const Words& words);
    void RunSensorCommand(const Words& words);
    void StartSimulatedPlayer(const Words& words);
    void SetPhoneSetting(const Words& words);
    void TakeScreenshot(const Words& words);
    void SaveTreeDump(const Words& words);

    void Start();
    void StartAndRequireForeground(); ///< throws if the application is in the background
    void RunFrames(int count);
    void Pass(double seconds); ///< runs the application for `seconds` of its own clock, but for at least one frame
    /// Runs frames until `ready` returns true. Returns false if that takes longer than `seconds` of the
    /// application's clock, or if the application quits.
    bool RunUntil(double seconds, const std::function<bool()>& ready);
    /// Waits until an object has stopped moving and can be touched. Returns its position in pixels.
    glm::vec2 WaitUntilTappable(const std::string& path);

    std::filesystem::path assets;
    engine::Host::View view;
    std::string firstScene = app::Application::firstScene;
    std::unique_ptr<app::Application> application;
    std::optional<Player> player; ///< the simulated player, if there is one; it controls the sensor
    Hand hand{[this](double seconds) { Pass(seconds); }};
};

} // namespace pilot
