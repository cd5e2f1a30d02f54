#include "backend/BackendFixture.h"
#include "backend/identity_providers/BrowserSignIn.h"
#include "backend/identity_providers/RedirectListener.h"
#include "backend/IdentityIssuer.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/net/LoopbackServer.h"
#include "engine/net/WebUrl.h"

#include <arpa/inet.h>

#include <future>

using namespace backend;
using engine::Json;

namespace {

class IdentityTest : public BackendFixture, protected IdentityIssuer {
protected:
    IdentityTest() { provider.issuer += '/'; } // many providers' URLs have a trailing slash

    IdentityTokens SignInWithBrowser(ErrorCode expected) {
        BrowserSignIn browser(provider, [this](const std::string& url) {
            EXPECT_NE(url.find("/authorize?tenant=7&response_type=code&"), std::string::npos)
                << "the provider's own parameters must be kept";
            EXPECT_NE(url.find("&prompt=select_account"), std::string::npos)
                << "the user must be able to choose an account";
            Agree(url);
        });
        return Get<IdentityTokens>([&](auto reply) { browser.Start("openid email", reply); }, expected);
    }
};

TEST_F(IdentityTest, BrowserSignInReturnsATokenForTheBackend) {
    const IdentityTokens tokens = SignInWithBrowser(ErrorCode::None);
    EXPECT_EQ(tokens.email, "ann@example.org");
    ASSERT_EQ(visits.size(), 2u);
    EXPECT_EQ(visits[0].ResponseCode(), 400);
    EXPECT_EQ(visits[1].ResponseCode(), 200);

    Stop();
    Start({{ProviderId::google, provider}});
    const auto signIn = [&](const std::string& id) {
        return Try([&](auto done) { services.accounts->SignIn({.providerId = id, .idToken = tokens.idToken}, done); })
            .code;
    };
    EXPECT_EQ(signIn(ProviderId::facebook), ErrorCode::NotConfigured);
    EXPECT_EQ(UserId(), "");
    ASSERT_EQ(signIn(ProviderId::google), ErrorCode::None);
    const std::string id = UserId();
    const auto user = services.accounts->CurrentUser();
    EXPECT_EQ(user->displayName, "Ann");
    ASSERT_EQ(user->providers.size(), 1u);
    EXPECT_EQ(user->providers[0].providerId, ProviderId::google);
    EXPECT_EQ(user->providers[0].email, "ann@example.org");

    EXPECT_EQ(SignUp("ann@example.org", "a password"), ErrorCode::None)
        << "signing up with the same address must create a separate account";
    EXPECT_NE(UserId(), id);
    ASSERT_EQ(signIn(ProviderId::google), ErrorCode::None);
    EXPECT_EQ(UserId(), id);
}

int Connect(const std::string& url) {
    sockaddr_in place{};
    place.sin_family = AF_INET;
    place.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    place.sin_port = htons(uint16_t(std::stoi(url.substr(url.rfind(':') + 1))));
    const int connection = socket(AF_INET, SOCK_STREAM, 0);
    EXPECT_EQ(connect(connection, reinterpret_cast<sockaddr*>(&place), sizeof place), 0);
    return connection;
}

/// Browsers open connections before they need them, and send requests slowly on a busy machine. The listener must wait
/// for the complete request.
TEST(RedirectListener, WaitsForASlowBrowser) {
    RedirectListener back;
    std::stop_source stop;
    auto answer = std::async(std::launch::async, [&] { return back.Wait("s", stop.get_token()); });
    const int silent = Connect(back.Url()), slow = Connect(back.Url());
    LoopbackServer::Write(slow, "GET /?code=c&sta");
    std::this_thread::sleep_for(std::chrono::milliseconds(400));
    LoopbackServer::Write(slow, "te=s HTTP/1.1\r\n\r\n");
    answer.wait_for(std::chrono::seconds(10));
    stop.request_stop();
    EXPECT_EQ(answer.get()["code"], "c");
    close(silent);
    close(slow);
}

/// Some providers require a client secret even from desktop applications.
TEST_F(IdentityTest, UsesClientSecretAndTokenUrlFromTheSettings) {
    secret = "it's & secret";
    hasTokenEndpoint = false;
    const engine::LogCapture log;
    SignInWithBrowser(ErrorCode::NotFound);
    EXPECT_TRUE(log.Contains("token URL"));
    provider.tokenUrl = provider.issuer + "token";
    SignInWithBrowser(ErrorCode::NotFound);
    EXPECT_TRUE(log.Contains("invalid_client")) << "the log must contain the provider's error";
    provider.clientSecret = secret;
    EXPECT_EQ(SignInWithBrowser(ErrorCode::None).email, "ann@example.org");
    EXPECT_FALSE(log.Contains(secret) || log.Contains(engine::PercentEncode(secret)));
}

/// StorageFailed would ask the user whether the disk is full.
TEST_F(IdentityTest, ReportsAWebPageInPlaceOfTheProvidersSettings) {
    isInMaintenance = true;
    const engine::LogCapture log;
    SignInWithBrowser(ErrorCode::NotFound);
    EXPECT_EQ(log.Count(engine::LogLevel::Fault), 1u) << "only faults are printed";
}

TEST_F(IdentityTest, ReturnsNoIdentityTokenIfTheProviderIssuesNone) {
    issuesIdToken = false;
    EXPECT_EQ(SignInWithBrowser(ErrorCode::None).idToken, "");
    provider.clientId = "";
    SignInWithBrowser(ErrorCode::NotConfigured);
}

TEST_F(IdentityTest, RefusesInvalidIdentityTokens) {
    nonce = "n";
    const auto with = [&](const char* name, const Json& value) {
        Json claims = Claims();
        claims[name] = value;
        return key.Sign(claims);
    };
    const std::string good = key.Sign(Claims());
    const auto parts = engine::Split(good, ".");
    const Key strangers("RS256");
    const struct {
        const char* what;
        std::string token;
        bool holds;
    } cases[] = {
        {"good", good, true},
        {"audience is a list", with("aud", {"trainer"}), true},
        {"signed with another key", strangers.Sign(Claims()), false},
        {"no signature", parts[0] + "." + parts[1] + ".", false},
        {"no algorithm", "eyJhbGciOiJub25lIn0." + parts[1] + ".", false},
        {"changed claims with the original signature",
         parts[0] + "." + engine::Split(with("sub", "8"), ".")[1] + "." + parts[2], false},
        {"another issuer", with("iss", "https://example.org"), false},
        {"another application", with("aud", "other"), false},
        {"for several applications, without saying which one requested it", with("aud", {"trainer", "other"}), false},
        {"expired", with("exp", engine::Clock::Get().UnixMilliseconds() / 1000 - 120), false},
        {"another nonce", with("nonce", "m"), false},
        {"no subject", with("sub", ""), false},
        {"subject is a number", with("sub", 7), false},
        {"not a token", "x", false},
        {"empty token", "", false},
    };
    for (const auto& each : cases) {
        std::string subject;
        try {
            subject = CheckIdentityToken(provider, DownloadDiscoveryDocument(provider), each.token, "n").subject;
        } catch (const Failure& failure) {
            EXPECT_EQ(failure.code, ErrorCode::InvalidIdentity) << each.what;
        }
        EXPECT_EQ(subject, each.holds ? "7" : "") << each.what;
    }
}

} // namespace
