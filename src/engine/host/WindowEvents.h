#pragma once

#include "engine/core/Clock.h"
#include "engine/display/Display.h"

#include <cstdint>
#include <vector>

union SDL_Event;
struct SDL_KeyboardEvent;
struct SDL_MouseButtonEvent;
struct SDL_TouchFingerEvent;

namespace engine {

/// Converts desktop window events to input for the simulated phone. The mouse acts as one finger, or as three while Alt
/// is held. F2 turns the simulated VR viewer on or off. While it is on, the mouse position determines where the user
/// looks.
class WindowEvents {
public:
    explicit WindowEvents(Display& display) : display(display) {}

    static bool HasEvents();
    void ProcessEvents();
    void ProcessEvent(const SDL_Event& event);
    /// Pauses the application if the machine has slept since the last call. Call this regularly, because no event
    /// reports the end of sleep. Pass Clock::TotalMachineSleepSeconds().
    void HandleMachineSleep(double totalSleepSeconds);
    /// Pauses the application while a lock screen covers the window.
    void HandleScreenLock(bool locked);
    double SecondsWithoutInput() const { return Clock::Get().Seconds() - lastInputTime; }

private:
    void RaiseWindow();
    bool IsMinimised() const;
    void ProcessWindowEvent(int kind);
    void ProcessKey(const SDL_KeyboardEvent& event);
    void UpdateMouseCursor();
    glm::vec2 ConvertOrRotateHead(glm::vec2 inWindow) const;
    void ProcessMouseButton(const SDL_MouseButtonEvent& event);
    void ProcessFinger(const SDL_TouchFingerEvent& event, int kind);
    int FindOrAddTouch(int64_t finger, bool isNew);

    Display& display;
    std::vector<int64_t> fingers; ///< for each touch index: the system's finger id + 1, or 0 if the index is free
    bool isThreeFingerTouch = false;
    bool isLastKeyShortcut = false; ///< true if the last key was pressed with Ctrl; its text is then ignored
    bool wasViewerOn = false; ///< true if the VR viewer was on at the last UpdateMouseCursor()
    /// Seconds that the machine had slept by the last HandleMachineSleep().
    double handledSleepSeconds = Clock::TotalMachineSleepSeconds();
    double lastInputTime = Clock::Get().Seconds();
    double lastMouseTime = 0; ///< value of Clock::Seconds() when the mouse was last moved or clicked
    bool isScreenLocked = false; ///< true if the screen was locked at the last HandleScreenLock()
};

} // namespace engine
