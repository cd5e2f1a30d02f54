#pragma once

#include "backend/EmbeddedBackend.h"
#include "engine/core/Eventually.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/core/MainQueue.h"
#include "engine/core/MemoryFolder.h"
#include "engine/core/Worker.h"

#include <gtest/gtest.h>

#include <unistd.h>

/// Starts a backend that stores its files in memory, and waits for its replies, so that tests need no callbacks.
class BackendFixture : public testing::Test {
protected:
    using Error = backend::Error;
    using ErrorCode = backend::ErrorCode;

    BackendFixture() {
        engine::SetAssetsFolder(folder / "assets");
        Start();
    }
    ~BackendFixture() override {
        Stop();
        EXPECT_TRUE(engine::WaitForBackgroundTasks(10));
        engine::Delete(folder);
    }

    void Start(const backend::Accounts::IdentityProviders& identityProviders = {}) {
        server = std::make_unique<backend::EmbeddedBackend>(backend::EmbeddedBackend::Options{
            folder / "backend", "app://settings.json", identityProviders, "bucket://photos"});
        services = server->AsBackend();
    }
    /// Shuts the backend down, as the application does when it exits.
    void Stop() {
        services = {};
        server.reset();
        engine::MainQueue::Get().Run();
        engine::MainQueue::Get().Clear();
    }

    template <class Ready>
    static bool WaitUntil(Ready ready) {
        return Eventually(ready, [] { engine::MainQueue::Get().Run(); });
    }

    /// Passes a callback to `call`, and returns the error that the callback receives.
    static Error Try(const std::function<void(backend::Done)>& call) {
        std::optional<Error> end;
        call(backend::Done([&](const Error& error) { end = error; }));
        EXPECT_FALSE(end) << "the callback was called before the call returned";
        EXPECT_TRUE(WaitUntil([&] { return end.has_value(); }));
        return end.value_or(Error{ErrorCode::Cancelled, "the callback was not called"});
    }
    template <class T>
    static T Get(const std::function<void(backend::Reply<T>)>& call, ErrorCode expected = ErrorCode::None) {
        std::optional<T> result;
        call(backend::Reply<T>([&](const Error& error, const T& value) {
            EXPECT_EQ(error.code, expected) << error.message;
            result = value;
        }));
        EXPECT_TRUE(WaitUntil([&] { return result.has_value(); }));
        return result.value_or(T());
    }

    ErrorCode SignUp(const std::string& email, const std::string& password) {
        return Try([&](auto done) { services.accounts->SignUp(email, password, done); }).code;
    }
    ErrorCode SignIn(const std::string& email, const std::string& password) {
        return Try([&](auto done) { services.accounts->SignIn({backend::ProviderId::email, email, password}, done); })
            .code;
    }
    ErrorCode Write(const std::string& path, const std::string& json) {
        return Try([&](auto done) { services.records->Write(path, [json] { return json; }, done); }).code;
    }
    std::string Read(const std::string& path, ErrorCode expected = ErrorCode::None) {
        return Get<std::string>([&](auto reply) { services.records->Read(path, reply); }, expected);
    }
    std::string UserId() const {
        const auto user = services.accounts->CurrentUser();
        return user ? user->id : "";
    }

    /// Returns the links in the outbox's emails, oldest first.
    std::vector<std::string> Links() const {
        std::vector<std::string> links;
        for (const auto& mail : backend::Outbox(folder / "backend").Mails()) {
            const std::string text = engine::ReadText(mail);
            const size_t start = text.find("trainer://");
            links.push_back(text.substr(start, text.find("\r\n", start) - start));
        }
        return links;
    }

    const std::filesystem::path folder = MemoryFolder("backend");
    std::unique_ptr<backend::EmbeddedBackend> server;
    backend::Backend services;
};
