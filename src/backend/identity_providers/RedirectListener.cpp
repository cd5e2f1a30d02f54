#include "backend/identity_providers/RedirectListener.h"

#include "backend/common/Failure.h"
#include "engine/core/Text.h"
#include "engine/net/WebUrl.h"

#include <arpa/inet.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <chrono>
#include <list>
#include <optional>

namespace backend {

namespace {

using Parameters = std::map<std::string, std::string>;

constexpr auto timeout = std::chrono::minutes(5);
constexpr int pollInterval = 100; // milliseconds
constexpr size_t maxRequestSize = 16'000;
constexpr size_t maxConnections = 16;

bool WaitUntilReadable(int socket) {
    pollfd request{socket, POLLIN, 0};
    return poll(&request, 1, pollInterval) > 0;
}

/// Browsers may connect long before they send a request.
struct BrowserConnection {
    explicit BrowserConnection(int socket) : socket(socket) {}
    ~BrowserConnection() { close(socket); }
    BrowserConnection(const BrowserConnection&) = delete;

    /// Returns true if the request is complete or too long, or if the connection was closed.
    bool ReceiveAndCheckComplete() {
        char data[2048];
        const ssize_t count = recv(socket, data, sizeof data, MSG_DONTWAIT);
        if (count < 0 && errno == EAGAIN)
            return false;
        request.append(data, size_t(std::max<ssize_t>(count, 0)));
        return count <= 0 || request.size() > maxRequestSize || request.find("\r\n\r\n") != std::string::npos;
    }

    const int socket;
    std::string request; ///< the part that has been received so far
};

/// Parses a request such as "GET /?code=1&state=2 HTTP/1.1".
Parameters ParseParameters(const std::string& request) {
    Parameters parameters;
    const size_t start = request.find("/?");
    if (!request.starts_with("GET ") || start == std::string::npos)
        return parameters;
    const std::string query = request.substr(start + 2, request.find(' ', start) - start - 2);
    for (const std::string& part : engine::Split(query, "&"))
        if (const size_t equals = part.find('='); equals != std::string::npos)
            parameters[part.substr(0, equals)] = engine::PercentDecode(part.substr(equals + 1));
    return parameters;
}

void Respond(int socket, const std::string& status, const std::string& text) {
    const std::string page =
        "<!doctype html><meta charset=utf-8><title>Trainer</title><p style=\"font:1.5em sans-serif;"
        "text-align:center;margin-top:20vh\">" +
        text;
    const std::string answer = "HTTP/1.1 " + status + "\r\nContent-Type: text/html; charset=utf-8\r\nContent-Length: " +
                               std::to_string(page.size()) + "\r\nConnection: close\r\n\r\n" + page;
    send(socket, answer.data(), answer.size(), MSG_NOSIGNAL);
}

/// Responds to the request. Returns the request's parameters if they contain this `state`, otherwise nullopt.
std::optional<Parameters> Answer(const BrowserConnection& connection, const std::string& state) {
    Parameters parameters = ParseParameters(connection.request.substr(0, connection.request.find("\r\n")));
    if (parameters["state"] != state) {
        Respond(connection.socket, "400 Bad Request", "This page belongs to no sign-in.");
        return std::nullopt;
    }
    Respond(connection.socket, "200 OK", "You can return to the application.<br>Можно вернуться в приложение.");
    return parameters;
}

} // namespace

RedirectListener::RedirectListener() : listener(socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0)) {
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof address;
    auto* plain = reinterpret_cast<sockaddr*>(&address);
    if (bind(listener, plain, size) != 0 || listen(listener, 4) != 0 || getsockname(listener, plain, &size) != 0) {
        close(listener);
        throw Failure(ErrorCode::Offline, "can't open a port for the browser's redirect");
    }
    port = ntohs(address.sin_port);
}

RedirectListener::~RedirectListener() {
    close(listener);
}

Parameters RedirectListener::Wait(const std::string& state, std::stop_token stop) {
    // All connections are read in turn, so that a slow one doesn't delay the others.
    std::list<BrowserConnection> connections;
    const auto end = std::chrono::steady_clock::now() + timeout;
    while (!stop.stop_requested() && std::chrono::steady_clock::now() < end) {
        if (WaitUntilReadable(listener))
            connections.emplace_back(accept(listener, nullptr, nullptr));
        if (connections.size() > maxConnections)
            connections.pop_front();
        for (auto connection = connections.begin(); connection != connections.end();) {
            if (!connection->ReceiveAndCheckComplete()) {
                ++connection;
                continue;
            }
            if (const auto parameters = Answer(*connection, state))
                return *parameters;
            connection = connections.erase(connection);
        }
    }
    throw Failure(ErrorCode::Cancelled, "the browser didn't return from the sign-in");
}

} // namespace backend
