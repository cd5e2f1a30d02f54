#pragma once

#include "engine/core/Clock.h"
#include "engine/render/Display.h"

#include <cstdint>
#include <vector>

union SDL_Event;
struct SDL_KeyboardEvent;
struct SDL_MouseButtonEvent;
struct SDL_TouchFingerEvent;

namespace engine {

/// Translates events of the desktop window to events of the phone. The mouse is a finger, or three fingers with Alt. F2
/// puts the phone into a viewer or takes it out. In a viewer, the mouse turns the user's head.
class Window {
public:
    explicit Window(Display& display) : display(display) {}

    static bool HasEvents();
    void ReadEvents();
    /// Pauses the application if the machine has slept since the last call, because no event reports that. `seconds` is
    /// the machine's total time asleep.
    void HandleSleep(double seconds);
    /// Pauses the application while a lock screen covers the window.
    void HandleLock(bool locked);

private:
    void RaiseWindow();
    bool IsMinimised() const;
    void Read(const SDL_Event& event);
    void ReadWindowEvent(int kind);
    void ReadKey(const SDL_KeyboardEvent& event);
    void UpdateViewer();
    glm::vec2 PlaceOf(glm::vec2 inWindow) const;
    void ReadMouse(const SDL_MouseButtonEvent& event);
    void ReadFinger(const SDL_TouchFingerEvent& event, int kind);
    int TouchOf(int64_t finger, bool isNew);

    Display& display;
    std::vector<int64_t> fingers; ///< finger id of each touch; 0 if the touch is free
    bool threeFingers = false;
    bool isCommand = false; ///< the last key was pressed with Ctrl, so its text is ignored
    bool isInViewer = false; ///< true if the viewer was on at the last UpdateViewer()
    double slept = Clock::MachineSlept(); ///< seconds that the machine had slept by the last HandleSleep()
    bool isLocked = false; ///< true if the screen was locked at the last HandleLock()
};

} // namespace engine
