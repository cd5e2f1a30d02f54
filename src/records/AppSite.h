#pragma once

#include <boost/describe.hpp>

#include <cstdint>
#include <string>
#include <vector>

namespace records {

/// Instructions for putting on a headband or body sensor.
struct AppSite {
    uint32_t id = 0;
    std::string descId; ///< text key of the instructions
    std::string videoId; ///< path of the video, relative to the folder of "applicate.json"
    bool videoDisabled = false;
    std::string icId; ///< path of the preview image, relative to the folder of "applicate.json"
};
BOOST_DESCRIBE_STRUCT(AppSite, (), (id, descId, videoId, videoDisabled, icId))

/// Contents of the file "applicate.json".
struct AppSiteArray {
    std::vector<AppSite> appSites;
};
BOOST_DESCRIBE_STRUCT(AppSiteArray, (), (appSites))

} // namespace records
