#include "engine/net/WebRequest.h"

#include "engine/core/Clock.h"
#include "engine/core/Eventually.h"
#include "engine/core/Files.h"
#include "engine/core/Worker.h"
#include "engine/net/LoopbackServer.h"
#include "engine/net/Network.h"
#include "engine/net/SelfSignedContext.h"
#include "engine/net/WebTransfer.h"

#include <gtest/gtest.h>

#include <chrono>

using namespace engine;
namespace fs = std::filesystem;
using namespace std::chrono_literals;

namespace {

class Web : public testing::Test {
protected:
    void TearDown() override {
        release = true;
        Network::Get().SetState(NetworkState::On);
        Clock::Get().SetManual(false);
        Delete(folder);
    }

    WebRequest Done(const std::string& url, WebOptions options = {}) {
        WebRequest request(url, std::move(options));
        request.Send();
        EXPECT_TRUE(Eventually([&] { return request.IsDone(); })) << url;
        return request;
    }

    void Answer(int connection) {
        using Server = LoopbackServer;
        const auto [method, path] = Server::Read(connection);
        if (path == "/text")
            Server::Write(connection, Server::Page("200 OK", method == "HEAD" ? "" : "hello"));
        else if (path == "/empty")
            Server::Write(connection, "HTTP/1.1 204 No Content\r\nConnection: close\r\n\r\n");
        else if (path == "/moved")
            Server::Write(connection, Server::Page("302 Found", "elsewhere", "Location: /text\r\n"));
        else if (path == "/circle")
            Server::Write(connection, Server::Page("302 Found", "", "Location: /circle\r\n"));
        else if (path == "/nowhere")
            Server::Write(connection, Server::Page("302 Found", ""));
        else if (path == "/out")
            Server::Write(connection, Server::Page("302 Found", "", "Location: http://192.0.2.1/text\r\n"));
        else if (path == "/secure")
            Server::Write(connection, Server::Page("302 Found", "", "Location: https://example.invalid/\r\n"));
        else if (path == "/disk")
            Server::Write(connection, Server::Page("302 Found", "", "Location: file:///etc/passwd\r\n"));
        else if (path == "/half") {
            Server::Write(connection, "HTTP/1.1 200 OK\r\nContent-Length: 10\r\n\r\n12345");
            while (!release)
                std::this_thread::sleep_for(5ms);
        } else if (path == "/trickle") {
            for (Server::Write(connection, "HTTP/1.1 200 OK\r\nContent-Length: 100000\r\n\r\n"); !release;
                 std::this_thread::sleep_for(500ms))
                Server::Write(connection, "x");
        } else if (path == "/slow") {
            Server::Write(connection, "HTTP/1.1 200 OK\r\nContent-Length: 500\r\nConnection: close\r\n\r\n");
            for (int i = 0; i < 50; ++i, std::this_thread::sleep_for(50ms))
                Server::Write(connection, "0123456789");
        } else if (path == "/cut")
            Server::Write(connection, "HTTP/1.1 200 OK\r\nContent-Length: 10\r\n\r\n12345");
        else
            Server::Write(connection, Server::Page("404 Not Found", "nothing here"));
    }

    const fs::path folder = fs::temp_directory_path() / "web";
    std::atomic<bool> release = false;
    LoopbackServer server{[this](int connection) { Answer(connection); }};
};

} // namespace

TEST_F(Web, DistinguishesHttpErrorsFromNetworkErrors) {
    const WebRequest text = Done(server.Url("/text"));
    EXPECT_TRUE(text.IsSuccess());
    EXPECT_EQ(text.ResponseCode(), 200);
    EXPECT_EQ(text.Text(), "hello");

    const WebRequest missing = Done(server.Url("/missing"));
    EXPECT_TRUE(missing.IsHttpError());
    EXPECT_FALSE(missing.IsNetworkError());
    EXPECT_EQ(missing.ResponseCode(), 404);

    for (const char* path : {"/cut", "/circle", "/nowhere", "/out", "/disk"}) {
        const WebRequest failed = Done(server.Url(path));
        EXPECT_TRUE(failed.IsNetworkError()) << path;
        EXPECT_FALSE(failed.IsHttpError()) << path;
        EXPECT_NE(failed.Error(), "") << path;
        EXPECT_EQ(failed.Text(), "") << path;
    }
}

