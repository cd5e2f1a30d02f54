#include "backend/IdentityIssuer.h"
#include "cloud/auth/AuthFixture.h"
#include "framework/ApplicationSettings.h"

namespace {

/// Returns a simulated identity provider for all accounts that sign in through the browser. All tests share it, because
/// the application reads the provider's URL only once, before the first sign-in.
IdentityIssuer& Issuer() {
    static IdentityIssuer issuer;
    static const bool once = [] {
        const std::filesystem::path assets = std::filesystem::temp_directory_path() / "sign-in";
        framework::ApplicationSettings settings;
        settings.googleIssuer = settings.facebookIssuer = issuer.provider.issuer;
        settings.googleWebClientId = settings.facebookClientId = issuer.provider.clientId;
        settings.googleClientSecret = "secret";
        settings.facebookTokenAddress = issuer.provider.issuer + "/token";
        engine::WriteFile(assets / "application_settings.json", engine::ToJson(settings));
        engine::SetAssetsFolder(assets);
        framework::ApplicationSettings::Get();
        engine::Delete(assets);
        return true;
    }();
    (void)once;
    return issuer;
}

struct ReadSettings {
    ReadSettings() { Issuer(); }
};

class BrowserSignInTest : ReadSettings, public AuthFixture {
protected:
    /// Starts a sign-in, and returns the URL that it opens in the browser.
    std::string OpenBrowser(AuthType way) {
        const std::string_view opening = "Opening ";
        Issuer().secret = way == AuthType::GOOGLE ? "secret" : "";
        Issuer().hasTokenEndpoint = way == AuthType::GOOGLE;
        const engine::LogCapture log;
        Manager().SignIn(way);
        std::string url;
        EXPECT_TRUE(WaitUntil([&] {
            for (const auto& entry : log.Entries())
                if (entry.text.starts_with(opening))
                    url = entry.text.substr(opening.size());
            return !url.empty();
        }));
        return url;
    }
};

TEST_F(BrowserSignInTest, BrowserSignInSucceedsAndSurvivesARestart) {
    Manager().InitialSignIn();
    Expect({"fail"});
    for (const AuthType way : {AuthType::GOOGLE, AuthType::FACEBOOK}) {
        SCOPED_TRACE(int(way));
        Issuer().Agree(OpenBrowser(way));
        Expect({"start", "complete", "load for 'Ann'", "signal AuthCompleted"});
        EXPECT_TRUE(Manager().signedIn());
        EXPECT_EQ(SavedUser().authSystem, way);
        EXPECT_EQ(SavedUser().email, "ann@example.org");

        Stop();
        Start();
        Manager().InitialSignIn();
        Expect({"complete"});
        Manager().SignOut();
        Expect({"signed out", "fail"});
        EXPECT_FALSE(IsAnybodyAtTheService());
    }
    EXPECT_EQ(toasts, Lines());
}

/// The confirmation mail of the new account is still being sent when another user signs in.
TEST_F(BrowserSignInTest, RegistrationThatEndsLateDoesNotAffectANewerSignIn) {
    Manager().InitialSignIn();
    Expect({"fail"});
    network = [](const std::string& call) {
        return backend::NetworkConditions{call == "SendVerificationMail" ? 0.5 : 0.0};
    };
    Manager().SignUp(AuthType::EMAIL, "Bob", "bob@example.org", "correct horse battery");
    Expect({"registered", "fail"});
    Issuer().Agree(OpenBrowser(AuthType::GOOGLE));
    ASSERT_TRUE(WaitUntil([&] { return !heard.empty() && heard.back() == "signal AuthCompleted"; }));
    Run(50);
    EXPECT_TRUE(Manager().signedIn());
}

TEST_F(BrowserSignInTest, DecliningInTheBrowserShowsNoError) {
    for (const AuthType way : {AuthType::GOOGLE, AuthType::FACEBOOK}) {
        SCOPED_TRACE(int(way));
        Issuer().Decline(OpenBrowser(way));
        Expect({"fail"});
        EXPECT_EQ(toasts, Lines());
        EXPECT_EQ(SavedUser().authSystem, AuthType::NONE);
    }
}

TEST_F(BrowserSignInTest, MissingIdentityTokenShowsAnError) {
    Issuer().issuesIdToken = false;
    for (const AuthType way : {AuthType::GOOGLE, AuthType::FACEBOOK}) {
        SCOPED_TRACE(int(way));
        toasts.clear();
        Issuer().Agree(OpenBrowser(way));
        Expect({"fail"});
        EXPECT_EQ(toasts.size(), 1u);
    }
    Issuer().issuesIdToken = true;
}

} // namespace
