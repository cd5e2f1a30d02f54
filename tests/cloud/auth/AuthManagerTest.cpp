#include "cloud/auth/AuthFixture.h"

using namespace cloud;

namespace {

const std::string email = "ann@example.org";
const std::string password = "correct horse battery";

class AuthManagerTest : public AuthFixture {};

TEST_F(AuthManagerTest, RegistersConfirmsSignsInAndStaysSignedIn) {
    Manager().InitialSignIn();
    Expect({"fail"});

    Register("Ann", email, password);
    Expect({"registered", "fail", "fail"});
    EXPECT_FALSE(IsAnybodyAtTheService()) << "an unconfirmed account must not stay signed in";

    toasts.clear();
    Manager().SignIn(AuthType::EMAIL, email, password);
    Expect({"start", "signed out", "fail", "fail"});
    EXPECT_EQ(toasts.size(), 1u);
    EXPECT_FALSE(IsAnybodyAtTheService());
    EXPECT_TRUE(WaitUntil([&] { return backend::Outbox(folder / "backend").Mails().size() == 2; }))
        << "signing in must send another confirmation mail";

    ConfirmNewestMail();
    Manager().SignIn(AuthType::EMAIL, email, password);
    Expect({"start", "complete", "complete", "load for 'Ann'", "signal AuthCompleted"});
    EXPECT_TRUE(Manager().signedIn());
    EXPECT_EQ(SavedUser().name, "Ann");
    EXPECT_EQ(SavedUser().email, email);
    EXPECT_EQ(SavedUser().authSystem, AuthType::EMAIL);
    EXPECT_EQ(SavedUser().id, Manager().UserId());

    Stop();
    Start();
    EXPECT_EQ(Manager().AuthType(), AuthType::NONE) << "the service isn't connected yet";
    Manager().InitialSignIn();
    Expect({"complete"});
    EXPECT_TRUE(Manager().signedIn());

    Manager().SignOut();
    Expect({"signed out", "fail"});
    EXPECT_EQ(SavedUser().authSystem, AuthType::NONE);
    EXPECT_EQ(Manager().UserId(), "");
}

TEST_F(AuthManagerTest, FailedSignInIsReportedOnce) {
    Manager().InitialSignIn();
    Register("Ann", email, password);
    ConfirmNewestMail();
    const struct {
        const char* what;
        AuthType type;
        std::optional<std::string> email, password;
        Lines heard;
        size_t toasts;
    } cases[] = {
        {"wrong password", AuthType::EMAIL, email, "wrong password", {"start", "fail"}, 1},
        {"unknown address", AuthType::EMAIL, "bob@example.org", password, {"start", "fail"}, 1},
        {"no password", AuthType::EMAIL, email, {}, {}, 1},
        {"GOOGLE isn't configured", AuthType::GOOGLE, {}, {}, {"fail"}, 1},
        {"FACEBOOK isn't configured", AuthType::FACEBOOK, {}, {}, {"fail"}, 1},
        {"APPLE isn't supported on this platform", AuthType::APPLE, {}, {}, {}, 0},
    };
    Run(50);
    for (const auto& each : cases) {
        SCOPED_TRACE(each.what);
        heard.clear();
        toasts.clear();
        Manager().SignIn(each.type, each.email, each.password);
        Expect(each.heard);
        EXPECT_EQ(toasts.size(), each.toasts);
        EXPECT_FALSE(Manager().signedIn());
    }
    EXPECT_THROW(Manager().SignIn(AuthType::NONE), std::invalid_argument);
    EXPECT_THROW(Manager().SignUp(AuthType::GOOGLE, "", "", ""), std::logic_error);
    Expect({"fail"});

    isDataThere = false;
    Manager().SignIn(AuthType::EMAIL, email, password);
    Expect({"start", "complete", "complete", "load for 'Ann'", "signal AuthFailed"});
    EXPECT_TRUE(IsAnybodyAtTheService());
}

TEST_F(AuthManagerTest, SignInSucceedsWhenTheUserCannotBeSaved) {
    engine::Delete(folder / "PersistentData");
    engine::WriteFile(folder / "PersistentData", std::string_view("no folder"));
    Manager().InitialSignIn();
    Expect({"fail"});
    Register("Ann", email, password);
    ConfirmNewestMail();
    heard.clear();
    Manager().SignIn(AuthType::EMAIL, email, password);
    Expect({"start", "complete", "complete", "load for 'Ann'", "signal AuthCompleted"});
}

TEST_F(AuthManagerTest, SignsOutAtTheServiceEvenIfTheSavedSignInTypeIsNone) {
    Manager().InitialSignIn();
    Register("Ann", email, password);
    ConfirmNewestMail();
    Manager().SignIn(AuthType::EMAIL, email, password);
    ASSERT_TRUE(WaitUntil([&] { return !heard.empty() && heard.back() == "signal AuthCompleted"; }));
    Run(30);
    heard.clear();
    Manager().SetAuthType(AuthType::NONE);
    Manager().SignOut();
    EXPECT_FALSE(IsAnybodyAtTheService());
    Expect({"signed out", "fail"});
    Manager().SignOut();
    EXPECT_EQ(heard, Lines{"signed out"});
}

TEST_F(AuthManagerTest, SignInRightAfterSignOutSucceeds) {
    Manager().InitialSignIn();
    Register("Ann", email, password);
    ConfirmNewestMail();
    Run(50);
    heard.clear();
    for (int i = 0; i < 2; ++i) {
        Manager().SignOut();
        Manager().SignIn(AuthType::GOOGLE); // the user opens the browser page, but then signs in by e-mail
        Manager().SignIn(AuthType::EMAIL, email, password);
        Expect({"signed out", "start", "complete", "complete", "load for 'Ann'", "signal AuthCompleted"});
        EXPECT_TRUE(Manager().signedIn());
    }
}

/// The network fails after the account has been created. The confirmation mail isn't sent, and the user's name isn't
/// stored in the backend.
TEST_F(AuthManagerTest, RegistrationCanBeRepeatedAfterNetworkFailure) {
    Manager().InitialSignIn();
    network = [](const std::string& call) {
        return backend::NetworkConditions{
            0, {call == "SignUp" ? backend::ErrorCode::None : backend::ErrorCode::Offline, ""}};
    };
    Register("Ann", email, password);
    EXPECT_TRUE(WaitUntil([&] { return toasts.size() == 2; }))
        << "there must be an error for the mail and one for the name";
    network = [](const std::string&) { return backend::NetworkConditions(); };
    toasts.clear();
    Register("Ann", email, password);
    ConfirmNewestMail();
    Manager().SignIn(AuthType::EMAIL, email, password);
    ASSERT_TRUE(WaitUntil([&] { return !heard.empty() && heard.back() == "signal AuthCompleted"; }));
    EXPECT_EQ(SavedUser().name, "Ann");
}

/// Bob's confirmation mail is still being sent when Ann signs in.
TEST_F(AuthManagerTest, RegistrationThatEndsLateDoesNotAffectANewerSignIn) {
    Manager().InitialSignIn();
    Register("Ann", email, password);
    ConfirmNewestMail();
    Run(50);
    heard.clear();
    network = [](const std::string& call) {
        return backend::NetworkConditions{call == "SendVerificationMail" ? 0.5 : 0.0};
    };
    Manager().SignUp(AuthType::EMAIL, "Bob", "bob@example.org", password);
    Expect({"registered", "fail"});
    Manager().SignIn(AuthType::EMAIL, email, password);
    Expect({"start", "complete", "complete", "load for 'Ann'", "signal AuthCompleted"});
    EXPECT_TRUE(Manager().signedIn());
}

TEST_F(AuthManagerTest, CancelledBrowserSignInFailsOnceWithoutAMessage) {
    Manager().SignIn(AuthType::GOOGLE);
    Manager().CancelSignIn();
    Expect({"fail"});
    Manager().CancelSignIn();
    Expect({});
    EXPECT_TRUE(toasts.empty());
    EXPECT_EQ(SavedUser().authSystem, AuthType::NONE);
}

/// The backend accepts Ann's password, but then the network fails. Another user starts to sign in, and closes the
/// application before the sign-in ends. After the restart, Ann must not be signed in.
TEST_F(AuthManagerTest, FailedSignInLeavesNoUserSignedInAfterRestart) {
    Manager().InitialSignIn();
    Register("Ann", email, password);
    ConfirmNewestMail();
    Run(50);
    toasts.clear();
    int calls = 0;
    network = [&calls](const std::string&) {
        return backend::NetworkConditions{0,
                                          {++calls > 1 ? backend::ErrorCode::Offline : backend::ErrorCode::None, ""}};
    };
    Manager().SignIn(AuthType::EMAIL, email, password);
    ASSERT_TRUE(WaitUntil([&] { return !toasts.empty(); }));
    Run(30);
    Manager().SetAuthType(AuthType::EMAIL); // as SignIn() does when the next user starts to sign in
    Stop();
    Start();
    heard.clear();
    Manager().InitialSignIn();
    Expect({"fail"});
    EXPECT_FALSE(Manager().signedIn());
}

/// Bob hasn't confirmed his new account yet when he starts to sign in with Google. The application is restarted while
/// the browser is open.
TEST_F(AuthManagerTest, UnconfirmedAccountIsSignedOutAfterRestart) {
    Manager().InitialSignIn();
    network = [](const std::string& call) {
        return backend::NetworkConditions{call == "SendVerificationMail" ? 0.5 : 0.0};
    };
    Manager().SignUp(AuthType::EMAIL, "Bob", "bob@example.org", password);
    ASSERT_TRUE(WaitUntil([&] { return IsAnybodyAtTheService(); }));
    Run(30);
    Manager().SetAuthType(AuthType::GOOGLE); // as SignIn() does before it opens the browser
    Stop();
    Start();
    heard.clear();
    Manager().InitialSignIn();
    Expect({"fail", "fail"});
    EXPECT_FALSE(IsAnybodyAtTheService());
}

/// The user starts a second sign-in before the backend has accepted the first one. The second sign-in fails.
TEST_F(AuthManagerTest, FailedSecondSignInCancelsTheFirst) {
    Manager().InitialSignIn();
    Register("Ann", email, password);
    ConfirmNewestMail();
    Run(50);
    heard.clear();
    Manager().SignIn(AuthType::EMAIL, email, password);
    Manager().SignIn(AuthType::GOOGLE); // fails, because this provider isn't configured in the test
    ASSERT_TRUE(WaitUntil([&] { return IsAnybodyAtTheService(); }));
    Run(500);
    EXPECT_EQ(std::ranges::count(heard, "signal AuthCompleted"), 0);
    EXPECT_FALSE(IsAnybodyAtTheService());
}

/// Ben's session ended without a sign-out, so his photo is still stored.
TEST_F(AuthManagerTest, SignInDeletesThePhotoOfThePreviousUser) {
    auto& saved = *PersistentDataManager::Instance();
    saved.UserData()->SetUser({.id = "Ben", .name = "Ben"});
    saved.UserPhotoCacheData()->SetUserCachedPhotoBytes({1, 2, 3});
    Manager().InitialSignIn();
    Register("Ann", email, password);
    ConfirmNewestMail();
    EXPECT_FALSE(saved.UserPhotoCacheData()->UserCachedPhotoBytes().empty())
        << "the photo must stay until another user signs in";
    Manager().SignIn(AuthType::EMAIL, email, password);
    ASSERT_TRUE(WaitUntil([&] { return !heard.empty() && heard.back() == "signal AuthCompleted"; }));
    EXPECT_TRUE(saved.UserPhotoCacheData()->UserCachedPhotoBytes().empty());
}

TEST_F(AuthManagerTest, ProfileIsSentToTheServiceAndReadBack) {
    Manager().InitialSignIn();
    Register("Ann", email, password);
    ConfirmNewestMail();
    Manager().SignIn(AuthType::EMAIL, email, password);
    ASSERT_TRUE(WaitUntil([&] { return !heard.empty() && heard.back() == "signal AuthCompleted"; }));
    heard.clear();

    Manager().StartSyncUserBackendProfile(Note("changed"), Note("sync failed"), false);
    Expect({});
    Manager().StartSyncUserBackendProfile(Note("changed"), Note("sync failed"), true);
    Expect({"changed"});

    const AuthManager::Failed failed(this, [this](const std::string& reason) {
        // The text is only the error code, because no translations are loaded.
        heard.push_back(reason.ends_with("(2)") ? "offline" : reason);
    });
    records::User user = SavedUser();
    user.name = "Anna";
    user.photoURL = "https://example.org/anna.png";
    Manager().StartUpdateUserBackendProfile(user, Note("updated"), failed);
    Expect({"updated"});
    EXPECT_EQ(SavedUser().name, "Anna");
    Manager().SignOut();
    Manager().SignIn(AuthType::EMAIL, email, password);
    Expect({"signed out", "start", "complete", "complete", "load for 'Anna'", "signal AuthCompleted"});
    EXPECT_EQ(SavedUser().photoURL, user.photoURL);

    Manager().StartUpdateUserBackendProfile(user, Note("updated"),
                                            {this, [this](const std::string&) { heard.push_back("too late"); }});
    PersistentDataManager::Instance()->UserData()->SetUser({.id = "Ben", .name = "Ben"});
    Expect({"too late"});
    EXPECT_EQ(SavedUser().name, "Ben") << "a late reply must not change the next user's data";

    PersistentDataManager::Instance()->UserData()->SetUser({.authSystem = AuthType::EMAIL});
    Manager().StartSyncUserBackendProfile(Note("changed"), Note("sync failed"), false);
    Expect({"changed"});
    EXPECT_EQ(SavedUser().name, "Anna");
    EXPECT_EQ(SavedUser().email, email);

    network = [](const std::string&) {
        return backend::NetworkConditions{0, {backend::ErrorCode::Offline, "no network"}};
    };
    Manager().StartSyncUserBackendProfile(Note("changed"), Note("sync failed"), true);
    Expect({"sync failed"});
    Manager().StartUpdateUserBackendProfile({}, Note("updated"), failed);
    Expect({"offline"});
    EXPECT_EQ(SavedUser().name, "Anna");
    Manager().StartRestorePassword(email, Note("mailed"), failed);
    Expect({"offline"});
}

TEST_F(AuthManagerTest, LogContainsNoPersonalData) {
    engine::LogCapture log;
    Manager().InitialSignIn();
    Register("Ann Smith", email, password);
    ConfirmNewestMail();
    toasts.clear();
    Manager().SignIn(AuthType::EMAIL, email, "wrong password");
    ASSERT_TRUE(WaitUntil([&] { return !toasts.empty(); }));
    Manager().SignIn(AuthType::EMAIL, email, password);
    ASSERT_TRUE(WaitUntil([&] { return Manager().signedIn(); }));
    Run(50);
    for (const std::string& secret : {email, password, std::string("wrong password"), std::string("Smith")})
        EXPECT_FALSE(log.Contains(secret)) << secret;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder))
        EXPECT_FALSE(entry.is_regular_file() && engine::ReadText(entry.path()).find(password) != std::string::npos)
            << entry.path();
}

} // namespace
