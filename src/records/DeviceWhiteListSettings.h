#pragma once

#include <boost/describe.hpp>

#include <cstdint>
#include <string>
#include <vector>

namespace records {

/// Which devices are accepted: the file "deviceWhiteListSettings.json".
struct DeviceWhiteListSettings {
    bool enabled = false; ///< false: every device
    std::string minFwVersion;
    std::string minMtFwVersion; ///< body sensors
    std::string minVlFwVersion; ///< headbands
    std::vector<std::string> excludeFwVersions;
    std::vector<std::string> sorelFwVersions; ///< firmware by which the Sorel model is known
};
BOOST_DESCRIBE_STRUCT(DeviceWhiteListSettings, (),
                      (enabled, minFwVersion, minMtFwVersion, minVlFwVersion, excludeFwVersions, sorelFwVersions))

} // namespace records
