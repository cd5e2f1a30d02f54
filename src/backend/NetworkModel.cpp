#include "backend/NetworkModel.h"

#include "engine/core/Clock.h"
#include "engine/core/Worker.h"
#include "engine/net/Network.h"

#include <deque>

namespace backend {

namespace {

/// Simulates the network: delays calls or makes them fail, according to the network model.
class Queue : public engine::LifetimeTracked {
public:
    explicit Queue(NetworkModel network) : network(std::move(network)) {}
    /// Makes the delayed Write() calls at once, so that no results are lost if the user closes the application right
    /// after a game.
    ~Queue() {
        for (const Call& left : calls)
            if (left.name == "Write" && !network(left.name).error)
                left.call();
    }

    void Pass(std::string name, std::function<void()> call, std::function<void(const Error&)> fail) {
        const auto& clock = engine::Clock::Get();
        const auto [delay, error] = network(name);
        const int64_t earliest = calls.empty() ? 0 : calls.back().due;
        if (delay <= 0 && calls.empty() && !error)
            return call(); // don't post the call, because posted calls wait while the application is in the background
        const int64_t due = std::max(earliest, clock.Now() + int64_t(delay * engine::Clock::second));
        calls.push_back({std::move(name), std::move(call), std::move(fail), due});
        const engine::Callback<> arrive(this, &Queue::MakeDueCalls);
        if (delay <= 0 && earliest == 0)
            return engine::Post([arrive] { arrive(); });
        engine::RunInBackground([arrive, due] {
            engine::Clock::Get().SleepUntil(due);
            engine::Post([arrive] { arrive(); });
        });
    }

private:
    struct Call {
        std::string name;
        std::function<void()> call;
        std::function<void(const Error&)> fail;
        int64_t due;
    };

    void MakeDueCalls() {
        while (!calls.empty() && calls.front().due <= engine::Clock::Get().Now()) {
            const Call next = std::move(calls.front());
            calls.pop_front();
            if (const Error error = network(next.name).error)
                next.fail(error);
            else
                next.call();
        }
    }

    NetworkModel network;
    std::deque<Call> calls;
};

/// Base class of the services below. They implement the backend's interfaces, and pass the calls through the simulated
/// network.
class NetworkedService {
protected:
    explicit NetworkedService(std::shared_ptr<Queue> queue) : queue(std::move(queue)) {}

    void Pass(const char* name, std::function<void()> call, const Done& done) {
        queue->Pass(name, std::move(call), [done](const Error& error) { done(error); });
    }
    template <class T>
    void Pass(const char* name, std::function<void()> call, const Reply<T>& reply) {
        queue->Pass(name, std::move(call), [reply](const Error& error) { reply(error, T()); });
    }

private:
    std::shared_ptr<Queue> queue;
};

class NetworkedAccounts : public IAccounts, NetworkedService {
public:
    NetworkedAccounts(std::shared_ptr<IAccounts> inner, std::shared_ptr<Queue> queue)
        : NetworkedService(std::move(queue)), inner(std::move(inner)) {}

    void AddListener(engine::Callback<> listener) override { inner->AddListener(listener); }
    void RemoveListener(const engine::Callback<>& listener) override { inner->RemoveListener(listener); }
    std::optional<Account> CurrentUser() const override { return inner->CurrentUser(); }

    void SignUp(const std::string& email, const std::string& password, Done done) override {
        QueueSignIn("SignUp", [=, inner = inner] { inner->SignUp(email, password, done); }, done);
    }
    void SignIn(const Credential& credential, Done done) override {
        QueueSignIn("SignIn", [=, inner = inner] { inner->SignIn(credential, done); }, done);
    }
    void SignOut() override {
        ++*signOutCount;
        inner->SignOut();
    }
    void Reload(Done done) override {
        Pass("Reload", [=, inner = inner] { inner->Reload(done); }, done);
    }
    void UpdateProfile(const std::string& displayName, const std::string& photoUrl, Done done) override {
        Pass("UpdateProfile", [=, inner = inner] { inner->UpdateProfile(displayName, photoUrl, done); }, done);
    }
    void SendVerificationMail(Done done) override {
        Pass("SendVerificationMail", [=, inner = inner] { inner->SendVerificationMail(done); }, done);
    }
    void SendPasswordResetMail(const std::string& email, Done done) override {
        Pass("SendPasswordResetMail", [=, inner = inner] { inner->SendPasswordResetMail(email, done); }, done);
    }
    bool HasMailServer() const override { return inner->HasMailServer(); }

private:
    /// Passes the sign-in `call` through the simulated network, which may delay it. Cancels the sign-in if the user
    /// signs out during the delay.
    void QueueSignIn(const char* name, std::function<void()> call, const Done& done) {
        const auto arrive = [call = std::move(call), done, signOuts = signOutCount, before = *signOutCount] {
            *signOuts == before ? call() : done({ErrorCode::Cancelled, "the user signed out in the meantime"});
        };
        Pass(name, arrive, done);
    }

