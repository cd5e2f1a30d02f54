#pragma once

#include "engine/assets/Picture.h"
#include "engine/host/Window.h"
#include "engine/render/Display.h"

#include <optional>

namespace engine {

/// Runs the application frame by frame: reads what the person does, drives the world, shows it. There is one at most,
/// on the thread that made it. Its end is the application's: everyone is told, and all scenes go.
class Host : public Tracked {
public:
    enum class View {
        Window, ///< drawn for nobody when the machine has no display
        Hidden, ///< drawn only for pictures: the pilot's
    };

    /// Throws std::runtime_error when the machine can't draw at all.
    explicit Host(View view);
    ~Host();

    void Run(); ///< until the phone quits
    void RunFrame(); ///< one frame, when it is due; only time passes while the application is paused
    Picture TakePicture(); ///< of what there is to see now

private:
    void ChooseWhetherToDraw();
    void KeepDesktopAwake();
    void FollowPhone();

    Display display;
    Window window;
    int64_t lastDrawn = 0; ///< real time
    bool awake = false;
};

} // namespace engine
