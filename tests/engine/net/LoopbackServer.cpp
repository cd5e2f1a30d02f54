#include "engine/net/LoopbackServer.h"

#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include <sstream>

LoopbackServer::LoopbackServer(std::function<void(int connection)> serve) : serve(std::move(serve)) {
    listener = socket(AF_INET, SOCK_STREAM, 0);
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof address;
    bind(listener, reinterpret_cast<sockaddr*>(&address), size);
    listen(listener, 16);
    getsockname(listener, reinterpret_cast<sockaddr*>(&address), &size);
    port = ntohs(address.sin_port);
    acceptor = std::jthread([this] { Accept(); });
}

LoopbackServer::~LoopbackServer() {
    shutdown(listener, SHUT_RDWR);
    acceptor.join();
    close(listener);
}

void LoopbackServer::Accept() {
    for (int connection; (connection = accept(listener, nullptr, nullptr)) >= 0;)
        connections.emplace_back([this, connection] {
            serve(connection);
            close(connection);
        });
}

LoopbackServer::Request LoopbackServer::Read(int connection) {
    std::string request;
    char data[4096];
    while (request.find("\r\n\r\n") == std::string::npos) {
        const ssize_t count = read(connection, data, sizeof data);
        if (count <= 0)
            break;
        request.append(data, size_t(count));
    }
    std::istringstream line(request);
    Request result;
    line >> result.method >> result.path;
    return result;
}

void LoopbackServer::Write(int connection, const std::string& text) {
    for (size_t sent = 0; sent < text.size();) {
        const ssize_t count = send(connection, text.data() + sent, text.size() - sent, MSG_NOSIGNAL);
        if (count <= 0)
            return;
        sent += size_t(count);
    }
}

std::string LoopbackServer::Page(const std::string& status, const std::string& body, const std::string& headers) {
    return "HTTP/1.1 " + status + "\r\nConnection: close\r\n" + headers +
           "Content-Length: " + std::to_string(body.size()) + "\r\n\r\n" + body;
}
