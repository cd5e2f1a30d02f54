#include "cloud/auth/IdentitySettings.h"

#include "framework/ApplicationSettings.h"

namespace cloud {

std::map<std::string, backend::IdentityProvider> IdentitySettings() {
    const auto& settings = framework::ApplicationSettings::Get();
    return {
        {backend::ProviderId::google, {settings.googleIssuer, settings.googleWebClientId}},
        {backend::ProviderId::facebook, {settings.facebookIssuer, settings.facebookClientId}},
    };
}

} // namespace cloud
