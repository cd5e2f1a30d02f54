#pragma once

#include <boost/describe.hpp>

#include <cstdint>
#include <string>
#include <vector>

namespace records {

/// An instruction on how to put a device on.
struct AppSite {
    uint32_t id = 0;
    std::string descId; ///< text key
    std::string videoId; ///< content file
    bool videoDisabled = false;
    std::string icId; ///< content file of the preview
};
BOOST_DESCRIBE_STRUCT(AppSite, (), (id, descId, videoId, videoDisabled, icId))

/// The file "applicate.json".
struct AppSiteArray {
    std::vector<AppSite> appSites;
};
BOOST_DESCRIBE_STRUCT(AppSiteArray, (), (appSites))

} // namespace records
