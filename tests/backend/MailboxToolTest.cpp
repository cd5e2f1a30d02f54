#include "backend/BackendFixture.h"

#include <csignal>
#include <cstdio>
#include <pty.h>
#include <termios.h>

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

    /// Opens the newest e-mail's link in a terminal, and types an answer to each question. Returns what the terminal
    /// shows.
    std::string RunInTerminal(std::vector<std::string> answers) {
        int terminal;
        const pid_t program = forkpty(&terminal, nullptr, nullptr, nullptr);
        if (program == 0) {
            signal(SIGINT, SIG_DFL); // ignored if a script runs the tests in the background
            execl(BUILD_FOLDER "/bin/mailbox", "mailbox", "--data", data.c_str(), "1", nullptr);
            _exit(127);
        }
        std::string shown;
        for (char letter; read(terminal, &letter, 1) == 1;) { // fails when the program has ended
            shown += letter;
            if (shown.ends_with("word: ") || shown.ends_with(".org: ")) {
                EXPECT_EQ(write(terminal, answers[0].data(), answers[0].size()), ssize_t(answers[0].size()));
                answers.erase(answers.begin());
            }
        }
        EXPECT_TRUE(answers.empty()) << shown;
        waitpid(program, &exitCode, 0);
        termios mode;
        EXPECT_EQ(tcgetattr(terminal, &mode), 0);
        EXPECT_TRUE(mode.c_lflag & ECHO) << "the terminal no longer shows what the user types";
        close(terminal);
        return shown;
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
    EXPECT_EQ(Run("1", "a newer password"),
              "That didn't work: the link has expired, or was used before.\n"
              "This mail is for ann@example.org. If you have just asked for a new one, run mailbox without a number to "
              "find it. If it isn't listed, check the address that you entered: mails are only sent to addresses that "
              "have an account.\n");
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

TEST_F(MailboxTool, WorksWhileTheBackendCopiesTheDatabase) {
    ASSERT_EQ(SignUp("ann@example.org", "a password"), ErrorCode::None);
    ASSERT_EQ(Try([&](auto done) { services.accounts->SendVerificationMail(done); }).code, ErrorCode::None);
    backend::Database database(folder / "backend" / backend::DatabaseThread::databaseName);
    database.Open();
    const std::jthread copying([&](std::stop_token stop) {
        while (!stop.stop_requested())
            database.SaveCopy();
    });
    EXPECT_EQ(Run("1"), "The address is confirmed.\n");
}

TEST_F(MailboxTool, HidesThePasswordInATerminal) {
    ASSERT_EQ(SignUp("ann@example.org", "a password"), ErrorCode::None);
    services.accounts->SendPasswordResetMail("ann@example.org", {});
    ASSERT_TRUE(WaitUntil([&] { return Links().size() == 1; }));
    const std::string start = "New password for ann@example.org: \r\n", repeat = "Repeat the new password: \r\n",
                      failed = start + repeat + "That didn't work: the password";
    EXPECT_EQ(RunInTerminal({"horse123\n", "house123\n"}), failed + "s differ. Please try again.\r\n");
    // With a Tab, the password couldn't be typed in the application.
    EXPECT_EQ(RunInTerminal({"horse123\t\n", "horse123\t\n"}),
              failed + " can't contain keys such as Tab or the arrow keys. Please try again.\r\n");
    // Ctrl+C, and Enter in case the signal comes before the program waits for a key.
    RunInTerminal({"horse123\n", "horse\x03\n"});
    EXPECT_EQ(exitCode, SIGINT);
    EXPECT_EQ(RunInTerminal({"horse123\n", "horse123\n"}), start + repeat + "The password is changed.\r\n");
    EXPECT_EQ(SignIn("ann@example.org", "horse123"), ErrorCode::None);
}

TEST_F(MailboxTool, ReportsAFolderThatCantBeCreated) {
    data = folder / "file";
    engine::WriteFile(data, "");
    EXPECT_EQ(Run("trainer://confirm/1"), "Can't create " + data.string() + ": File exists.\n");
    EXPECT_EQ(exitCode, 1);
}

} // namespace
