#pragma once

#include "engine/scene/Scene.h"

#include <atomic>

namespace engine {

/// A scene that is being loaded. Progress() stays at 0.9 until `allowActivation` is true.
class SceneLoad {
public:
    bool allowActivation = true;

    float Progress() const { return progress; }
    bool IsDone() const { return done; }
    /// Why loading failed; empty if it hasn't.
    const std::string& Error() const { return isReadingDone ? error : none; }

private:
    friend class World;

    static std::shared_ptr<SceneLoad> Begin(const std::string& name);
    /// Runs one loading step per call, so that a progress bar can show each step. Returns true if the scene can be
    /// activated, or if loading has failed.
    bool Continue();
    void Build();
    void Finish();

    std::string name;
    std::unique_ptr<Scene> scene;
    std::string text;
    std::atomic<bool> isReadingDone = false;
    float progress = 0;
    bool done = false;
    std::string error; ///< used by a background thread until `isReadingDone` is true, then only by the main thread
    static inline const std::string none;
};

} // namespace engine