TEST_F(Web, HeadOnlyRequestReturnsTheStatus) {
    const WebRequest text = Done(server.Url("/text"), {.headOnly = true});
    EXPECT_EQ(text.ResponseCode(), 200);
    EXPECT_EQ(text.Text(), "") << "a GET request was sent";
    EXPECT_EQ(Done(server.Url("/empty"), {.headOnly = true, .timeout = 5}).ResponseCode(), 204);
}

TEST_F(Web, RejectsUnsafeUrls) {
    for (const char* url : {"http://192.0.2.1/", "http://127.0.0.1.example.invalid/", "http://localhost@192.0.2.1/",
                            "file:///etc/passwd", "ftp://127.0.0.1/", "unknown://x", "", "no URL"}) {
        const auto began = std::chrono::steady_clock::now();
        const WebRequest refused = Done(url);
        EXPECT_TRUE(refused.IsNetworkError()) << url;
        EXPECT_TRUE(refused.Error().starts_with(url + std::string(": "))) << "tried to connect: " << refused.Error();
        EXPECT_LT(std::chrono::steady_clock::now() - began, 2s) << url;
    }
    WebTransfer redirected(std::make_shared<WebRequestState>("", WebOptions()));
    EXPECT_TRUE(redirected.TryStart("https://example.invalid/"));
    EXPECT_FALSE(redirected.TryStart(server.Url("/text"))) << "a redirect from https to http must fail";
}

TEST_F(Web, FollowsRedirectsAndIgnoresTheirBodies) {
    EXPECT_EQ(Done(server.Url("/moved")).Text(), "hello");
}

TEST_F(Web, UsesTheProxyOnlyForOtherMachines) {
    std::string requested;
    LoopbackServer proxy([&](int connection) {
        requested += LoopbackServer::Read(connection).path;
        LoopbackServer::Write(connection, LoopbackServer::Page("403 Forbidden", ""));
    });
    for (const char* name : {"http_proxy", "https_proxy"})
        setenv(name, proxy.Url("").c_str(), 1);
    EXPECT_TRUE(Done(server.Url("/secure")).IsNetworkError()) << "redirects to another machine";
    EXPECT_EQ(requested, "example.invalid:443");
}

TEST_F(Web, ReportsProgressAndCanBeAborted) {
    WebRequest request(server.Url("/half"));
    request.Send();
    EXPECT_TRUE(Eventually([&] { return request.Progress() == 0.5f; }));
    EXPECT_FALSE(request.IsDone());
    request.Abort();
    EXPECT_TRUE(request.IsDone());
    EXPECT_TRUE(request.IsNetworkError());
    EXPECT_EQ(request.Progress(), 1);
}

TEST_F(Web, FailsIfTheServerStalls) {
    const auto began = std::chrono::steady_clock::now();
    EXPECT_TRUE(Done(server.Url("/half"), {.timeout = 0.2}).IsNetworkError());
    for (const char* path : {"/half", "/trickle"})
        EXPECT_TRUE(Done(server.Url(path), {.stallTimeout = 1}).IsNetworkError()) << path;
    EXPECT_LT(std::chrono::steady_clock::now() - began, 15s) << "the default limit is 20 s";
    EXPECT_TRUE(Done(server.Url("/slow"), {.stallTimeout = 1}).IsSuccess())
        << "a slow but steady transfer is not stalled";
}

TEST_F(Web, SavesOnlyCompleteFiles) {
    const WebRequest saved = Done(server.Url("/text"), {.saveTo = folder / "a/text"});
    EXPECT_TRUE(saved.IsSuccess());
    EXPECT_EQ(ReadText(folder / "a/text"), "hello");
    for (const char* path : {"/cut", "/missing", "/nowhere"})
        EXPECT_FALSE(Done(server.Url(path), {.saveTo = folder / "a/text"}).IsSuccess());
    EXPECT_TRUE(Done(server.Url("/text"), {.maxSize = 4, .saveTo = folder / "a/text"}).IsTooLarge());
    EXPECT_EQ(Done(server.Url("/missing"), {.maxSize = 4, .saveTo = folder / "a/text"}).ResponseCode(), 404);
    EXPECT_EQ(ReadText(folder / "a/text"), "hello");
    EXPECT_TRUE(Eventually([&] { return std::distance(fs::directory_iterator(folder / "a"), {}) == 1; }));
}

