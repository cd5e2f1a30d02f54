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

/// Turns what happens to the desktop's window into what happens to the phone. The mouse is a finger; with Alt held it
/// is three. F2 puts the phone into a viewer, and takes it out again: there the mouse turns the person's head.
class Window {
public:
    explicit Window(Display& display) : display(display) {}

    static bool HasEvents();
    void ReadEvents();
    /// No event tells that a laptop was closed: only the seconds that the machine has slept so far.
    void FollowSleep(double seconds);
    /// Nor does one tell that a lock screen covers the window.
    void FollowLock(bool locked);

private:
    void ComeForward();
    bool IsMinimised() const;
    void Read(const SDL_Event& event);
    void ReadWindowEvent(int kind);
    void ReadKey(const SDL_KeyboardEvent& event);
    void FollowViewer();
    glm::vec2 PlaceOf(glm::vec2 inWindow) const;
    void ReadMouse(const SDL_MouseButtonEvent& event);
    void ReadFinger(const SDL_TouchFingerEvent& event, int kind);
    int TouchOf(int64_t finger, bool isNew);

    Display& display;
    std::vector<int64_t> fingers; ///< by their touch's number; 0 is free
    bool threeFingers = false;
    bool isCommand = false; ///< the last key came with Ctrl: what it would type is not meant
    bool isInViewer = false; ///< the phone, when it looked last
    double slept = Clock::MachineSlept(); ///< likewise
    bool isLocked = false; ///< likewise
};

} // namespace engine
