#include "backend/RedirectListener.h"

#include "backend/Failure.h"
#include "engine/core/Text.h"
#include "engine/net/WebAddress.h"

#include <arpa/inet.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <chrono>

namespace backend {

namespace {

using Parameters = std::map<std::string, std::string>;

constexpr auto patience = std::chrono::minutes(5);
constexpr int betweenLooks = 100; // milliseconds

bool IsReadable(int socket) {
    pollfd look{socket, POLLIN, 0};
    return poll(&look, 1, betweenLooks) > 0;
}

/// The first line of a browser's request, which is all that matters here.
std::string ReadRequest(int connection) {
    std::string request;
    char data[2048];
    while (request.size() < 16'000 && request.find("\r\n") == std::string::npos && IsReadable(connection)) {
        const ssize_t count = read(connection, data, sizeof data);
        if (count <= 0)
            break;
        request.append(data, size_t(count));
    }
    return request.substr(0, request.find("\r\n"));
}

/// Of "GET /?code=1&state=2 HTTP/1.1".
Parameters ParametersOf(const std::string& request) {
    Parameters parameters;
    const size_t start = request.find("/?");
    if (!request.starts_with("GET ") || start == std::string::npos)
        return parameters;
    const std::string query = request.substr(start + 2, request.find(' ', start) - start - 2);
    for (const std::string& part : engine::Split(query, "&"))
        if (const size_t equals = part.find('='); equals != std::string::npos)
            parameters[part.substr(0, equals)] = engine::Unescaped(part.substr(equals + 1));
    return parameters;
}

void Respond(int connection, const std::string& status, const std::string& text) {
    const std::string page =
        "<!doctype html><meta charset=utf-8><title>Trainer</title><p style=\"font:1.5em sans-serif;"
        "text-align:center;margin-top:20vh\">" +
        text;
    const std::string answer = "HTTP/1.1 " + status + "\r\nContent-Type: text/html; charset=utf-8\r\nContent-Length: " +
                               std::to_string(page.size()) + "\r\nConnection: close\r\n\r\n" + page;
    send(connection, answer.data(), answer.size(), MSG_NOSIGNAL);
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
        throw Failure(ErrorCode::Offline, "no way back from the browser can be opened");
    }
    port = ntohs(address.sin_port);
}

RedirectListener::~RedirectListener() {
    close(listener);
}

Parameters RedirectListener::Wait(const std::string& state, std::stop_token stop) {
    const auto end = std::chrono::steady_clock::now() + patience;
    while (!stop.stop_requested() && std::chrono::steady_clock::now() < end) {
        if (!IsReadable(listener))
            continue;
        const int connection = accept(listener, nullptr, nullptr);
        Parameters parameters = ParametersOf(ReadRequest(connection));
        const bool isExpected = parameters["state"] == state;
        if (isExpected)
            Respond(connection, "200 OK", "You can return to the application.<br>Можно вернуться в приложение.");
        else
            Respond(connection, "400 Bad Request", "This page belongs to no sign-in.");
        close(connection);
        if (isExpected)
            return parameters;
    }
    throw Failure(ErrorCode::Cancelled, "nobody came back from the browser");
}

} // namespace backend
