#include "cloud/auth/BackendUserUtils.h"

#include "cloud/auth/AuthManager.h"
#include "engine/core/EnumNames.h"
#include "engine/core/Text.h"

#include <algorithm>

namespace cloud {

using backend::ProviderProfile;
using records::AuthType;

std::string BackendUserUtils::GetProviderId(AuthType type) {
    switch (type) {
    case AuthType::EMAIL:
        return backend::ProviderId::email;
    case AuthType::GOOGLE:
        return backend::ProviderId::google;
    case AuthType::FACEBOOK:
        return backend::ProviderId::facebook;
    case AuthType::APPLE:
        return appleProviderId;
    default:
        return "no provider";
    }
}

std::optional<ProviderProfile> BackendUserUtils::GetCurentUserDataFromProvider(const BackendUser& user, AuthType type) {
    if (!user)
        return std::nullopt;
    const std::string id = GetProviderId(type);
    const auto found = std::ranges::find_if(user->providers, [&](const ProviderProfile& record) {
        return record.providerId.find(id) != std::string::npos;
    });
    return found == user->providers.end() ? std::nullopt : std::optional(*found);
}

bool BackendUserUtils::CheckProviderExists(const BackendUser& user, AuthType type) {
    return GetCurentUserDataFromProvider(user, type).has_value();
}

std::optional<std::vector<std::string>> BackendUserUtils::GetProviderIds(const BackendUser& user) {
    using namespace backend;
    if (!user)
        return std::nullopt;
    std::vector<std::string> ids;
    for (const auto& record : user->providers)
        for (const char* known : {ProviderId::apple, ProviderId::email, ProviderId::facebook, ProviderId::google})
            if (record.providerId == known)
                ids.push_back(record.providerId);
    return ids;
}

records::User BackendUserUtils::GetUserFromBackendUser(const BackendUser& user) {
    if (!user) {
        engine::Log::Error("[BackendUserUtils] no user is signed in to the backend");
        return {};
    }
    const AuthType type = AuthManager::Instance() ? AuthManager::Instance()->AuthType() : AuthType::NONE;
    const ProviderProfile own{"", user->displayName, user->email, ""};
    const ProviderProfile record = GetCurentUserDataFromProvider(user, type).value_or(own);
    engine::Log::Info("[BackendUserUtils] AuthType: '" + engine::EnumName(type) + "', name: '" +
                      Mask(user->displayName) + "', email: '" + Mask(user->email) + "', photo: '" +
                      Mask(user->photoUrl) + "'.");
    return {.id = user->id,
            .name = GetCorrectString(record.displayName),
            .email = GetCorrectString(record.email),
            .login = "",
            .photoURL = user->photoUrl,
            .authSystem = type};
}

std::string BackendUserUtils::Mask(const std::string& text) {
    return text.empty() ? "" : engine::Utf16Prefix(text, 1) + "***";
}

} // namespace cloud
