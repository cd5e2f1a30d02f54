#include "backend/user_data/FileStore.h"

#include "engine/net/WebRequest.h"

#include <algorithm>
#include <array>

namespace backend {

namespace {

constexpr const char* scheme = "storage";
constexpr size_t maxFileSize = 2 << 20;
constexpr std::array<uint8_t, 8> pngSignature{0x89, 'P', 'N', 'G', '\r', '\n', 0x1a, '\n'};

/// Throws Failure unless `path` belongs to the user's own photo, the only file that a user can store.
void CheckIsOwnPhoto(Database& database, SignInSession& session, const std::string& path) {
    if (path != "user/" + session.Get(database).account + "/images/profilePhoto.png")
        throw Failure(ErrorCode::NotAllowed, "users can only access their own profile photo");
}

std::string ReadPhoto(Database& database, SignInSession& session, const std::string& path) {
    CheckIsOwnPhoto(database, session, path);
    auto found = database.Ask("SELECT content FROM files WHERE path = ?", path);
    if (!found.Next())
        throw Failure(ErrorCode::NotFound, "the user has no stored photo");
    return found.Text(0);
}

/// Returns nullopt if the file doesn't exist or belongs to another user. Runs on the request's thread, so it opens its
/// own connection to the database.
std::optional<std::string> ReadPhotoForWebRequest(const std::filesystem::path& folder, const std::string& path) {
    try {
        Database database(folder / DatabaseThread::databaseName);
        SignInSession session(folder);
        return ReadPhoto(database, session, path);
    } catch (const Failure&) {
        return std::nullopt;
    }
}

} // namespace

FileStore::FileStore(std::shared_ptr<DatabaseThread> databaseThread, std::shared_ptr<SignInSession> session,
                     const std::string& rootUrl)
    : databaseThread(std::move(databaseThread)), session(std::move(session)),
      rootUrl(rootUrl.ends_with('/') ? rootUrl : rootUrl + "/") {
    engine::RegisterWebScheme(scheme, [folder = this->databaseThread->Folder()](const std::string& path) {
        return ReadPhotoForWebRequest(folder, path);
    });
}

void FileStore::Upload(const std::string& path, std::vector<uint8_t> content, Reply<std::string> reply) {
    const auto write = [=, content = std::move(content), session = session, url = rootUrl + path](Database& database) {
        CheckIsOwnPhoto(database, *session, path);
        if (content.size() >= maxFileSize)
            throw Failure(ErrorCode::TooLarge, "the photo has 2 MiB or more");
        if (content.size() < pngSignature.size() ||
            !std::equal(pngSignature.begin(), pngSignature.end(), content.begin()))
            throw Failure(ErrorCode::InvalidRequest, "the photo is not in PNG format");
        database.Run("INSERT OR REPLACE INTO files VALUES (?, ?)", path, content);
        return url;
    };
    databaseThread->Ask<std::string>(write, std::move(reply));
}

void FileStore::RequestDownloadUrl(const std::string& url, Reply<std::string> reply) {
    const auto find = [=, session = session, root = rootUrl](Database& database) {
        if (!url.starts_with(root))
            throw Failure(ErrorCode::NotFound, "the URL doesn't belong to a stored file");
        const std::string path = url.substr(root.size());
        ReadPhoto(database, *session, path);
        return std::string(scheme) + "://" + path;
    };
    databaseThread->Ask<std::string>(find, std::move(reply));
}

} // namespace backend
