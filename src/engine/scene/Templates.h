#pragma once

#include "engine/scene/Scene.h"

#include <map>

namespace engine {

/// Caches templates: objects that are copied into scenes. Each template is read from its own file on first use, and
/// again after an asset bundle has changed this file.
class Templates {
public:
    Object& Get(const std::string& name); ///< throws SceneError if the file is missing or invalid
    /// Frees templates that Get() no longer returns, because their file was removed or changed. References to these
    /// templates stay valid until this call.
    void ReleaseOutdated();
    void Clear();

private:
    struct Prototype {
        std::unique_ptr<Scene> scene; ///< null until the file is read
        std::string text;
        mutable unsigned mountVersion = 0; ///< AssetMountVersion() when the file was last checked
        bool reading = false;
    };

    static bool IsUpToDate(const std::string& name, const Prototype& prototype);

    std::map<std::string, Prototype> known;
    std::vector<std::unique_ptr<Scene>> outdated;
};

} // namespace engine
