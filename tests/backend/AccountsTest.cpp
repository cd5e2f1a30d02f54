#include "backend/accounts/AccountStore.h"
#include "backend/BackendFixture.h"
#include "backend/common/Failure.h"
#include "backend/database/DatabaseThread.h"
#include "backend/TestMailServer.h"
#include "engine/core/Clock.h"
#include "engine/core/Text.h"

using namespace backend;

namespace {

const std::string email = "ann@example.org";
const std::string password = "correct horse battery";

bool Has(const std::string& text, const std::string& part) {
    return text.find(part) != std::string::npos;
}

class AccountsTest : public BackendFixture {
protected:
    ErrorCode ResetPassword(const std::string& link, const std::string& newPassword) {
        try {
            Database database(folder / "backend" / DatabaseThread::databaseName);
            AccountStore(database).ResetPassword(link, newPassword);
            return ErrorCode::None;
        } catch (const Failure& failure) {
            return failure.code;
        }
    }
    ErrorCode Confirm(const std::string& link) {
        return Try([&](auto done) { server->GetAccounts()->ConfirmAddress(link, done); }).code;
    }
    void UseMailServer(const std::string& url) const {
        engine::WriteFile(folder / "backend/mail.json",
                          R"({"sender": "trainer@example.org", "address": ")" + url + "\"}", engine::Access::Private);
    }
    ErrorCode AskForReset(const std::string& address) {
        return Try([&](auto done) { services.accounts->SendPasswordResetMail(address, done); }).code;
    }
};

TEST_F(AccountsTest, SignUpCallsItsCallbackBeforeListenersAndSurvivesARestart) {
    std::vector<std::string> heard;
    const auto tell = [&] { heard.push_back(services.accounts->CurrentUser() ? "somebody" : "nobody"); };
    services.accounts->AddListener(engine::Callback<>(tell));
    EXPECT_TRUE(heard.empty());
    ASSERT_TRUE(WaitUntil([&] { return heard.size() == 1; }));

    services.accounts->SignUp(" Ann@Example.org ", password, Done([&](const Error& error) {
                                  heard.push_back("answer " + std::to_string(int(error.code)));
                                  engine::Post([&] { heard.push_back("job posted by the callback"); });
                              }));
    ASSERT_TRUE(WaitUntil([&] { return heard.size() == 4; }));
    const std::string id = UserId();

    Stop();
    Start();
    services.accounts->AddListener(engine::Callback<>(tell));
    ASSERT_TRUE(WaitUntil([&] { return heard.size() == 5; }));
    EXPECT_EQ(UserId(), id);
    EXPECT_EQ(services.accounts->CurrentUser()->email, email);
    services.accounts->SignOut();
    EXPECT_EQ(UserId(), "");
    ASSERT_TRUE(WaitUntil([&] { return heard.size() == 6; }));
    EXPECT_EQ(heard, (std::vector<std::string>{"nobody", "answer 0", "somebody", "job posted by the callback",
                                               "somebody", "nobody"}));
    Stop();
    Start();
    services.accounts->AddListener(engine::Callback<>(tell));
    ASSERT_TRUE(WaitUntil([&] { return heard.size() == 7; }));
    EXPECT_EQ(heard.back(), "nobody");
}

TEST_F(AccountsTest, RefusesInvalidAddressesAndPasswords) {
    ASSERT_EQ(SignUp(email, password), ErrorCode::None);
    const char* cyrillic = "\u0441arl@example.org"; // the first letter looks like a "c"
    const struct {
        const char* email;
        const char* password;
        ErrorCode code;
    } cases[] = {
        {"ANN@example.org", "another password", ErrorCode::EmailInUse},
        {"", "long enough", ErrorCode::InvalidEmail},
        {"ann", "long enough", ErrorCode::InvalidEmail},
        {"@example.org", "long enough", ErrorCode::InvalidEmail},
        {"a@b@c", "long enough", ErrorCode::InvalidEmail},
        {"ann@example,org", "long enough", ErrorCode::InvalidEmail},
        {cyrillic, "long enough", ErrorCode::InvalidEmail},
        {"x@example.org\r\nBcc: y@example.org", "long enough", ErrorCode::InvalidEmail},
        {"x@example.org", "1234567", ErrorCode::WeakPassword},
        {"marie-luise.neumann+trainer@students.example.org", "12345678", ErrorCode::None},
    };
    for (const auto& each : cases)
        EXPECT_EQ(SignUp(each.email, each.password), each.code) << each.email;
    EXPECT_EQ(SignIn(cyrillic, password), ErrorCode::InvalidEmail) << "the user would doubt the password";
    EXPECT_EQ(AskForReset(cyrillic), ErrorCode::InvalidEmail) << "the user would wait for an e-mail";
}

