#include "backend/BackendFixture.h"

#include <cstdio>

namespace {

class MailboxTool : public BackendFixture {
protected:
    std::filesystem::path data = folder;
    int exitCode = 0; ///< of the last run

    /// Runs the mailbox program with these arguments and this input, and returns its output.
    std::string Run(const std::string& words, const std::string& input = "") {
        const std::string command =
            "echo '" + input + "' | " BUILD_FOLDER "/bin/mailbox --data " + data.string() + " " + words + " 2>&1";
        FILE* program = popen(command.c_str(), "r");
        std::string said;
        for (int letter; (letter = fgetc(program)) != EOF;)
            said += char(letter);
        exitCode = WEXITSTATUS(pclose(program));
        return said;
    }
};

TEST_F(MailboxTool, ListsMailsAndOpensLinksWhileTheBackendRuns) {
    const std::string none = "There is no mail. Mails are only sent to addresses that have an account, "
                             "and only stored if no mail server is configured.\n";
    EXPECT_EQ(Run(""), none);
    EXPECT_EQ(Run("1"), none);
    ASSERT_EQ(SignUp("ann@example.org", "a password"), ErrorCode::None);
    ASSERT_EQ(Try([&](auto done) { services.accounts->SendVerificationMail(done); }).code, ErrorCode::None);
    services.accounts->SendPasswordResetMail("ann@example.org", {});
    ASSERT_TRUE(WaitUntil([&] { return Links().size() == 2; }));
    EXPECT_EQ(Run(""), "1  ann@example.org  Trainer: choose a new password\n"
                       "2  ann@example.org  Trainer: confirm your address\n");
    EXPECT_EQ(Run("2"), "The address is confirmed.\n");
    EXPECT_EQ(Run(Links()[0]), "That didn't work: the link has expired, or was used before.\n");
    EXPECT_EQ(Run("1", "a new password"), "New password for ann@example.org: The password is changed.\n");
    EXPECT_EQ(Run("3"), "There is no mail 3. Run mailbox without a number to list all mails.\n");
    EXPECT_EQ(Run("three"), "Usage: mailbox [--data FOLDER] [NUMBER | LINK]\n");
    EXPECT_EQ(SignIn("ann@example.org", "a new password"), ErrorCode::None);
    EXPECT_TRUE(services.accounts->CurrentUser()->isEmailVerified);
}

TEST_F(MailboxTool, DoesNotBlockTheBackendWhileTheUserTypes) {
    ASSERT_EQ(SignUp("ann@example.org", "a password"), ErrorCode::None);
    services.accounts->SendPasswordResetMail("ann@example.org", {});
    ASSERT_TRUE(WaitUntil([&] { return Links().size() == 1; }));
    const std::string output = folder / "output";
    FILE* program = popen((BUILD_FOLDER "/bin/mailbox --data " + data.string() + " 1 >" + output).c_str(), "w");
    EXPECT_TRUE(WaitUntil([&] { return engine::TryReadText(output) == "New password for ann@example.org: "; }));
    EXPECT_EQ(Write(UserId() + "/Statistics/1", "1"), ErrorCode::None);
    fputs("a new password\n", program);
    EXPECT_EQ(pclose(program), 0);
    EXPECT_EQ(SignIn("ann@example.org", "a new password"), ErrorCode::None);
}

TEST_F(MailboxTool, ReportsAFolderThatCantBeCreated) {
    data = folder / "file";
    engine::WriteFile(data, "");
    EXPECT_EQ(Run("trainer://confirm/1"), "Can't create " + data.string() + ": File exists.\n");
    EXPECT_EQ(exitCode, 1);
}

} // namespace
