#pragma once

#include "engine/scene/Scene.h"

#include <atomic>

namespace engine {

/// A scene on its way in. Its progress rests at 0.9 until it is let on.
class SceneLoad {
public:
    bool allowActivation = true;

    float Progress() const { return progress; }
    bool IsDone() const { return done; }
    const std::string& Error() const { return error; } ///< why it ended without its scene; else empty

private:
    friend class World;

    static std::shared_ptr<SceneLoad> Begin(const std::string& name);
    /// One step, so that whoever shows the progress sees it move. True when the scene, or the error, is due.
    bool Continue();
    void Build();
    void Finish();

    std::string name;
    std::unique_ptr<Scene> scene;
    std::string text;
    std::atomic<bool> wasRead = false;
    float progress = 0;
    bool done = false;
    std::string error;
};

} // namespace engine
