#include "backend/user_data/RecordTree.h"

#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"

#include <algorithm>
#include <map>

namespace backend {

namespace {

constexpr size_t maxPathLength = 1024;

bool IsValidPathPart(const std::string& part) {
    const bool isPlain = std::ranges::none_of(part, [](unsigned char c) { return c < ' ' || c == 127; });
    return !part.empty() && part != "." && part != ".." && isPlain;
}

/// Returns the path without a leading slash. Throws if the path is invalid or belongs to another user.
std::string CheckAndNormalizePath(const SignInSession::Owner& owner, const std::string& path) {
    const std::string tidy = path.starts_with('/') ? path.substr(1) : path;
    const auto parts = engine::Split(tidy, "/");
    if (tidy.size() > maxPathLength || !std::ranges::all_of(parts, IsValidPathPart))
        throw Failure(ErrorCode::InvalidRequest, "invalid record path: " + engine::JsonText(path));
    if (parts.front() != owner.account)
        throw Failure(ErrorCode::NotAllowed, "the path belongs to another user");
    return tidy;
}

struct PathParts {
    std::string folder;
    std::string key;
};

PathParts SplitPath(const std::string& path) {
    const size_t slash = path.rfind('/');
    if (slash == std::string::npos)
        return {"", path};
    return {path.substr(0, slash), path.substr(slash + 1)};
}

bool MatchesFilter(const std::string& json, const FieldEquals& filter) {
    const engine::Json record = engine::ParseJsonText(json);
    return record.is_object() && record.contains(filter.field) && record[filter.field] == filter.value;
}

void Insert(Database& database, const std::string& path, const std::string& json) {
    const auto [folder, key] = SplitPath(path);
    database.Run("INSERT OR REPLACE INTO records VALUES (?, ?, ?)", folder, key, json);
}

} // namespace

/// Records that couldn't be written, for example because the disk was full. Used on the database thread only.
struct RecordTree::UnsavedRecords {
    std::map<std::string, std::string> records;
    /// Deleted before the last attempt to write the records, to make space for them.
    const std::filesystem::path reservedSpaceFile;

    void ReserveSpace() const {
        constexpr size_t reservedSize = 1 << 20;
        if (!std::filesystem::exists(reservedSpaceFile))
            engine::RunGuarded("[Backend] can't reserve disk space",
                               [this] { engine::ReserveSpace(reservedSpaceFile, reservedSize); });
    }
    void SaveUsingReservedSpace(Database& database) {
        if (!records.empty())
            engine::Delete(reservedSpaceFile);
        Save(database);
    }

    void Save(Database& database) {
        while (!records.empty()) {
            Insert(database, records.begin()->first, records.begin()->second);
            records.erase(records.begin());
        }
    }
};

RecordTree::RecordTree(std::shared_ptr<DatabaseThread> databaseThread, std::shared_ptr<SignInSession> session)
    : databaseThread(std::move(databaseThread)), session(std::move(session)),
      unsavedRecords(new UnsavedRecords{{}, this->databaseThread->Folder() / "kept-room"}) {}

RecordTree::~RecordTree() {
    databaseThread->Do([unsaved = unsavedRecords](Database& database) { unsaved->SaveUsingReservedSpace(database); },
                       {});
}

void RecordTree::Read(const std::string& path, Reply<std::string> reply) {
    const auto read = [=, session = session, unsaved = unsavedRecords](Database& database) {
        const std::string own = CheckAndNormalizePath(session->Get(database), path);
        if (const auto kept = unsaved->records.find(own); kept != unsaved->records.end())
            return kept->second;
        const auto [folder, key] = SplitPath(own);
        auto found = database.Ask("SELECT json FROM records WHERE place = ? AND key = ?", folder, key);
        return found.Next() ? found.Text(0) : std::string();
    };
    databaseThread->Ask<std::string>(read, std::move(reply));
}

void RecordTree::ReadChildren(const std::string& path, const std::optional<FieldEquals>& filter,
                              std::function<void(std::vector<Node>)> onRecords, Done done) {
    const auto read = [=, session = session, unsaved = unsavedRecords](Database& database) {
        const std::string own = CheckAndNormalizePath(session->Get(database), path);
        std::map<std::string, std::string> records;
        for (const auto& [place, json] : unsaved->records)
            if (const auto [folder, key] = SplitPath(place); folder == own)
                records.emplace(key, json);
        auto found = database.Ask("SELECT key, json FROM records WHERE place = ?", own);
        while (found.Next())
            records.try_emplace(found.Text(0), found.Text(1));

        std::vector<Node> nodes;
        for (const auto& [key, json] : records)
            if (!filter || MatchesFilter(json, *filter))
                nodes.push_back({key, json});
        onRecords(std::move(nodes));
    };
    databaseThread->Do(read, std::move(done));
}

void RecordTree::Write(const std::string& path, std::function<std::string()> makeJson, Done done) {
    const auto write = [=, session = session, unsaved = unsavedRecords](Database& database) {
        const std::string own = CheckAndNormalizePath(session->GetOwnerForWriting(database), path), json = makeJson();
        if (!engine::Json::accept(json))
            throw Failure(ErrorCode::InvalidRequest, "the record is not valid JSON");
        // Add the record to `unsaved` first. This replaces an older unsaved version, which a later retry would
        // otherwise write over the new one. If Insert() throws, the new version stays in `unsaved`.
        unsaved->records[own] = json;
        Insert(database, own, json);
        unsaved->records.erase(own);
        unsaved->ReserveSpace();
    };
    const Done keepTrying(this, [this](const Error& error) {
        if (error.code == ErrorCode::StorageFailed && !std::exchange(isRetrying, true))
            RetryLater();
    });
    databaseThread->Do(write, Done([keepTrying, done = std::move(done)](const Error& error) {
                           keepTrying(error);
                           done(error);
                       }));
}

void RecordTree::CheckForUnsavedRecords(Reply<bool> reply) {
    const auto check = [session = session, unsaved = unsavedRecords](Database& database) {
        const std::string ownFolder = session->GetOwnerForWriting(database).account + "/";
        const auto first = unsaved->records.lower_bound(ownFolder);
        return first != unsaved->records.end() && first->first.starts_with(ownFolder);
    };
    databaseThread->Ask<bool>(check, std::move(reply));
}

void RecordTree::RetryLater() {
    constexpr double retryInterval = 10;
    const Done tried(this, [this](const Error& error) {
        isRetrying = error.code == ErrorCode::StorageFailed;
        if (isRetrying)
            RetryLater();
    });
    databaseThread->Do([unsaved = unsavedRecords](Database& database) { unsaved->Save(database); }, tried,
                       retryInterval);
}

} // namespace backend
