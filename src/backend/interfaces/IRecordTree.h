#pragma once

#include "backend/interfaces/Error.h"
#include "engine/core/Json.h"

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace backend {

/// A record and its key in the tree.
struct Node {
    std::string key; ///< the last part of the record's path
    std::string json; ///< the record's text, exactly as it was stored
};

/// Selects records in which `field` has this value: a string, a number or a boolean.
struct FieldEquals {
    std::string field;
    engine::Json value;
};

/// Stores JSON records at paths such as "USER-ID/ScoreGame/RECORD-ID". Users can only access paths below their own id,
/// and reading fails if no user is signed in. A leading "/" is ignored. Paths with empty parts, ".", ".." or control
/// characters are rejected. Main thread only.
class IRecordTree {
public:
    virtual ~IRecordTree() = default;

    /// Calls `reply` with the record at `path`, or with an empty string if there is none.
    virtual void Read(const std::string& path, Reply<std::string> reply) = 0;
    /// Calls `reply` with the records directly below `path`, in the order of their keys.
    void ReadChildren(const std::string& path, const std::optional<FieldEquals>& filter,
                      Reply<std::vector<Node>> reply) {
        const auto nodes = std::make_shared<std::vector<Node>>();
        ReadChildren(
            path, filter, [nodes](std::vector<Node> found) { *nodes = std::move(found); },
            Done([nodes, reply = std::move(reply)](const Error& error) { reply(error, *nodes); }));
    }
    /// Like the other ReadChildren(), but for long lists. Calls `onRecords` with the records on the database thread,
    /// then `done` on the main thread.
    virtual void ReadChildren(const std::string& path, const std::optional<FieldEquals>& filter,
                              std::function<void(std::vector<Node>)> onRecords, Done done) = 0;
    /// Stores a record, replacing any existing record at `path`. `done` reports success once the record is on the disk.
    /// If the disk is full, `done` receives StorageFailed. The backend then keeps the record in memory, where it can be
    /// read, and retries the write later. Records can still be stored after a password reset has signed the user out,
    /// so that the results of a finished training session aren't lost. `json` creates the record's text on the database
    /// thread, because this can take long.
    virtual void Write(const std::string& path, std::function<std::string()> json, Done done) = 0;
    /// Waits until all earlier calls have ended. Then passes true to `reply` if some of the user's records are still
    /// only in memory, because writing them failed.
    virtual void CheckForUnsavedRecords(Reply<bool> reply) = 0;
};

} // namespace backend
