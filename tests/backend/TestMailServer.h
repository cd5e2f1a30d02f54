#pragma once

#include "engine/net/LoopbackServer.h"
#include "engine/net/SelfSignedContext.h"

#include <mutex>

/// A mail server on this machine that offers encryption with a self-signed certificate, like Postfix on Debian.
class TestMailServer {
public:
    TestMailServer() : server([this](int connection) { Serve(connection); }) {}

    std::string Url() const { return "smtp://127.0.0.1:" + std::to_string(server.Port()); }
    /// Returns all commands and e-mails that the server has received through encrypted connections.
    std::string Received() const;
    /// From now on, refuses commands that begin with this text, such as "MAIL".
    void Refuse(const std::string& command);

private:
    void Serve(int connection);

    const SslContext context = MakeSelfSignedContext();
    mutable std::mutex mutex;
    std::string received;
    std::string refused = "nothing";
    LoopbackServer server; ///< must be the last member, because its threads use the others
};