TEST_F(AccountsTest, FailedSignUpCanBeRepeated) {
    ASSERT_EQ(SignUp("bob@example.org", password), ErrorCode::None);
    Database database(folder / "backend" / DatabaseThread::databaseName);
    database.Run("ALTER TABLE sessions RENAME TO away");
    EXPECT_EQ(SignUp(email, password), ErrorCode::StorageFailed);
    EXPECT_EQ(Try([&](auto done) { services.accounts->Reload(done); }).code, ErrorCode::StorageFailed);
    EXPECT_NE(UserId(), "") << "a user whose data can't be read must stay signed in";
    database.Run("ALTER TABLE away RENAME TO sessions");
    EXPECT_EQ(SignUp(email, password), ErrorCode::None);
}

/// Until the address is confirmed, the user can sign up again with the same password. After too many attempts with
/// wrong passwords, even the right one is refused.
TEST_F(AccountsTest, UnconfirmedUserCanSignUpAgain) {
    ASSERT_EQ(SignUp(email, password), ErrorCode::None);
    const std::string id = UserId();
    EXPECT_EQ(SignUp(email, "another password"), ErrorCode::EmailInUse);
    EXPECT_EQ(SignUp(email, password), ErrorCode::None);
    EXPECT_EQ(UserId(), id);
    for (int i = 0; i < 3; ++i)
        EXPECT_EQ(SignUp(email, "another password"), ErrorCode::EmailInUse);
    EXPECT_EQ(SignUp(email, password), ErrorCode::EmailInUse)
        << "the right password must be refused after too many attempts";

    ASSERT_EQ(Try([&](auto done) { services.accounts->SendVerificationMail(done); }).code, ErrorCode::None);
    ASSERT_EQ(Confirm(Links().back()), ErrorCode::None);
    ASSERT_EQ(SignIn(email, password), ErrorCode::None);
    EXPECT_EQ(SignUp(email, password), ErrorCode::EmailInUse)
        << "a confirmed address can't be used for another sign-up";
}

/// Otherwise, users with an account on another computer would believe that they had forgotten their password.
TEST_F(AccountsTest, ReportsThatThereAreNoAccounts) {
    EXPECT_EQ(SignIn(email, password), ErrorCode::NoAccounts);
    EXPECT_EQ(AskForReset(email), ErrorCode::NoAccounts);
    ASSERT_EQ(SignUp("bob@example.org", password), ErrorCode::None);
    EXPECT_EQ(SignIn(email, password), ErrorCode::WrongCredentials);
    EXPECT_EQ(AskForReset(email), ErrorCode::None);
}

TEST_F(AccountsTest, UnknownAddressHasSameErrorAndDelayAsWrongPassword) {
    ASSERT_EQ(SignUp(email, password), ErrorCode::None);
    auto& clock = engine::Clock::Get();
    clock.SetManual(true);
    EXPECT_EQ(SignIn(email, "wrong password"), ErrorCode::WrongCredentials);
    EXPECT_EQ(SignIn(email, password), ErrorCode::None) << "a successful sign-in must reset the number of failures";
    for (const std::string& address : {email, std::string("nobody@example.org")}) {
        for (int i = 0; i < 3; ++i)
            EXPECT_EQ(SignIn(address, "wrong password"), ErrorCode::WrongCredentials);
        for (const double wait : {1., 2., 4., 8., 16., 30., 30.}) {
            std::optional<ErrorCode> end;
            const Done done([&](const Error& error) { end = error.code; });
            services.accounts->SignIn({ProviderId::email, address, "wrong password"}, done);
            // Wait for the reply to another request. By then, the backend has received the sign-in and is delaying it.
            Read("x", ErrorCode::NotAllowed);
            clock.Advance(wait - 0.1);
            Read("x", ErrorCode::NotAllowed);
            EXPECT_FALSE(end) << address << " after " << wait;
            clock.Advance(0.2);
            EXPECT_TRUE(WaitUntil([&] { return end.has_value(); }));
            EXPECT_EQ(end, ErrorCode::WrongCredentials);
        }
    }
    clock.SetManual(false);
}

