#pragma once

#include "engine/assets/Picture.h"
#include "engine/display/Display.h"
#include "engine/host/WindowEvents.h"

#include <optional>

namespace engine {

/// Runs the application frame by frame: reads the input, updates the world and shows it. There is at most one Host,
/// used only on the thread that created it. Its destructor raises Phone::onQuit and unloads all scenes.
class Host : public LifetimeTracked {
public:
    enum class View {
        Window, ///< opens a window if possible, otherwise runs without one
        Hidden, ///< runs without a window, and draws only for screenshots; for scripts and tests
    };

    /// Throws std::runtime_error if the machine can't render at all.
    explicit Host(View view);
    ~Host();

    void Run(); ///< runs frames until Phone::Quit() is called
    void RunFrame(); ///< waits until the next frame is due, and runs it unless the application is paused
    Picture TakeScreenshot(); ///< draws the current state without running a frame

private:
    void ChooseWhetherToDraw();
    void UpdateScreenSaver();
    void UpdateDisplayResolution();

    Display display;
    WindowEvents windowEvents;
    int64_t lastDrawTime = 0; ///< real time of the last drawn frame, in nanoseconds
    bool isScreenSaverDisabled = false;
};

} // namespace engine
