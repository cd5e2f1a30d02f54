#pragma once

#include <boost/describe.hpp>

#include <cstdint>
#include <string>
#include <vector>

namespace records {

/// Instructions for putting on a device.
struct AppSite {
    uint32_t id = 0;
    std::string descId; ///< text key of the instructions
    std::string videoId; ///< content file of the video
    bool videoDisabled = false;
    std::string icId; ///< content file of the video's preview image
};
BOOST_DESCRIBE_STRUCT(AppSite, (), (id, descId, videoId, videoDisabled, icId))

/// Contents of the file "applicate.json".
struct AppSiteArray {
    std::vector<AppSite> appSites;
};
BOOST_DESCRIBE_STRUCT(AppSiteArray, (), (appSites))

} // namespace records
