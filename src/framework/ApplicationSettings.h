#pragma once

#include <boost/describe.hpp>

#include <string>

namespace framework {

/// What depends on where the application is deployed: the shipped file "application_settings.json".
struct ApplicationSettings {
    std::string reachabilityUrl; ///< answers with 200 or 204 while the network is there
    std::string storeUrl; ///< the application's page in the store
    std::string storageBucketUrl; ///< where users' photos are kept
    std::string googleIssuer; ///< an OpenID Connect provider; empty: nobody signs in that way
    std::string googleWebClientId;
    std::string googleClientSecret; ///< no real one: whoever has the application can read it
    std::string facebookIssuer;
    std::string facebookClientId;
    std::string facebookTokenAddress; ///< which the provider's description lacks
    bool developerMenus = false; ///< aids for developers that ordinary use doesn't show

    /// Read on first use; fields that the file lacks are empty.
    static const ApplicationSettings& Get();
};
BOOST_DESCRIBE_STRUCT(ApplicationSettings, (),
                      (reachabilityUrl, storeUrl, storageBucketUrl, googleIssuer, googleWebClientId, googleClientSecret,
                       facebookIssuer, facebookClientId, facebookTokenAddress, developerMenus))

} // namespace framework
