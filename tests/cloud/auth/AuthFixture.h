#pragma once

#include "backend/EmbeddedBackend.h"
#include "backend/NetworkModel.h"
#include "cloud/auth/AuthManager.h"
#include "cloud/auth/IAppDataLoader.h"
#include "cloud/auth/IdentitySettings.h"
#include "cloud/PersistentDataManager.h"
#include "engine/core/Eventually.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/core/MemoryFolder.h"
#include "framework/ApplicationSignals.h"

#include <gtest/gtest.h>

#include <chrono>
#include <thread>

/// Signs in with the real backend, and records all events that the application receives.
class AuthFixture : public testing::Test, public engine::LifetimeTracked, protected cloud::IAppDataLoader {
protected:
    using AuthType = records::AuthType;
    using Lines = std::vector<std::string>;

    AuthFixture() {
        engine::SetDataFolder(folder);
        auto& signals = framework::ApplicationSignals::Instance();
        signals.ShowMessage.Add({this, [this](auto type, const std::string& text) {
                                     toasts.push_back((type == framework::ToastMsgType::Error ? "error: " : "info: ") +
                                                      text);
                                 }});
        signals.AuthCompleted.Add(Note("signal AuthCompleted"));
        signals.AuthFailed.Add(Note("signal AuthFailed"));
        IAppDataLoader::Current = this;
        Start();
    }
    ~AuthFixture() override {
        Stop();
        IAppDataLoader::Current = nullptr;
        engine::Delete(folder);
    }

    /// Starts the application's managers with a backend. `network` simulates the network between them.
    void Start() {
        server = std::make_unique<backend::EmbeddedBackend>(backend::EmbeddedBackend::Options{
            .folder = folder / "backend", .identityProviders = cloud::IdentitySettings()});
        backend::Backend::Use(
            backend::WithNetworkModel(server->AsBackend(), [this](const std::string& call) { return network(call); }));
        cloud::AuthManager::Initialize();
        cloud::PersistentDataManager::Initialize();
        cloud::PersistentDataManager::Instance()->LoadDataSync();
        Manager().OnAuthStart.Add(Note("start"));
        Manager().OnAuthComplete.Add(Note("complete"));
        Manager().OnAuthFail.Add(Note("fail"));
        Manager().OnSignOut.Add({this, [this](cloud::AuthManager&) { heard.push_back("signed out"); }});
        Manager().OnAccountCreated.Add(Note("registered"));
    }
    void Stop() {
        engine::World::Get().UnloadAll();
        backend::Backend::Use({});
        server.reset();
        engine::MainQueue::Get().Run();
        engine::MainQueue::Get().Clear();
    }

    static cloud::AuthManager& Manager() { return *cloud::AuthManager::Instance(); }
    static records::User SavedUser() { return cloud::PersistentDataManager::Instance()->UserData()->User(); }
    static bool IsAnybodyAtTheService() { return backend::Backend::Get().accounts->CurrentUser().has_value(); }

    /// Runs the application until it has raised the expected number of events, and a little longer, in case there are
    /// more. Then compares the events.
    void Expect(const Lines& expected) {
        WaitUntil([&] { return heard.size() >= expected.size(); });
        Run(30);
        EXPECT_EQ(std::exchange(heard, {}), expected);
    }
    template <class Ready>
    static bool WaitUntil(Ready ready) {
        return Eventually(ready, [] { engine::MainQueue::Get().Run(); });
    }
    static void Run(int turns) {
        for (int i = 0; i < turns; ++i) {
            engine::MainQueue::Get().Run();
            std::this_thread::sleep_for(std::chrono::milliseconds(2));
        }
    }
    engine::Callback<> Note(const std::string& what) {
        return {this, [this, what] { heard.push_back(what); }};
    }

    /// Reloads the persisted data, as the application does after a sign-in.
    void LoadAppData(engine::Callback<> onLoadComplete, engine::Callback<> onSomeFail) override {
        heard.push_back("load for '" + SavedUser().name + "'");
        cloud::PersistentDataManager::Instance()->LoadDataSync();
        isDataThere ? onLoadComplete() : onSomeFail();
    }

    void Register(const std::string& name, const std::string& email, const std::string& password) {
        Manager().SignUp(AuthType::EMAIL, name, email, password);
        ASSERT_TRUE(WaitUntil([&] { return !toasts.empty() && !IsAnybodyAtTheService(); }));
        Run(30);
    }
    void ConfirmNewestMail() {
        const auto mails = backend::Outbox(folder / "backend").Mails();
        ASSERT_FALSE(mails.empty());
        const std::string text = engine::ReadText(mails.back());
        const size_t start = text.find("trainer://confirm/");
        std::optional<backend::Error> end;
        server->GetAccounts()->ConfirmAddress(text.substr(start, text.find("\r\n", start) - start),
                                              backend::Done([&](const backend::Error& error) { end = error; }));
        ASSERT_TRUE(WaitUntil([&] { return end.has_value(); }));
        ASSERT_FALSE(*end) << end->message;
    }

    const std::filesystem::path folder = MemoryFolder("auth");
    std::unique_ptr<backend::EmbeddedBackend> server;
    backend::NetworkModel network = [](const std::string&) { return backend::NetworkConditions(); };
    bool isDataThere = true;
    Lines heard;
    Lines toasts;
};
