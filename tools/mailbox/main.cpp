#include "backend/accounts/AccountStore.h"
#include "backend/database/DatabaseThread.h"
#include "backend/mail/Outbox.h"
#include "engine/core/Files.h"

#include <algorithm>
#include <bsd/readpassphrase.h>
#include <fstream>
#include <iostream>
#include <unistd.h>

namespace fs = std::filesystem;

/// The recipient, subject and link of an e-mail. The link is the line that begins with "trainer://".
struct StoredMail {
    std::string to, subject, link;
};

static StoredMail Read(const fs::path& file) {
    StoredMail mail;
    std::ifstream text(file);
    for (std::string line; std::getline(text, line);) {
        if (line.ends_with('\r'))
            line.pop_back();
        if (line.starts_with("To: "))
            mail.to = line.substr(4);
        else if (line.starts_with("Subject: "))
            mail.subject = line.substr(9);
        else if (line.starts_with("trainer://"))
            mail.link = line;
    }
    return mail;
}

/// Asks a question in the terminal, and returns the answer, which the terminal doesn't show. If the user interrupts or
/// suspends the program, the terminal shows again what is typed.
static std::string ReadHidden(const std::string& question) {
    char answer[4096]; // the longest line that a terminal accepts
    if (!readpassphrase(question.c_str(), answer, sizeof answer, RPP_REQUIRE_TTY))
        throw backend::Failure(backend::ErrorCode::InvalidRequest, "this terminal can't hide the password");
    return answer;
}

/// Asks for a new password, and asks twice if the user can't see it. Scripts can pass it through standard input.
static std::string ReadNewPassword(const std::string& question) {
    std::string password;
    if (isatty(STDIN_FILENO)) {
        password = ReadHidden(question);
        if (ReadHidden("Repeat the new password: ") != password)
            throw backend::Failure(backend::ErrorCode::InvalidRequest, "the passwords differ. Please try again");
    } else {
        std::cout << question << std::flush;
        std::getline(std::cin, password);
    }
    // In a terminal, these keys add control characters, which can't be typed in the application.
    if (std::ranges::any_of(password, [](unsigned char c) { return c < ' ' || c == 127; }))
        throw backend::Failure(backend::ErrorCode::WeakPassword,
                               "the password can't contain keys such as Tab or the arrow keys. Please try again");
    return password;
}

static void Open(const fs::path& folder, const std::string& link, const std::string& to = "") {
    // Opens the database only for each call, because the application can't use it while it is open here.
    const auto callAccounts = [&](auto method, const auto&... arguments) {
        backend::Database database(folder / backend::DatabaseThread::databaseName);
        backend::AccountStore accounts(database);
        (accounts.*method)(arguments...);
    };
    if (link.starts_with("trainer://confirm/")) {
        callAccounts(&backend::AccountStore::ConfirmAddress, link);
        std::cout << "The address is confirmed.\n";
        return;
    }
    callAccounts(&backend::AccountStore::CheckPasswordResetLink, link);
    // Shows the recipient, because the newest e-mail may be for an unexpected account.
    const std::string password = ReadNewPassword("New password" + (to.empty() ? "" : " for " + to) + ": ");
    callAccounts(&backend::AccountStore::ResetPassword, link, password);
    std::cout << "The password is changed.\n";
}

/// mailbox [--data FOLDER] [NUMBER | LINK]: lists the stored e-mails, newest first. With a NUMBER from this list, opens
/// that e-mail's link; with a LINK, opens that link. E-mails are only stored if no mail server is configured.
int main(int count, char** arguments) {
    std::vector<std::string> words(arguments + 1, arguments + count);
    engine::SetDataFolder(engine::ExtractFolderOption(words, "--data"));
    const fs::path folder = engine::DataFolder() / "backend";
    auto mails = backend::Outbox(folder).Mails();
    std::ranges::reverse(mails);
    try {
        if (mails.empty() && (words.empty() || words[0] == "1")) {
            std::cout << "There is no mail. Mails are only sent to addresses that have an account, "
                         "and only stored if no mail server is configured.\n";
        } else if (words.empty()) {
            for (size_t i = 0; i < mails.size(); ++i) {
                const StoredMail mail = Read(mails[i]);
                std::cout << i + 1 << "  " << mail.to << "  " << mail.subject << "\n";
            }
        } else if (words[0].starts_with("trainer://")) {
            Open(folder, words[0]);
        } else {
            const StoredMail mail = Read(mails.at(std::stoul(words[0]) - 1));
            Open(folder, mail.link, mail.to);
        }
        return 0;
    } catch (const backend::Failure& failure) {
        std::cerr << "That didn't work: " << failure.what() << ".\n";
        // If somebody else has asked for a new password later, the newest e-mail is theirs. If the user mistyped the
        // address, it is an old one.
        if (failure.code == backend::ErrorCode::LinkExpired && words[0] == "1")
            std::cerr << "This mail is for " << Read(mails[0]).to
                      << ". If you have just asked for a new one, run mailbox without a number to find it. If it isn't "
                         "listed, check the address that you entered: mails are only sent to addresses that have an "
                         "account.\n";
    } catch (const fs::filesystem_error& error) {
        std::cerr << "Can't create " << error.path1().string() << ": " << error.code().message() << ".\n";
    } catch (const std::out_of_range&) {
        std::cerr << "There is no mail " << words[0] << ". Run mailbox without a number to list all mails.\n";
    } catch (const std::logic_error&) {
        std::cerr << "Usage: mailbox [--data FOLDER] [NUMBER | LINK]\n";
    }
    return 1;
}
