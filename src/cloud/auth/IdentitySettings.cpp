#include "cloud/auth/IdentitySettings.h"

#include "framework/ApplicationSettings.h"

namespace cloud {

std::map<std::string, backend::IdentityProvider> IdentitySettings() {
    const auto& settings = framework::ApplicationSettings::Get();
    return {
        {backend::ProviderId::google,
         {.issuer = settings.googleIssuer,
          .clientId = settings.googleWebClientId,
          .clientSecret = settings.googleClientSecret}},
        {backend::ProviderId::facebook,
         {.issuer = settings.facebookIssuer,
          .clientId = settings.facebookClientId,
          .tokenUrl = settings.facebookTokenAddress}},
    };
}

} // namespace cloud
