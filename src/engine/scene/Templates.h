#pragma once

#include "engine/scene/Scene.h"

#include <map>

namespace engine {

/// Prototypes by the names of their files. Each is read once, and anew when a bundle has changed its file.
class Templates {
public:
    Object& Get(const std::string& name); ///< throws SceneError
    /// Frees those whose file has gone or changed. Who still has one may use it until then.
    void ReleaseUnused();
    void Clear();

private:
    struct Prototype {
        std::unique_ptr<Scene> scene; ///< none until it is read
        std::string text;
        mutable unsigned mountChanges = 0; ///< when its file was last looked at
        bool reading = false;
    };

    static bool IsCurrent(const std::string& name, const Prototype& prototype);

    std::map<std::string, Prototype> known;
    std::vector<std::unique_ptr<Scene>> outdated;
};

} // namespace engine