    std::shared_ptr<IAccounts> inner;
    std::shared_ptr<int> signOutCount = std::make_shared<int>(0);
};

class NetworkedRecords : public IRecordTree, NetworkedService {
public:
    NetworkedRecords(std::shared_ptr<IRecordTree> inner, std::shared_ptr<Queue> queue)
        : NetworkedService(std::move(queue)), inner(std::move(inner)) {}

    void Read(const std::string& path, Reply<std::string> reply) override {
        Pass("Read", [=, inner = inner] { inner->Read(path, reply); }, reply);
    }
    void ReadChildren(const std::string& path, const std::optional<FieldEquals>& filter,
                      std::function<void(std::vector<Node>)> onRecords, Done done) override {
        Pass("ReadChildren", [=, inner = inner] { inner->ReadChildren(path, filter, onRecords, done); }, done);
    }
    void Write(const std::string& path, std::function<std::string()> json, Done done) override {
        Pass("Write", [=, inner = inner] { inner->Write(path, json, done); }, done);
    }
    void CheckForUnsavedRecords(Reply<bool> reply) override {
        Pass("CheckForUnsavedRecords", [=, inner = inner] { inner->CheckForUnsavedRecords(reply); }, reply);
    }

private:
    std::shared_ptr<IRecordTree> inner;
};

class NetworkedFiles : public IFiles, NetworkedService {
public:
    NetworkedFiles(std::shared_ptr<IFiles> inner, std::shared_ptr<Queue> queue)
        : NetworkedService(std::move(queue)), inner(std::move(inner)) {}

    std::string RootUrl() const override { return inner->RootUrl(); }
    void Upload(const std::string& path, std::vector<uint8_t> content, Reply<std::string> reply) override {
        Pass("Upload", [=, inner = inner] { inner->Upload(path, content, reply); }, reply);
    }
    void RequestDownloadUrl(const std::string& url, Reply<std::string> reply) override {
        Pass("RequestDownloadUrl", [=, inner = inner] { inner->RequestDownloadUrl(url, reply); }, reply);
    }

private:
    std::shared_ptr<IFiles> inner;
};

class NetworkedSettings : public IRemoteSettings, NetworkedService {
public:
    NetworkedSettings(std::shared_ptr<IRemoteSettings> inner, std::shared_ptr<Queue> queue)
        : NetworkedService(std::move(queue)), inner(std::move(inner)) {}

    void SetDefaults(const std::map<std::string, std::string>& defaults, Done done) override {
        inner->SetDefaults(defaults, done);
    }
    void Fetch(Done done) override {
        Pass("Fetch", [=, inner = inner] { inner->Fetch(done); }, done);
    }
    bool LastFetchSucceeded() const override { return inner->LastFetchSucceeded(); }
    void Activate(Done done) override { inner->Activate(done); }
    std::string Text(const std::string& key) const override { return inner->Text(key); }

private:
    std::shared_ptr<IRemoteSettings> inner;
};

} // namespace

Backend WithNetworkModel(const Backend& backend, NetworkModel network) {
    const auto queue = std::make_shared<Queue>(std::move(network));
    return {std::make_shared<NetworkedAccounts>(backend.accounts, queue),
            std::make_shared<NetworkedRecords>(backend.records, queue),
            std::make_shared<NetworkedFiles>(backend.files, queue),
            std::make_shared<NetworkedSettings>(backend.settings, queue),
            backend.analytics,
            backend.dependencies};
}

NetworkConditions PhoneNetworkConditions(const std::string& call) {
    using engine::Network;
    // The first two calls need no network. Fetch() uses WebRequest, which already simulates the network.
    if (call == "Write" || call == "CheckForUnsavedRecords" || call == "Fetch")
        return {};
    switch (Network::Get().State()) {
    case engine::NetworkState::Off:
        if (call == "Read" || call == "ReadChildren")
            return {};
        return {0, {ErrorCode::Offline, engine::NetworkError().what()}};
    case engine::NetworkState::Slow:
        return {Network::slowResponseDelay};
    default:
        return {};
    }
}

} // namespace backend
