#include "backend/identity_providers/IdentityProvider.h"

#include "backend/common/Download.h"
#include "backend/common/Failure.h"
#include "backend/identity_providers/Jose.h"
#include "engine/core/Clock.h"
#include "engine/core/Text.h"

#include <algorithm>
#include <memory>

namespace backend {

using engine::Json;

namespace {

[[noreturn]] void ThrowInvalidToken(const std::string& reason) {
    throw Failure(ErrorCode::InvalidIdentity, "invalid identity token: " + reason);
}

JoseValue TakeOwnership(json_t* value) {
    return {value, json_decref};
}

bool IsSigned(const std::vector<std::string>& parts, const Json& keys) {
    const auto token = TakeOwnership(json_pack("{s:s, s:s, s:s}", "protected", parts[0].c_str(), "payload",
                                               parts[1].c_str(), "signature", parts[2].c_str()));
    return std::ranges::any_of(keys, [&](const Json& key) {
        // Ignore symmetric keys, because anybody who can read such a key can also sign tokens with it.
        if (key.value("kty", "") == "oct")
            return false;
        const auto own = TakeOwnership(json_loads(engine::JsonText(key).c_str(), 0, nullptr));
        return own && jose_jws_ver(nullptr, token.get(), nullptr, own.get(), false);
    });
}

Json DecodeTokenPart(const std::string& part) {
    const auto text = TakeOwnership(json_string(part.c_str()));
    const auto value = TakeOwnership(text ? jose_b64_dec_load(text.get()) : nullptr);
    if (!value)
        ThrowInvalidToken("its content can't be decoded");
    const std::unique_ptr<char, void (*)(void*)> json(json_dumps(value.get(), 0), free);
    return engine::ParseJsonText(json.get());
}

/// Returns true if the token was issued for this application.
bool IsIssuedForClient(const Json& claims, const std::string& clientId) {
    const Json audience = claims.value("aud", Json());
    if (audience.is_array() && audience.size() > 1)
        return std::ranges::find(audience, Json(clientId)) != audience.end() && claims.value("azp", "") == clientId;
    return audience == clientId || audience == Json::array({clientId});
}

void CheckClaims(const Json& claims, const IdentityProvider& provider, const std::string& nonce) {
    constexpr int64_t maxClockDifference = 60;
    const int64_t now = engine::Clock::Get().UnixMilliseconds() / 1000;
    if (claims.value("iss", "") != provider.issuer)
        ThrowInvalidToken("its issuer isn't " + provider.issuer);
    if (!IsIssuedForClient(claims, provider.clientId))
        ThrowInvalidToken("it was issued for another application");
    if (claims.value("exp", int64_t(0)) + maxClockDifference < now)
        ThrowInvalidToken("it has expired");
    if (!nonce.empty() && claims.value("nonce", "") != nonce)
        ThrowInvalidToken("its nonce doesn't belong to this sign-in");
    if (claims.value("sub", "").empty())
        ThrowInvalidToken("it doesn't name a user");
}

} // namespace

Json DownloadDiscoveryDocument(const IdentityProvider& provider, std::stop_token stop) {
    if (!provider.IsConfigured())
        throw Failure(
            ErrorCode::NotConfigured,
            "this identity provider is not configured: set its issuer and client id in application_settings.json");
    std::string url = provider.issuer;
    if (url.ends_with('/')) // avoids a double slash in the URL below
        url.pop_back();
    Json found = DownloadJson(url + "/.well-known/openid-configuration", "", stop);
    if (found.value("issuer", "") != provider.issuer)
        throw Failure(ErrorCode::InvalidIdentity,
                      url + "/.well-known/openid-configuration doesn't name the issuer " + provider.issuer);
    return found;
}

Identity CheckIdentityToken(const IdentityProvider& provider, const Json& discovery, const std::string& token,
                            const std::string& nonce, std::stop_token stop) {
    const auto parts = engine::Split(token, ".");
    const Json keys = DownloadJson(discovery.value("jwks_uri", ""), "", stop);
    if (parts.size() != 3 || !IsSigned(parts, keys.value("keys", Json::array())))
        ThrowInvalidToken("its signature is wrong");
    try {
        const Json claims = DecodeTokenPart(parts[1]);
        CheckClaims(claims, provider, nonce);
        return {claims.value("sub", ""),
                claims.value("email_verified", false),
                {"", claims.value("name", ""), claims.value("email", ""), claims.value("picture", "")}};
    } catch (const Json::exception&) {
        ThrowInvalidToken("a claim has the wrong type");
    }
}

} // namespace backend
