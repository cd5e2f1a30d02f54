#include "backend/RecordTree.h"

#include "engine/core/Text.h"

#include <algorithm>

namespace backend {

namespace {

constexpr size_t longestPath = 1024;

bool IsName(const std::string& part) {
    const bool isPlain = std::ranges::none_of(part, [](unsigned char c) { return c < ' ' || c == 127; });
    return !part.empty() && part != "." && part != ".." && isPlain;
}

/// The path without a "/" at its beginning, if it is one that the person who is signed in may reach.
std::string OwnPath(Database& database, const Session& session, const std::string& path) {
    const std::string tidy = path.starts_with('/') ? path.substr(1) : path;
    const auto parts = engine::Split(tidy, "/");
    if (tidy.size() > longestPath || !std::ranges::all_of(parts, IsName))
        throw Failure(ErrorCode::InvalidRequest, "that is no path in the record tree");
    if (parts.front() != session.Get(database).account)
        throw Failure(ErrorCode::NotAllowed, "that part of the record tree belongs to somebody else");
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

} // namespace

void RecordTree::Read(const std::string& path, Reply<std::string> reply) {
    const auto read = [=, session = session](Database& database) {
        const auto [folder, key] = Apart(OwnPath(database, *session, path));
        auto found = database.Ask("SELECT json FROM records WHERE place = ? AND key = ?", folder, key);
        return found.Next() ? found.Text(0) : std::string();
    };
    desk->Ask<std::string>(read, std::move(reply));
}

void RecordTree::ReadChildren(const std::string& path, const std::optional<FieldEquals>& filter,
                              Reply<std::vector<Node>> reply) {
    const auto read = [=, session = session](Database& database) {
        std::vector<Node> nodes;
        auto found = database.Ask("SELECT key, json FROM records WHERE place = ? ORDER BY key",
                                  OwnPath(database, *session, path));
        while (found.Next())
            if (Node node{found.Text(0), found.Text(1)}; !filter || Fits(node.json, *filter))
                nodes.push_back(std::move(node));
        return nodes;
    };
    desk->Ask<std::vector<Node>>(read, std::move(reply));
}

void RecordTree::Write(const std::string& path, const std::string& json, Done done) {
    const auto write = [=, session = session](Database& database) {
        const auto [folder, key] = Apart(OwnPath(database, *session, path));
        if (!engine::Json::accept(json))
            throw Failure(ErrorCode::InvalidRequest, "the record is no JSON");
        database.Run("INSERT OR REPLACE INTO records VALUES (?, ?, ?)", folder, key, json);
    };
    desk->Do(write, std::move(done));
}

} // namespace backend
