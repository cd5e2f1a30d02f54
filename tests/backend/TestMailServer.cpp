#include "backend/TestMailServer.h"

#include <unistd.h>

std::string TestMailServer::Received() const {
    const std::lock_guard lock(mutex);
    return received;
}

void TestMailServer::Refuse(const std::string& command) {
    const std::lock_guard lock(mutex);
    refused = command;
}

void TestMailServer::Serve(int connection) {
    char data[4096];
    const auto answerAndRead = [&](const char* answer) {
        LoopbackServer::Write(connection, answer);
        return read(connection, data, sizeof data) > 0;
    };
    if (!answerAndRead("220 ready\r\n") || !answerAndRead("250-localhost\r\n250 STARTTLS\r\n"))
        return;
    LoopbackServer::Write(connection, "220 go on\r\n");
    const std::unique_ptr<SSL, void (*)(SSL*)> session(SSL_new(context.get()), SSL_free);
    SSL_set_fd(session.get(), connection);
    SSL_accept(session.get());
    bool isText = false; // true while the client sends the e-mail
    for (int count; (count = SSL_read(session.get(), data, sizeof data)) > 0;) {
        const std::lock_guard lock(mutex);
        const std::string part(data, size_t(count));
        received += part;
        if (isText && !received.ends_with("\r\n.\r\n"))
            continue;
        isText = part.starts_with("DATA");
        const std::string answer = part.starts_with(refused) ? "550 refused\r\n"
                                   : isText                  ? "354 go on\r\n"
                                                             : "250 fine\r\n";
        SSL_write(session.get(), answer.data(), int(answer.size()));
    }
}
