#pragma once

#include <boost/describe.hpp>

#include <cstdint>
#include <string>
#include <vector>

namespace records {

/// Contents of the file "deviceWhiteListSettings.json", which determines the accepted devices.
struct DeviceWhiteListSettings {
    bool enabled = false; ///< if false, all devices are accepted
    std::string minFwVersion;
    std::string minMtFwVersion; ///< minimum firmware version of body sensors
    std::string minVlFwVersion; ///< minimum firmware version of headbands
    std::vector<std::string> excludeFwVersions;
    std::vector<std::string> sorelFwVersions; ///< firmware versions that identify the Sorel model
};
BOOST_DESCRIBE_STRUCT(DeviceWhiteListSettings, (),
                      (enabled, minFwVersion, minMtFwVersion, minVlFwVersion, excludeFwVersions, sorelFwVersions))

} // namespace records
