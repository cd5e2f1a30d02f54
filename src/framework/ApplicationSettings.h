#pragma once

#include <boost/describe.hpp>

#include <string>

namespace framework {

/// Settings that depend on the deployment, from the shipped file "application_settings.json".
struct ApplicationSettings {
    std::string reachabilityUrl; ///< URL that returns status 200 or 204 if the network is available
    std::string storeUrl; ///< the application's page in the store
    /// Start of the URLs of uploaded photos. Users who sign in by e-mail see no other photos.
    std::string storageBucketUrl;
    std::string googleIssuer; ///< URL of an OpenID Connect provider; empty disables this sign-in
    std::string googleWebClientId;
    std::string googleClientSecret; ///< not confidential, because it ships with the application
    std::string facebookIssuer;
    std::string facebookClientId;
    std::string facebookTokenAddress; ///< URL of the token endpoint, which isn't in the provider's discovery document
    bool developerMenus = false; ///< if true, the UI shows tools for developers

    /// Returns the settings. The file is read on first use; missing fields keep their defaults.
    static const ApplicationSettings& Get();
};
BOOST_DESCRIBE_STRUCT(ApplicationSettings, (),
                      (reachabilityUrl, storeUrl, storageBucketUrl, googleIssuer, googleWebClientId, googleClientSecret,
                       facebookIssuer, facebookClientId, facebookTokenAddress, developerMenus))

} // namespace framework
