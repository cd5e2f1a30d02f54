#include "backend/IdentityIssuer.h"

#include "engine/core/Clock.h"
#include "engine/core/Eventually.h"
#include "engine/core/Text.h"
#include "engine/net/WebUrl.h"

#include <gtest/gtest.h>

#include <unistd.h>

using backend::JoseValue;
using engine::Json;

static JoseValue FromJson(const Json& value) {
    return {json_loads(value.dump().c_str(), JSON_DECODE_ANY, nullptr), json_decref};
}

static std::string ToText(const json_t* value) {
    const std::unique_ptr<char, void (*)(void*)> text(json_dumps(value, 0), free);
    return text.get();
}

static std::string Parameter(const std::string& url, const std::string& name) {
    const size_t start = url.find(name + "=") + name.size() + 1;
    return url.substr(start, url.find('&', start) - start);
}

IdentityIssuer::Key::Key(const char* algorithm) : key(FromJson({{"alg", algorithm}})) {
    jose_jwk_gen(nullptr, key.get());
}

std::string IdentityIssuer::Key::Public() const {
    const JoseValue copy(json_deep_copy(key.get()), json_decref);
    jose_jwk_pub(nullptr, copy.get());
    return ToText(copy.get());
}

std::string IdentityIssuer::Key::Sign(const Json& claims) const {
    const std::string text = claims.dump();
    const JoseValue token(json_object(), json_decref);
    json_object_set_new(token.get(), "payload", jose_b64_enc(text.data(), text.size()));
    jose_jws_sig(nullptr, token.get(), nullptr, key.get());
    const Json made = Json::parse(ToText(token.get()));
    return made["protected"].get<std::string>() + "." + made["payload"].get<std::string>() + "." +
           made["signature"].get<std::string>();
}

IdentityIssuer::IdentityIssuer() : issuer([this](int connection) { Serve(connection); }) {
    provider = {issuer.Url(""), "trainer"};
}

Json IdentityIssuer::Claims() const {
    return {{"iss", provider.issuer},
            {"aud", "trainer"},
            {"sub", "7"},
            {"exp", engine::Clock::Get().UnixMilliseconds() / 1000 + 600},
            {"nonce", nonce},
            {"email", "ann@example.org"},
            {"email_verified", true},
            {"name", "Ann"}};
}

bool IdentityIssuer::IsOurs(const std::string& form) const {
    return secret.empty() ? form.find("client_secret") == std::string::npos
                          : form.find("&client_secret=" + engine::PercentEncode(secret) + "&") != std::string::npos;
}

void IdentityIssuer::Serve(int connection) {
    char data[8192];
    std::string request;
    while (request.find("\r\n\r\n") == std::string::npos ||
           (request.starts_with("POST") && request.find("code_verifier=") == std::string::npos)) {
        const ssize_t count = read(connection, data, sizeof data);
        if (count <= 0)
            return;
        request.append(data, size_t(count));
    }
    if (isInMaintenance)
        return LoopbackServer::Write(connection, LoopbackServer::Page("200 OK", "<p>We'll be back soon."));
    Json page;
    std::string status = "200 OK";
    if (request.starts_with("GET /.well-known/openid-configuration "))
        page = {{"issuer", provider.issuer},
                {"authorization_endpoint", issuer.Url("/authorize?tenant=7")},
                {hasTokenEndpoint ? "token_endpoint" : "other_endpoint", issuer.Url("/token")},
                {"jwks_uri", issuer.Url("/keys")}};
    else if (request.starts_with("GET /keys "))
        page = {{"keys", Json::array({Json::parse(key.Public())})}};
    else if (!IsOurs(request)) {
        page = {{"error", "invalid_client"}};
        status = "401 Unauthorized";
    } else if (request.starts_with("POST /token "))
        page = issuesIdToken ? Json{{"id_token", key.Sign(Claims())}} : Json{{"access_token", "x"}};
    LoopbackServer::Write(connection, LoopbackServer::Page(status, page.dump()));
}

void IdentityIssuer::Return(const std::string& url, const std::string& answer) {
    const std::string back = engine::Replace(engine::Replace(Parameter(url, "redirect_uri"), "%3A", ":"), "%2F", "/");
    visits.emplace_back(back + "?" + answer);
    visits.back().Send();
    EXPECT_TRUE(Eventually([&] { return visits.back().IsDone(); }));
}

void IdentityIssuer::Agree(const std::string& url) {
    nonce = Parameter(url, "nonce");
    Return(url, "code=stolen&state=forged");
    Return(url, "code=good&state=" + Parameter(url, "state"));
}

void IdentityIssuer::Decline(const std::string& url) {
    Return(url, "error=access_denied&state=" + Parameter(url, "state"));
}
