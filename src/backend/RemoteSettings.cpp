#include "backend/RemoteSettings.h"

#include "backend/common/Download.h"
#include "backend/common/RunInBackground.h"
#include "engine/core/Json.h"
#include "engine/core/Log.h"

namespace backend {

static std::map<std::string, std::string> ReadSettings(Database& database) {
    std::map<std::string, std::string> texts;
    auto rows = database.Ask("SELECT key, json FROM settings");
    while (rows.Next())
        texts[rows.Text(0)] = rows.Text(1);
    return texts;
}

void RemoteSettings::SetDefaults(const std::map<std::string, std::string>& values, Done done) {
    {
        const std::lock_guard lock(mutex);
        defaults = values;
    }
    engine::Post([done = std::move(done)] { done({}); });
}

void RemoteSettings::Fetch(Done done) {
    auto texts = std::make_shared<Texts>();
    const Done fetch(this, [this, texts, done](const Error& error) {
        lastFetchSucceeded = !error;
        if (!error)
            fetched = std::move(*texts);
        done(error);
    });
    RunInBackground(
        [texts, address = url] {
            const engine::Json values = DownloadJson(address);
            for (const auto& [key, value] : values.items())
                (*texts)[key] = engine::JsonText(value);
        },
        fetch);
}

void RemoteSettings::Activate(Done done) {
    const auto write = [texts = fetched](Database& database) {
        // The start of the application waits for this call. If the disk is busy, writing takes many seconds.
        if (ReadSettings(database) == texts)
            return;
        Database::Transaction transaction(database);
        database.Run("DELETE FROM settings");
        for (const auto& [key, json] : texts)
            database.Run("INSERT INTO settings VALUES (?, ?)", key, json);
        transaction.Commit();
    };
    // If the disk is full, the settings still take effect in this run.
    const Done written(this, [this, texts = fetched, done](const Error& error) {
        if (error)
            engine::Log::Error("[Backend] can't save the remote settings: " + error.message);
        {
            const std::lock_guard lock(mutex);
            active = texts;
        }
        done({});
    });
    databaseThread->Do(write, written);
}

std::string RemoteSettings::Text(const std::string& key) const {
    const std::lock_guard lock(mutex);
    if (!active)
        active = ReadActivatedSettings();
    for (const Texts& texts : {std::cref(*active), std::cref(defaults)})
        if (const auto found = texts.find(key); found != texts.end())
            return found->second;
    return "";
}

RemoteSettings::Texts RemoteSettings::ReadActivatedSettings() const {
    Texts texts;
    engine::RunGuarded("[Backend] can't read the saved remote settings", [&] {
        Database database(databaseThread->Folder() / DatabaseThread::databaseName);
        texts = ReadSettings(database);
    });
    return texts;
}

} // namespace backend
