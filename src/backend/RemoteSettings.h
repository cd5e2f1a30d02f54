#pragma once

#include "backend/database/DatabaseThread.h"
#include "backend/interfaces/IRemoteSettings.h"

#include <mutex>

namespace backend {

/// Implements IRemoteSettings for the embedded backend. The settings are downloaded as one file: a JSON object with a
/// value for each key.
class RemoteSettings : public IRemoteSettings, public engine::LifetimeTracked {
public:
    RemoteSettings(std::shared_ptr<DatabaseThread> databaseThread, std::string url)
        : databaseThread(std::move(databaseThread)), url(std::move(url)) {}

    void SetDefaults(const std::map<std::string, std::string>& defaults, Done done) override;
    void Fetch(Done done) override;
    bool LastFetchSucceeded() const override { return lastFetchSucceeded; }
    void Activate(Done done) override;
    std::string Text(const std::string& key) const override;

private:
    using Texts = std::map<std::string, std::string>;

    Texts ReadActivatedSettings() const;

    std::shared_ptr<DatabaseThread> databaseThread;
    std::string url;
    Texts fetched;
    bool lastFetchSucceeded = false;

    mutable std::mutex mutex;
    Texts defaults;
    mutable std::optional<Texts> active; ///< read from the database when Text() is first called
};

} // namespace backend
