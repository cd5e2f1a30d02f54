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

/// Drives the real application without a display, as a person would. Each command is one line; one that does not hold
/// throws PilotError.
class Pilot {
public:
    /// Files of this folder come before the application's own; it may be empty.
    explicit Pilot(std::filesystem::path assets) : assets(std::move(assets)) {}
    void Run(const std::string& line);

private:
    using Words = std::vector<std::string>;
    struct Command {
        const char* name;
        size_t least, most; ///< words after the name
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
    void SteerSensor(const Words& words);
    void LetPlay(const Words& words);
    void ChangePhone(const Words& words);
    void TakeShot(const Words& words);
    void Dump(const Words& words);

    void Start();
    void NeedScreen(); ///< starts, and throws while the application is in the background
    void RunFrames(int count);
    void Pass(double seconds); ///< of the clock; one frame at least
    /// False when it did not come true in time; in seconds of the clock.
    bool RunUntil(double seconds, const std::function<bool()>& ready);
    /// Waits for the object to lie still and open to a finger; gives its place in pixels.
    glm::vec2 Reach(const std::string& path);

    std::filesystem::path assets;
    std::string firstScene = app::Application::firstScene;
    std::unique_ptr<app::Application> application;
    std::optional<Player> player; ///< who steers the sensor, if anybody does
    Hand hand{[this](double seconds) { Pass(seconds); }};
};

} // namespace pilot
