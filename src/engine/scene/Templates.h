#pragma once

#include "engine/scene/Scene.h"

#include <map>

namespace engine {

/// The prototypes of all templates, by the names of their files. Each file is read once, and again if a bundle changes
/// it.
class Templates {
public:
    Object& Get(const std::string& name); ///< throws SceneError if the file is missing or invalid
    /// Frees prototypes whose file was removed or changed. Until then, existing references stay valid.
    void ReleaseUnused();
    void Clear();

private:
    struct Prototype {
        std::unique_ptr<Scene> scene; ///< null until it is read
        std::string text;
        mutable unsigned mountChanges = 0; ///< value of AssetMountChanges() when the file was last checked
        bool reading = false;
    };

    static bool IsCurrent(const std::string& name, const Prototype& prototype);

    std::map<std::string, Prototype> known;
    std::vector<std::unique_ptr<Scene>> outdated;
};

} // namespace engine
