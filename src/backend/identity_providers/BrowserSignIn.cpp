#include "backend/identity_providers/BrowserSignIn.h"

#include "backend/common/Download.h"
#include "backend/common/Failure.h"
#include "backend/common/Secrets.h"
#include "backend/identity_providers/RedirectListener.h"
#include "engine/core/Log.h"
#include "engine/net/WebUrl.h"

namespace backend {

using engine::Json;
using engine::PercentEncode;

namespace {

struct SignIn {
    IdentityProvider provider;
    std::string scope;
    BrowserSignIn::OpenPage openPage;

    IdentityTokens Run(std::stop_token stop) const {
        const Json discovery = DownloadDiscoveryDocument(provider, stop);
        const std::string tokenUrl = discovery.value("token_endpoint", provider.tokenUrl);
        if (tokenUrl.empty())
            throw Failure(ErrorCode::NotFound, "the provider's openid-configuration has no token_endpoint, and "
                                               "application_settings.json has no token URL");
        RedirectListener back;
        const std::string state = Secrets::NewToken();
        const std::string nonce = Secrets::NewToken();
        const std::string verifier = Secrets::NewToken();
        const std::string endpoint = discovery.value("authorization_endpoint", "");
        const std::string page =
            endpoint + (endpoint.find('?') == std::string::npos ? "?" : "&") +
            "response_type=code&client_id=" + PercentEncode(provider.clientId) +
            "&redirect_uri=" + PercentEncode(back.Url()) + "&scope=" + PercentEncode(scope) + "&state=" + state +
            "&nonce=" + nonce + "&code_challenge_method=S256&code_challenge=" + Secrets::PkceChallenge(verifier) +
            "&prompt=select_account"; // lets the user choose an account, even if the browser is already signed in
        engine::Post([page, open = openPage] { open(page); });

        const auto answer = back.Wait(state, stop);
        if (!answer.contains("code"))
            throw Failure(ErrorCode::Cancelled, "the user or the identity provider has declined the sign-in");
        const std::string secret =
            provider.clientSecret.empty() ? "" : "&client_secret=" + PercentEncode(provider.clientSecret);
        const std::string form = "grant_type=authorization_code&code=" + PercentEncode(answer.at("code")) +
                                 "&redirect_uri=" + PercentEncode(back.Url()) +
                                 "&client_id=" + PercentEncode(provider.clientId) + secret +
                                 "&code_verifier=" + verifier;
        const Json tokens = DownloadJson(tokenUrl, form, stop);
        IdentityTokens result{tokens.value("id_token", ""), tokens.value("access_token", ""), ""};
        if (!result.idToken.empty())
            result.email = CheckIdentityToken(provider, discovery, result.idToken, nonce, stop).profile.email;
        return result;
    }
};

} // namespace

void BrowserSignIn::Start(const std::string& scope, Reply<IdentityTokens> reply) {
    Cancel();
    const SignIn signIn{provider, scope, openPage};
    const Reply<IdentityTokens> answer(
        this, [this, reply, started = cancelCount](const Error& error, const IdentityTokens& tokens) {
            if (started == cancelCount)
                reply(error, tokens);
        });
    signInThread = engine::WorkerThread("sign-in", [signIn, answer](std::stop_token stop) mutable {
        Error error;
        IdentityTokens tokens;
        try {
            tokens = signIn.Run(stop);
        } catch (...) {
            error = ErrorFromCurrentException();
            if (error.code == ErrorCode::NotFound || error.code == ErrorCode::InvalidIdentity)
                engine::Log::Fault("Users can't sign in with " + signIn.provider.issuer + ": " + error.message);
        }
        engine::Post([answer = std::move(answer), error, tokens] { answer(error, tokens); });
    });
}

void BrowserSignIn::Cancel() {
    ++cancelCount;
    signInThread.Stop();
}

} // namespace backend