TEST_F(Web, ReadsShippedFilesAndCustomSchemes) {
    WriteFile(folder / "shipped/a b.txt", std::string_view("inside"));
    WriteFile(folder / "outside.txt", std::string_view("outside"));
    SetAssetsFolder(folder / "shipped");
    EXPECT_EQ(Done("app://a%20b.txt").Text(), "inside");
    EXPECT_EQ(Done("app://a%20b.txt").ResponseCode(), 200);
    for (const char* url : {"app://missing", "app://../outside.txt", "app://%2e%2e/outside.txt", "app:///etc/passwd"})
        EXPECT_EQ(Done(url).ResponseCode(), 404) << url;
    SetAssetsFolder({});

    RegisterWebScheme("store", [](const std::string& path) -> std::optional<std::string> {
        if (path == "broken")
            throw std::runtime_error("no disk");
        return path;
    });
    EXPECT_EQ(Done("store://users/1").Text(), "users/1");
    EXPECT_EQ(Done("store://broken").Error(), "no disk");
}

TEST_F(Web, RequestsFailWhileTheNetworkIsOff) {
    RegisterWebScheme("store", [](const std::string& path) { return std::optional(path); });
    WebRequest running(server.Url("/half"));
    running.Send();
    EXPECT_TRUE(Eventually([&] { return running.Progress() == 0.5f; }));
    Network::Get().SetState(NetworkState::Off);
    EXPECT_TRUE(Eventually([&] { return running.IsNetworkError(); }));
    EXPECT_EQ(running.Error(), NetworkError().what());
    for (const auto& url : {server.Url("/text"), std::string("store://users")})
        EXPECT_EQ(Done(url).Error(), NetworkError().what()) << url;
    Network::Get().SetState(NetworkState::On);
    EXPECT_EQ(Done("store://users").Text(), "users");
}

TEST_F(Web, SlowNetworkDelaysLocalContentToo) {
    auto& clock = Clock::Get();
    const std::string content(size_t(100 * Network::slowBytesPerSecond), 'x');
    RegisterWebScheme("store", [&](const std::string&) { return std::optional(content); });
    Network::Get().SetState(NetworkState::Slow);
    clock.SetManual(true);

    WebRequest whole("store://file", {.maxSize = content.size()});
    WebRequest aborted("store://file", {.maxSize = content.size(), .saveTo = folder / "aborted"});
    WebRequest late("store://file", {.timeout = 2, .maxSize = content.size()});
    for (auto* request : {&whole, &aborted, &late})
        request->Send();
    EXPECT_TRUE(Eventually([&] {
        clock.Advance(0.05);
        return late.IsNetworkError() && whole.Progress() > 0 && aborted.Progress() > 0;
    }));
    EXPECT_FALSE(whole.IsDone());
    aborted.Abort();
    Network::Get().SetState(NetworkState::On);
    EXPECT_TRUE(Eventually([&] {
        clock.Advance(0.05);
        return whole.IsDone() && WaitForBackgroundTasks(0);
    }));
    EXPECT_EQ(whole.Text().size(), content.size());
    EXPECT_FALSE(fs::exists(folder / "aborted"));
}

TEST_F(Web, RejectsUnknownCertificates) {
    const SslContext context = MakeSelfSignedContext();
    LoopbackServer secure([&](int connection) {
        const std::unique_ptr<SSL, void (*)(SSL*)> session(SSL_new(context.get()), SSL_free);
        SSL_set_fd(session.get(), connection);
        SSL_accept(session.get());
    });
    setenv("https_proxy", "http://127.0.0.1:9", 1); // nothing listens there, so the request must bypass this proxy
    const WebRequest request = Done("https://localhost:" + std::to_string(secure.Port()) + "/");
    EXPECT_TRUE(request.IsNetworkError());
    EXPECT_NE(request.Error().find("certificate"), std::string::npos) << request.Error();
}
