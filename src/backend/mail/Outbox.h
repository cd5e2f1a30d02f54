#pragma once

#include "backend/interfaces/Error.h"
#include "backend/mail/Mail.h"

#include <boost/describe.hpp>

#include <filesystem>
#include <vector>

namespace backend {

/// Mail server settings, read from "mail.json" in the backend's folder. The file contains a password, so only its owner
/// should be able to read it.
struct MailServer {
    std::string address; ///< such as "smtps://mail.example.org"; empty if there is no server
    std::string user;
    std::string password;
    std::string sender;
};
BOOST_DESCRIBE_STRUCT(MailServer, (), (address, user, password, sender))

/// Sends e-mails through the mail server, if one is configured. Otherwise, stores them in a folder that only its owner
/// can read. Thread-safe.
class Outbox {
public:
    /// `folder` is the backend's folder, which contains "mail.json" and the stored e-mails.
    explicit Outbox(std::filesystem::path folder) : folder(std::move(folder)) {}

    bool HasServer() const { return !Server().address.empty(); }
    /// Sends or stores the e-mail on another thread, then calls `done` on the main thread. Prints why an e-mail can't
    /// be sent.
    void Send(const Mail& mail, Done done) const;
    /// Returns true while any e-mail is being sent or stored. Before the process ends, wait until this returns false.
    static bool IsSending();

    /// Returns the stored e-mails, oldest first.
    std::vector<std::filesystem::path> Mails() const;

private:
    void SendNow(const Mail& mail) const;
    MailServer Server() const;
    std::filesystem::path MailFolder() const { return folder / "outbox"; }

    std::filesystem::path folder;
};

} // namespace backend
