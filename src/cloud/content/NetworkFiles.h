#pragma once

#include "engine/core/Callback.h"
#include "engine/core/Version.h"

#include <optional>
#include <string>
#include <vector>

namespace cloud {

/// Small files of the content network beside the content itself. The answer comes once, and holds nothing when there
/// was none.
class NetworkFiles {
public:
    using OnReleases = engine::Callback<const std::optional<std::vector<std::string>>&>;
    using OnVersion = engine::Callback<const std::optional<engine::Version>&>;

    static void RefreshContentReleaseVersions(OnReleases onDone);
    static void GetMinClientVersion(OnVersion onGetMinClientVer);
};

} // namespace cloud