TEST_F(AccountsTest, SignOutCancelsAPendingSignIn) {
    ASSERT_EQ(SignUp(email, password), ErrorCode::None);
    std::optional<ErrorCode> end;
    services.accounts->SignIn({ProviderId::email, email, password},
                              Done([&](const Error& error) { end = error.code; }));
    services.accounts->SignOut();
    ASSERT_TRUE(WaitUntil([&] { return end.has_value(); }));
    EXPECT_EQ(UserId(), "");
    Read("anything", ErrorCode::NotSignedIn);

    ASSERT_EQ(SignIn(" Ann@Example.org ", password), ErrorCode::None)
        << "spaces and capital letters in the address must not matter";
    const std::string token = engine::ReadText(folder / "backend/session");
    ASSERT_EQ(SignIn(email, password), ErrorCode::None);
    engine::WriteFile(folder / "backend/session", token, engine::Access::Private);
    Read("anything", ErrorCode::NotSignedIn); // the newer sign-in has invalidated this token
}

TEST_F(AccountsTest, LinksWorkOnceAndExpire) {
    ASSERT_EQ(SignUp(email, password), ErrorCode::None);
    const auto sendConfirmation = [&](auto done) { services.accounts->SendVerificationMail(done); };
    EXPECT_EQ(Try(sendConfirmation).code, ErrorCode::None);
    const std::string confirmation = Links().at(0);
    EXPECT_EQ(ResetPassword(confirmation, "a new password"), ErrorCode::LinkExpired)
        << "this link is for confirming the address";
    EXPECT_EQ(Confirm(confirmation), ErrorCode::None);
    EXPECT_EQ(Confirm(confirmation), ErrorCode::LinkExpired);
    EXPECT_FALSE(services.accounts->CurrentUser()->isEmailVerified);
    EXPECT_EQ(Try([&](auto done) { services.accounts->Reload(done); }).code, ErrorCode::None);
    EXPECT_TRUE(services.accounts->CurrentUser()->isEmailVerified);

    EXPECT_EQ(AskForReset("nobody"), ErrorCode::InvalidEmail);
    EXPECT_EQ(AskForReset("nobody@example.org"), ErrorCode::None);
    EXPECT_EQ(AskForReset(email), ErrorCode::None);
    ASSERT_TRUE(WaitUntil([&] { return Links().size() == 2; }));
    EXPECT_EQ(ResetPassword(Links()[1], "short"), ErrorCode::WeakPassword)
        << "a refused password must not use up the link";
    engine::Clock::Get().SetManual(true);
    engine::Clock::Get().Advance(3500);
    EXPECT_EQ(ResetPassword(Links()[1], "a new password"), ErrorCode::None) << "the link must be valid for an hour";
    engine::Clock::Get().SetManual(false);
    EXPECT_EQ(ResetPassword(Links()[1], "a newer password"), ErrorCode::LinkExpired);
    Read("anything", ErrorCode::NotSignedIn); // the reset has ended all sessions
    EXPECT_EQ(SignIn(email, password), ErrorCode::WrongCredentials);
    EXPECT_EQ(SignIn(email, "a new password"), ErrorCode::None);

    EXPECT_EQ(AskForReset(email), ErrorCode::None);
    ASSERT_TRUE(WaitUntil([&] { return Links().size() == 3; }));
    engine::Clock::Get().SetManual(true);
    engine::Clock::Get().Advance(3601);
    EXPECT_EQ(ResetPassword(Links()[2], "the newest password"), ErrorCode::LinkExpired);
    engine::Clock::Get().SetManual(false);
}

TEST_F(AccountsTest, PasswordResetClearsFailedAttempts) {
    ASSERT_EQ(SignUp(email, password), ErrorCode::None);
    EXPECT_EQ(AskForReset(email), ErrorCode::None);
    ASSERT_TRUE(WaitUntil([&] { return Links().size() == 1; }));
    Database database(folder / "backend" / DatabaseThread::databaseName);
    for (int i = 0; i < 8; ++i)
        AccountStore(database).CountAttemptAndGetDelay(email);
    ASSERT_EQ(ResetPassword(Links()[0], "a new password"), ErrorCode::None);
    EXPECT_EQ(AccountStore(database).CountAttemptAndGetDelay(email), 0);
}

TEST_F(AccountsTest, ExternalSignInUpdatesNameAndPhoto) {
    Database database(folder / "backend" / DatabaseThread::databaseName);
    AccountStore store(database);
    const std::string id =
        store.FindOrCreateProviderAccount({ProviderId::google, "Ann Lee", email, "https://example.org/old"}, "1", true);
    EXPECT_EQ(
        store.FindOrCreateProviderAccount({ProviderId::google, "Ann Ray", email, "https://example.org/new"}, "1", true),
        id);
    EXPECT_EQ(store.Load(id, ProviderId::google).displayName, "Ann Ray");
    EXPECT_EQ(store.Load(id, ProviderId::google).photoUrl, "https://example.org/new");
    store.FindOrCreateProviderAccount({ProviderId::google, "", email, ""}, "1", true);
    EXPECT_EQ(store.Load(id, ProviderId::google).displayName, "Ann Ray") << "some providers send the name only once";
}

