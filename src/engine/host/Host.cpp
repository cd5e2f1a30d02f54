#include "engine/host/Host.h"

#include "engine/assets/AssetFiles.h"
#include "engine/assets/VectorPicture.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/display/DisplayServer.h"
#include "engine/host/Desktop.h"
#include "engine/host/Input.h"
#include "engine/host/LocalNotifications.h"
#include "engine/host/Phone.h"
#include "engine/host/RetryingFileWriter.h"
#include "engine/scene/World.h"
#include "engine/sound/SoundDevice.h"

#include <SDL2/SDL.h>

#include <algorithm>

namespace engine {

/// Sets SDL's hints, and returns the size of the simulated phone's screen. Must run before the display is created.
static glm::ivec2 ConfigureSdl(Host::View view) {
    BecomeMainThread();
    if (view == Host::View::Hidden)
        SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
    SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
    // The desktop shows this name as the application that keeps it awake.
    SDL_SetHint(SDL_HINT_APP_NAME, Phone::Get().productName.c_str());
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
    // Makes the input method display the text that is being composed, because the text fields show only finished text.
    SDL_SetHint(SDL_HINT_IME_INTERNAL_EDITING, "1");
    return Phone::Get().ScreenSize();
}

/// If the icon's file is missing, as in tests, the desktop shows its default icon.
static void SetWindowIcon(SDL_Window* window) {
    const auto svg = ReadAsset("icon.svg");
    if (!svg)
        return;
    const Picture icon = DrawSvg(*svg);
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormat(0, icon.Width(), icon.Height(), 32, SDL_PIXELFORMAT_RGBA32);
    for (int y = 0; surface && y < icon.Height(); ++y) // SDL's first row is at the top, Picture's at the bottom
        std::copy_n(&icon.At(0, icon.Height() - 1 - y), icon.Width(),
                    reinterpret_cast<Picture::Pixel*>(static_cast<uint8_t*>(surface->pixels) + y * surface->pitch));
    SDL_SetWindowIcon(window, surface);
    SDL_FreeSurface(surface);
}

Host::Host(View view) : display(ConfigureSdl(view), Phone::Get().productName), windowEvents(display) {
    if (view == View::Window)
        SoundDevice::StartAudioOutputThread();
    display.SetVsync(false);
    SetDesktopServicesEnabled(display.HasWindow());
    if (display.HasWindow())
        RunGuarded("Cannot show the window's icon", [&] { SetWindowIcon(display.Window()); });
    else if (view == View::Window)
        Log::Warning("This machine can't open windows, so the application runs without one. Press Ctrl+C to end it.");
    Phone::Get().onScreenChanged.Add({this, &Host::UpdateDisplayResolution});
    Phone::Get().onPausedChanged.Add({this, &SoundDevice::SetPaused});
}

Host::~Host() {
    RunGuarded("An onQuit handler failed", [] { Phone::Get().onQuit.Raise(); });
    World::Get().UnloadAll();
    RetryingFileWriter::Get().RetryWrites();
    SetDesktopServicesEnabled(false);
}

void Host::Run() {
    auto& phone = Phone::Get();
    RunFrame();
    SDL_InitSubSystem(SDL_INIT_JOYSTICK); // after the first frame, because searching for joysticks takes a while
    WatchDesktopLock();
    while (!phone.IsQuitting())
        RunFrame();
}

void Host::RunFrame() {
    auto& clock = Clock::Get();
    clock.WaitForNextFrame(&WindowEvents::HasEvents);
    windowEvents.ProcessEvents();
    // Pauses the application after the machine has slept, and while the screen is locked. Never pauses it without a
    // window, because no input could end the pause.
    if (display.HasWindow()) {
        windowEvents.HandleMachineSleep(Clock::TotalMachineSleepSeconds());
        windowEvents.HandleScreenLock(IsDesktopLocked());
    }
    UpdateScreenSaver();
    RunGuarded("Can't update the notifications", [] { LocalNotifications::Get().Update(); });
    RetryingFileWriter::Get().Update();
    if (Phone::Get().IsPaused()) {
        display.Present(); // repeats the last frame, in case the window was uncovered during the pause
        return clock.SleepPausedFrame();
    }
    clock.BeginFrame();
    RunGuarded("Can't process the input", [] { Input::Get().BeginFrame(); });
    ChooseWhetherToDraw();
    World::Get().RunFrame();
    display.Present();
}

/// Decides whether to draw this frame. Nothing is drawn if there is no window. If Clock::Speed() isn't 1, only four
/// frames per real second are drawn, because drawing would slow the clock down.
void Host::ChooseWhetherToDraw() {
    constexpr int64_t minDrawInterval = Clock::second / 4;
    int64_t now = int64_t(SDL_GetTicks64()) * 1'000'000;
    bool due = Clock::Get().Speed() == 1 || now - lastDrawTime >= minDrawInterval;
    display.SetDrawingEnabled(display.HasWindow() && due);
    if (due)
        lastDrawTime = now;
}

/// Disables the screen saver if Phone::keepAwake is true, except while the application is paused. Also enables it after
/// two hours without input, because the user has probably left, and the desktop must be able to lock and sleep.
void Host::UpdateScreenSaver() {
    constexpr double maxSecondsWithoutInput = 2 * 60 * 60; // longer than a game, in which there is nothing to press
    const bool isNeeded = Phone::Get().keepAwake && !Phone::Get().IsPaused() &&
                          windowEvents.SecondsWithoutInput() < maxSecondsWithoutInput;
    if (std::exchange(isScreenSaverDisabled, isNeeded) != isNeeded)
        isNeeded ? SDL_DisableScreenSaver() : EnableScreenSaver(display.Window());
}

void Host::UpdateDisplayResolution() {
    display.SetResolution(Phone::Get().ScreenSize());
}

Picture Host::TakeScreenshot() {
    display.SetDrawingEnabled(true);
    display.RequestFullRedraw();
    World::Get().Draw();
    return display.Read();
}

} // namespace engine
