#pragma once

#include "engine/assets/Picture.h"
#include "engine/host/Window.h"
#include "engine/render/Display.h"

#include <optional>

namespace engine {

/// Runs the application frame by frame: reads the input, updates the world and shows it. There is at most one Host,
/// used only on the thread that created it. Its destructor raises Phone::onQuit and unloads all scenes.
class Host : public Tracked {
public:
    enum class View {
        Window, ///< runs unseen if the machine has no display
        Hidden, ///< draws only for screenshots; used by the pilot
    };

    /// Throws std::runtime_error when the machine can't draw at all.
    explicit Host(View view);
    ~Host();

    void Run(); ///< until Phone::Quit()
    void RunFrame(); ///< waits until the next frame is due, and runs it unless the application is paused
    Picture TakeScreenshot(); ///< a screenshot of the current state

private:
    void ChooseWhetherToDraw();
    void KeepDesktopAwake();
    void FollowPhone();

    Display display;
    Window window;
    int64_t lastDrawn = 0; ///< nanoseconds, real time
    bool awake = false;
};

} // namespace engine
