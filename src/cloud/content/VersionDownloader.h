#pragma once

#include "engine/core/Callback.h"
#include "engine/core/Version.h"

#include <optional>
#include <string>
#include <vector>

namespace cloud {

/// Downloads the list of content releases and the minimum supported version of the application. Each function calls
/// its callback once, with nullopt if the download fails.
class VersionDownloader {
public:
    using OnReleases = engine::Callback<const std::optional<std::vector<std::string>>&>;
    using OnMinClientVersion = engine::Callback<const std::optional<engine::Version>&>;

    static void RefreshContentReleaseVersions(OnReleases onDone);
    static void GetMinClientVersion(OnMinClientVersion onGetMinClientVer);
};

} // namespace cloud
