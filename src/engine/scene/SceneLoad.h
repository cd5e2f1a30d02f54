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
    /// Why it ends without its scene; empty when it doesn't, or isn't known to yet.
    const std::string& Error() const { return wasRead ? error : none; }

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
    std::string error; ///< the reader's until `wasRead`
    static inline const std::string none;
};

} // namespace engine
