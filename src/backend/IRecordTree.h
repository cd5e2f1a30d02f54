#pragma once

#include "backend/Error.h"
#include "engine/core/Json.h"

#include <functional>
#include <optional>
#include <string>
#include <vector>

namespace backend {

/// A record by its place in the tree.
struct Node {
    std::string key; ///< the last part of its path
    std::string json; ///< exactly as it was written
};

/// Lets only those records through whose field has that value: a text, a number or a truth value.
struct FieldEquals {
    std::string field;
    engine::Json value;
};

/// JSON records at paths such as "USER-ID/ScoreGame/RECORD-ID". A person reaches only what lies below their own id;
/// without anybody signed in, every call fails. One "/" at the beginning of a path is ignored, and empty parts, "."
/// and ".." and control characters are refused. Main thread only.
class IRecordTree {
public:
    virtual ~IRecordTree() = default;

    /// The record there, an empty text when there is none.
    virtual void Read(const std::string& path, Reply<std::string> reply) = 0;
    /// The records directly below the path, in the order of their keys.
    virtual void ReadChildren(const std::string& path, const std::optional<FieldEquals>& filter,
                              Reply<std::vector<Node>> reply) = 0;
    /// Puts a record there, in place of an older one. Once that is answered, it is on the disk. Where there is no room
    /// for it, the answer is StorageFailed; the record is there all the same, for the one who wrote it, and is tried
    /// again until it is stored. Some room is kept for the last try, when the application ends. What was trained is
    /// also stored when the session has been ended elsewhere meanwhile, though nothing can be read any more.
    void Write(const std::string& path, const std::string& json, Done done) {
        Write(
            path, [json] { return json; }, std::move(done));
    }
    /// The same for a record that may be long: its text is made on the backend's thread.
    virtual void Write(const std::string& path, std::function<std::string()> json, Done done) = 0;
};

} // namespace backend
