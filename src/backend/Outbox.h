#pragma once

#include "backend/Mail.h"

#include <boost/describe.hpp>

#include <filesystem>
#include <vector>

namespace backend {

/// The file "mail.json" in the backend's folder. It holds a password, so only its owner should be able to read it.
struct MailServer {
    std::string address; ///< "smtps://mail.example.org"; empty: there is none
    std::string user;
    std::string password;
    std::string sender;
};
BOOST_DESCRIBE_STRUCT(MailServer, (), (address, user, password, sender))

/// Sends mails through the mail server, if one is configured. Without one they lie in a folder that only its owner may
/// read. Any thread.
class Outbox {
public:
    /// The backend's folder.
    explicit Outbox(std::filesystem::path folder) : folder(std::move(folder)) {}

    bool HasServer() const { return !Server().address.empty(); }
    /// Waits until it is under way; throws Failure.
    void Send(const Mail& mail) const;

    /// What lies in the folder, oldest first.
    std::vector<std::filesystem::path> Mails() const;

private:
    MailServer Server() const;
    std::filesystem::path MailFolder() const { return folder / "outbox"; }

    std::filesystem::path folder;
};

} // namespace backend
