#include "backend/RecordTree.h"

#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"

#include <algorithm>
#include <map>

namespace backend {

namespace {

constexpr size_t longestPath = 1024;

bool IsName(const std::string& part) {
    const bool isPlain = std::ranges::none_of(part, [](unsigned char c) { return c < ' ' || c == 127; });
    return !part.empty() && part != "." && part != ".." && isPlain;
}

/// Returns the path without a leading slash. Throws if the path is invalid or belongs to another user.
std::string OwnPath(const Session::Owner& owner, const std::string& path) {
    const std::string tidy = path.starts_with('/') ? path.substr(1) : path;
    const auto parts = engine::Split(tidy, "/");
    if (tidy.size() > longestPath || !std::ranges::all_of(parts, IsName))
        throw Failure(ErrorCode::InvalidRequest, "invalid record path: " + engine::JsonText(path));
    if (parts.front() != owner.account)
        throw Failure(ErrorCode::NotAllowed, "the path belongs to another user");
    return tidy;
}

struct Place {
    std::string folder;
    std::string key;
};

Place Apart(const std::string& path) {
    const size_t slash = path.rfind('/');
    if (slash == std::string::npos)
        return {"", path};
    return {path.substr(0, slash), path.substr(slash + 1)};
}

bool Fits(const std::string& json, const FieldEquals& filter) {
    const engine::Json record = engine::ParseJsonText(json);
    return record.is_object() && record.contains(filter.field) && record[filter.field] == filter.value;
}

void Insert(Database& database, const std::string& path, const std::string& json) {
    const auto [folder, key] = Apart(path);
    database.Run("INSERT OR REPLACE INTO records VALUES (?, ?, ?)", folder, key, json);
}

} // namespace

/// Records that couldn't be written because the disk was full. Used on the database thread only.
struct RecordTree::Unsaved {
    std::map<std::string, std::string> records;
    /// A file that reserves disk space. It is deleted before the last attempt to write the records, to make space for
    /// them.
    const std::filesystem::path keptRoom;

    void KeepRoom() const {
        constexpr size_t forMany = 1 << 20;
        if (!std::filesystem::exists(keptRoom))
            engine::RunGuarded("[Backend] can't reserve disk space", [this] {
                engine::WriteFile(keptRoom, std::string(forMany, ' '), engine::Access::Private);
            });
    }
    void SaveAtLast(Database& database) {
        if (!records.empty())
            engine::Delete(keptRoom);
        Save(database);
    }

    void Save(Database& database) {
        while (!records.empty()) {
            Insert(database, records.begin()->first, records.begin()->second);
            records.erase(records.begin());
        }
    }
};

RecordTree::RecordTree(std::shared_ptr<DatabaseThread> databaseThread, std::shared_ptr<Session> session)
    : databaseThread(std::move(databaseThread)), session(std::move(session)),
      unsaved(new Unsaved{{}, this->databaseThread->Folder() / "kept-room"}) {}

RecordTree::~RecordTree() {
    databaseThread->Do([unsaved = unsaved](Database& database) { unsaved->SaveAtLast(database); }, {});
}

void RecordTree::Read(const std::string& path, Reply<std::string> reply) {
    const auto read = [=, session = session, unsaved = unsaved](Database& database) {
        const std::string own = OwnPath(session->Get(database), path);
        if (const auto kept = unsaved->records.find(own); kept != unsaved->records.end())
            return kept->second;
        const auto [folder, key] = Apart(own);
        auto found = database.Ask("SELECT json FROM records WHERE place = ? AND key = ?", folder, key);
        return found.Next() ? found.Text(0) : std::string();
    };
    databaseThread->Ask<std::string>(read, std::move(reply));
}

void RecordTree::ReadChildren(const std::string& path, const std::optional<FieldEquals>& filter,
                              std::function<void(std::vector<Node>)> take, Done done) {
    const auto read = [=, session = session, unsaved = unsaved](Database& database) {
        const std::string own = OwnPath(session->Get(database), path);
        std::map<std::string, std::string> records;
        for (const auto& [place, json] : unsaved->records)
            if (const auto [folder, key] = Apart(place); folder == own)
                records.emplace(key, json);
        auto found = database.Ask("SELECT key, json FROM records WHERE place = ?", own);
        while (found.Next())
            records.try_emplace(found.Text(0), found.Text(1));

        std::vector<Node> nodes;
        for (const auto& [key, json] : records)
            if (!filter || Fits(json, *filter))
                nodes.push_back({key, json});
        take(std::move(nodes));
    };
    databaseThread->Do(read, std::move(done));
}

void RecordTree::Write(const std::string& path, std::function<std::string()> makeJson, Done done) {
    const auto write = [=, session = session, unsaved = unsaved](Database& database) {
        const std::string own = OwnPath(session->GetWriter(database), path), json = makeJson();
        if (!engine::Json::accept(json))
            throw Failure(ErrorCode::InvalidRequest, "the record is not valid JSON");
        // Add the record to `unsaved` first. This replaces an older unsaved version, which a later retry would
        // otherwise write over the new one. If Insert() throws, the new version stays in `unsaved`.
        unsaved->records[own] = json;
        Insert(database, own, json);
        unsaved->records.erase(own);
        unsaved->KeepRoom();
    };
    const Done keepTrying(this, [this](const Error& error) {
        if (error.code == ErrorCode::StorageFailed && !std::exchange(isTryingAgain, true))
            TryAgainLater();
    });
    databaseThread->Do(write, Done([keepTrying, done = std::move(done)](const Error& error) {
                           keepTrying(error);
                           done(error);
                       }));
}

void RecordTree::TryAgainLater() {
    constexpr double betweenTries = 10;
    const Done tried(this, [this](const Error& error) {
        isTryingAgain = error.code == ErrorCode::StorageFailed;
        if (isTryingAgain)
            TryAgainLater();
    });
    databaseThread->Do([unsaved = unsaved](Database& database) { unsaved->Save(database); }, tried, betweenTries);
}

} // namespace backend