TEST_F(AccountsTest, SecretsAreNotLoggedAndFilesArePrivate) {
    engine::LogCapture log;
    ASSERT_EQ(SignUp(email, password), ErrorCode::None);
    EXPECT_EQ(SignIn(email, "wrong password"), ErrorCode::WrongCredentials);
    EXPECT_EQ(SignIn(password, password), ErrorCode::InvalidEmail)
        << "the password was typed into the field for the address";
    EXPECT_EQ(AskForReset(email), ErrorCode::None);
    ASSERT_TRUE(WaitUntil([&] { return Links().size() == 1; }));
    const std::string link = Links()[0].substr(std::string("trainer://reset/").size());
    const std::string token = engine::ReadText(folder / "backend/session");

    int files = 0;
    using std::filesystem::perms;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
        const bool isFolder = entry.is_directory();
        EXPECT_EQ(entry.status().permissions(), isFolder ? perms::owner_all : perms::owner_read | perms::owner_write)
            << entry.path();
        if (isFolder)
            continue;
        const std::string text = engine::ReadText(entry.path());
        EXPECT_FALSE(Has(text, password) || Has(text, "wrong password")) << entry.path();
        EXPECT_EQ(Has(text, link), entry.path().extension() == ".eml") << entry.path();
        EXPECT_EQ(Has(text, token), entry.path().filename() == "session") << entry.path();
        ++files;
    }
    EXPECT_GE(files, 4);
    for (const std::string& secret : {password, std::string("wrong password"), email, link, token})
        EXPECT_FALSE(log.Contains(secret));
}

TEST_F(AccountsTest, SendsMailsThroughAConfiguredServer) {
    const TestMailServer mailServer;
    EXPECT_FALSE(services.accounts->HasMailServer());
    UseMailServer(mailServer.Url());
    EXPECT_TRUE(services.accounts->HasMailServer());
    setenv("all_proxy", "http://127.0.0.1:9", 1); // nothing listens there, so the e-mail must bypass this proxy
    ASSERT_EQ(SignUp(email, password), ErrorCode::None);
    EXPECT_EQ(Try([&](auto done) { services.accounts->SendVerificationMail(done); }).code, ErrorCode::None);
    const std::string received = mailServer.Received();
    EXPECT_TRUE(Has(received, "RCPT TO:<ann@example.org>")) << received;
    EXPECT_TRUE(Has(received, "\r\nMessage-ID: <") && Has(received, "@example.org>\r\nFrom: ")) << received;
    EXPECT_TRUE(Has(received, "\r\nbuild/bin/mailbox 'trainer://confirm/")) << received;
    EXPECT_TRUE(Links().empty());
    unsetenv("all_proxy"); // otherwise, later tests in this process would use it
}

/// The user has been told that the e-mail was sent, so it must be sent even if the application is closed at once.
TEST_F(AccountsTest, SendsMailsAfterTheBackendHasStopped) {
    ASSERT_EQ(SignUp(email, password), ErrorCode::None);
    const TestMailServer mailServer;
    UseMailServer(mailServer.Url());
    EXPECT_EQ(AskForReset(email), ErrorCode::None);
    Stop();
    EXPECT_TRUE(Eventually([] { return !Outbox::IsSending(); }));
    EXPECT_TRUE(Has(mailServer.Received(), "trainer://reset/"));
}

/// The success message after a request for a new password doesn't depend on the e-mail. So the reason must be printed.
TEST_F(AccountsTest, PrintsWhyAMailCouldNotBeSent) {
    ASSERT_EQ(SignUp(email, password), ErrorCode::None);
    TestMailServer mailServer;
    mailServer.Refuse("MAIL");
    const std::pair<std::string, const char*> cases[] = {
        {mailServer.Url(), "MAIL failed: 550"},
        {"smtp://127.0.0.1:9", "connect to 127.0.0.1"}, // nothing listens there
        // Servers on other machines need a valid certificate, because links in e-mails give access to accounts.
        {engine::Replace(mailServer.Url(), "127.0.0.1", "mail.localhost"), "certificate"},
        {"\",", "mail.json"},
    };
    for (const auto& [url, reason] : cases) {
        UseMailServer(url);
        const engine::LogCapture log;
        EXPECT_EQ(Try([&](auto done) { services.accounts->SendVerificationMail(done); }).code, ErrorCode::MailFailed);
        EXPECT_TRUE(log.Contains(reason)) << reason;
        EXPECT_EQ(log.Count(engine::LogLevel::Fault), 1u) << "only faults are printed";
    }
}

} // namespace
