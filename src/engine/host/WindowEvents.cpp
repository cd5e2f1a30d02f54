#include "engine/host/WindowEvents.h"

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/display/DisplayServer.h"
#include "engine/host/DataFolderLock.h"
#include "engine/host/Input.h"
#include "engine/host/Phone.h"
#include "engine/host/SideBySideViewer.h"
#include "engine/scene/World.h"

#include <SDL2/SDL.h>

#include <algorithm>
#include <optional>

namespace engine {

static constexpr glm::vec2 simulatedFingerSpacing{60, 0};

/// Returns the key's code. For a non-Latin letter, returns the Latin letter on the same key, so that shortcuts such as
/// Ctrl+V also work with a Russian keyboard layout.
static SDL_Keycode LatinKeyCode(const SDL_Keysym& key) {
    constexpr SDL_Keycode lastLatin = 0x24f;
    const bool isLetter = key.scancode >= SDL_SCANCODE_A && key.scancode <= SDL_SCANCODE_Z;
    return isLetter && key.sym > lastLatin ? SDLK_a + (key.scancode - SDL_SCANCODE_A) : key.sym;
}

static std::optional<Key> KeyOf(const SDL_Keysym& pressed) {
    switch (LatinKeyCode(pressed)) {
    case SDLK_ESCAPE:
    case SDLK_AC_BACK:
        return Key::Back;
    case SDLK_RETURN:
    case SDLK_KP_ENTER:
        return Key::Enter;
    case SDLK_TAB:
        return Key::Tab;
    case SDLK_BACKSPACE:
        return Key::Backspace;
    case SDLK_DELETE:
        return Key::Delete;
    case SDLK_LEFT:
        return Key::Left;
    case SDLK_RIGHT:
        return Key::Right;
    case SDLK_UP:
        return Key::Up;
    case SDLK_DOWN:
        return Key::Down;
    case SDLK_HOME:
        return Key::Home;
    case SDLK_END:
        return Key::End;
    case SDLK_LSHIFT:
    case SDLK_RSHIFT:
        return Key::Shift;
    case SDLK_LCTRL:
    case SDLK_RCTRL:
        return Key::Control;
    case SDLK_a:
        return Key::A;
    case SDLK_c:
        return Key::C;
    case SDLK_d:
        return Key::D;
    case SDLK_v:
        return Key::V;
    case SDLK_x:
        return Key::X;
    default:
        return std::nullopt;
    }
}

/// Returns true for events that show that the user is present.
static bool IsUserInput(const SDL_Event& event) {
    switch (event.type) {
    case SDL_KEYDOWN:
    case SDL_MOUSEMOTION:
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEWHEEL:
    case SDL_FINGERDOWN:
    case SDL_JOYBUTTONDOWN:
        return true;
    default:
        return event.type == SDL_WINDOWEVENT && event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED;
    }
}

bool WindowEvents::HasEvents() {
    SDL_PumpEvents();
    return SDL_HasEvents(SDL_FIRSTEVENT, SDL_LASTEVENT);
}

void WindowEvents::ProcessEvents() {
    if (!RetryDataFolderLock()) {
        RequestWindowActivation(); // raises the window of the instance that uses the data folder now
        Phone::Get().Quit();
    }
    if (TakeWindowActivationRequest())
        RaiseWindow();
    SDL_Event event;
    while (SDL_PollEvent(&event)) {
        Clock::Get().RequestFullFrameRate();
        RunGuarded("Can't process a window event", [&] { ProcessEvent(event); });
    }
    UpdateMouseCursor();
    display.RefitWindow();
}

void WindowEvents::HandleMachineSleep(double totalSleepSeconds) {
    constexpr double minSleep = 1;
    if (totalSleepSeconds - handledSleepSeconds > minSleep) {
        Phone::Get().SetPaused(true); // until the next input, because the user may still be away
        display.MarkContextLost(); // some drivers lose the contents of GPU memory during sleep
        World::Get().Draw(); // shows the message that a game is paused, because no frames run until the next input
    }
    handledSleepSeconds = std::max(handledSleepSeconds, totalSleepSeconds);
}

void WindowEvents::HandleScreenLock(bool locked) {
    if (std::exchange(isScreenLocked, locked) != locked && !IsMinimised())
        Phone::Get().SetPaused(locked);
}

bool WindowEvents::IsMinimised() const {
    return SDL_GetWindowFlags(display.Window()) & SDL_WINDOW_MINIMIZED;
}

/// Hides the mouse cursor during games while the mouse isn't used, because it would cover the middle of the screen,
/// where the user has clicked "Start". Also hides it while the VR viewer is on, and centres it when the viewer is
/// turned on, because its position determines where the user looks.
void WindowEvents::UpdateMouseCursor() {
    constexpr double maxIdleSeconds = 3;
    const bool isViewerOn = SideBySideViewer::Get().IsOn();
    if (isViewerOn)
        lastMouseTime = Clock::Get().Seconds(); // shows the cursor when the viewer is turned off
    const bool isIdle = Clock::Get().Seconds() - lastMouseTime > maxIdleSeconds;
    SDL_ShowCursor(isViewerOn || (isIdle && Phone::Get().keepAwake) ? SDL_DISABLE : SDL_ENABLE);
    if (std::exchange(wasViewerOn, isViewerOn) || !isViewerOn || !display.HasWindow())
        return;
    glm::ivec2 size;
    SDL_GetWindowSize(display.Window(), &size.x, &size.y);
    SDL_WarpMouseInWindow(display.Window(), size.x / 2, size.y / 2);
}

/// Converts a mouse or touch position in the window to a position on the simulated phone's screen. While the VR viewer
/// is on, rotates the simulated user's head according to the mouse position instead, and returns the point on the
/// screen that the user looks at.
glm::vec2 WindowEvents::ConvertOrRotateHead(glm::vec2 inWindow) const {
    const auto position = display.WindowToScreen(inWindow);
    auto& viewer = SideBySideViewer::Get();
    if (!viewer.IsOn())
        return position;
    viewer.RotateHeadToMouse(position);
    return viewer.GazePosition();
}

/// Raises the window. Also flashes it, because not every desktop lets a window raise itself.
void WindowEvents::RaiseWindow() {
    SDL_Window* window = display.Window();
    if (!IsDisplayServerAvailable(window))
        return;
    if (IsMinimised())
        SDL_RestoreWindow(window);
    SDL_RaiseWindow(window);
    SDL_FlashWindow(window, SDL_FLASH_UNTIL_FOCUSED);
}

void WindowEvents::ProcessEvent(const SDL_Event& event) {
    auto& input = Input::Get();
    if (IsUserInput(event))
        lastInputTime = Clock::Get().Seconds();
    if (event.type == SDL_MOUSEMOTION || event.type == SDL_MOUSEBUTTONDOWN)
        lastMouseTime = Clock::Get().Seconds();
    // Resume a paused application on user input. While the screen is locked, ignore mouse movement, because the window
    // may still receive it just after locking. Any other input means that the lock screen has closed or crashed.
    if (IsUserInput(event) && !IsMinimised() && !(isScreenLocked && event.type == SDL_MOUSEMOTION))
        Phone::Get().SetPaused(false);
    switch (event.type) {
    case SDL_QUIT:
        Phone::Get().Quit();
        break;
    case SDL_WINDOWEVENT:
        ProcessWindowEvent(event.window.event);
        break;
    case SDL_KEYDOWN:
    case SDL_KEYUP:
        ProcessKey(event.key);
        break;
    case SDL_TEXTINPUT:
        if (!isLastKeyShortcut)
            input.Type(event.text.text);
        break;
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
        ProcessMouseButton(event.button);
        break;
    case SDL_MOUSEMOTION:
        input.Move(0, ConvertOrRotateHead({event.motion.x, event.motion.y}));
        break;
    case SDL_MOUSEWHEEL:
        input.TurnWheel({event.wheel.preciseX, event.wheel.preciseY});
        break;
    case SDL_FINGERDOWN:
    case SDL_FINGERMOTION:
    case SDL_FINGERUP:
        ProcessFinger(event.tfinger, int(event.type));
        break;
    case SDL_JOYDEVICEADDED:
        SDL_JoystickOpen(event.jdevice.which);
        break;
    case SDL_JOYBUTTONDOWN:
    case SDL_JOYBUTTONUP:
        if (event.jbutton.button <= 1)
            input.SetKey(event.jbutton.button == 0 ? Key::JoystickButton0 : Key::JoystickButton1,
                         event.type == SDL_JOYBUTTONDOWN);
        break;
    }
}

void WindowEvents::ProcessWindowEvent(int kind) {
    auto& phone = Phone::Get();
    bool hides = kind == SDL_WINDOWEVENT_MINIMIZED || kind == SDL_WINDOWEVENT_HIDDEN;
    bool shows = kind == SDL_WINDOWEVENT_RESTORED || kind == SDL_WINDOWEVENT_SHOWN;
    if (kind == SDL_WINDOWEVENT_FOCUS_GAINED || kind == SDL_WINDOWEVENT_FOCUS_LOST)
        phone.onFocusChanged.Raise(kind == SDL_WINDOWEVENT_FOCUS_GAINED);
    else if (hides != shows)
        phone.SetPaused(hides);
    if (!hides)
        display.OnWindowChanged(); // the window may have been uncovered, resized or moved to another desktop
}

void WindowEvents::ProcessKey(const SDL_KeyboardEvent& event) {
    auto& phone = Phone::Get();
    // Ignore Ctrl while AltGr is pressed. AltGr is used to type letters, but some remote desktops report it as Ctrl and
    // AltGr together.
    isLastKeyShortcut = (event.keysym.mod & KMOD_CTRL) && !(event.keysym.mod & KMOD_RALT);
    if (auto key = KeyOf(event.keysym))
        Input::Get().SetKey(*key, event.type == SDL_KEYDOWN);
    else if (event.keysym.sym == SDLK_F2 && event.type == SDL_KEYDOWN && !event.repeat)
        phone.SetVrFieldOfView(phone.IsInVrViewer() ? 0 : Phone::typicalVrFieldOfView);
}

void WindowEvents::ProcessMouseButton(const SDL_MouseButtonEvent& event) {
    if (event.button != SDL_BUTTON_LEFT)
        return;
    auto& input = Input::Get();
    auto position = ConvertOrRotateHead({event.x, event.y});
    bool down = event.type == SDL_MOUSEBUTTONDOWN;
    if (down)
        isThreeFingerTouch = SDL_GetModState() & KMOD_ALT;
    for (int touch = 0; touch < (isThreeFingerTouch ? 3 : 1); ++touch) {
        auto at = position + float(touch) * simulatedFingerSpacing;
        down ? input.Press(touch, at) : input.Release(touch, at);
    }
}

void WindowEvents::ProcessFinger(const SDL_TouchFingerEvent& event, int kind) {
    int touch = FindOrAddTouch(event.fingerId + 1, kind == SDL_FINGERDOWN);
    if (touch < 0)
        return;
    glm::ivec2 size;
    SDL_GetWindowSize(display.Window(), &size.x, &size.y);
    auto position = ConvertOrRotateHead(glm::vec2(event.x, event.y) * glm::vec2(size));
    auto& input = Input::Get();
    if (kind == SDL_FINGERDOWN)
        input.Press(touch, position);
    else if (kind == SDL_FINGERMOTION)
        input.Move(touch, position);
    else {
        input.Release(touch, position);
        fingers[size_t(touch)] = 0;
    }
}

/// Returns the touch index of a finger, or -1 if the finger is unknown. A new finger gets the lowest free index, which
/// is 0 if no other finger touches the screen.
int WindowEvents::FindOrAddTouch(int64_t finger, bool isNew) {
    auto found = std::ranges::find(fingers, isNew ? 0 : finger);
    if (found == fingers.end()) {
        if (!isNew)
            return -1;
        found = fingers.insert(found, 0);
    }
    *found = finger;
    return int(found - fingers.begin());
}

} // namespace engine
