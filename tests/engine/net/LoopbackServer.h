#pragma once

#include <functional>
#include <string>
#include <thread>
#include <vector>

/// A server for tests, which only accepts connections from this machine. Calls `serve` with the socket of each
/// connection, on a separate thread.
class LoopbackServer {
public:
    struct Request {
        std::string method;
        std::string path;
    };

    explicit LoopbackServer(std::function<void(int connection)> serve);
    ~LoopbackServer();

    std::string Url(const std::string& path) const { return "http://127.0.0.1:" + std::to_string(port) + path; }
    int Port() const { return port; }

    static Request Read(int connection);
    static void Write(int connection, const std::string& text);
    static std::string Page(const std::string& status, const std::string& body, const std::string& headers = "");

private:
    void Accept();

    std::function<void(int connection)> serve;
    int listener = -1;
    int port = 0;
    std::vector<std::jthread> connections;
    std::jthread acceptor;
};
