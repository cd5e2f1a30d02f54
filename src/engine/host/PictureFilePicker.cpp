#include "engine/host/PictureFilePicker.h"

#include "engine/core/Files.h"
#include "engine/core/Text.h"

#include <glib.h>

#include <algorithm>

namespace engine {

namespace fs = std::filesystem;

PictureFilePicker& PictureFilePicker::Get() {
    static auto* picker = new PictureFilePicker;
    return *picker;
}

void PictureFilePicker::PickPicture(const std::string& title, ResultCallback onResult) {
    if (presetFile.empty() && show)
        return show(title, onResult);
    Post([onResult, path = presetFile] { onResult(path); });
}

/// Returns the user's folder for pictures or downloads. Asks the desktop for it, because its name depends on the user's
/// language.
static fs::path PersonalFolder(GUserDirectory kind, const char* otherwise) {
    const char* folder = g_get_user_special_dir(kind);
    return folder ? fs::path(folder) : fs::path(GetEnvironment("HOME").value_or("/")) / otherwise;
}

using DatedFile = std::pair<fs::file_time_type, fs::path>;

/// Adds the images and subfolders of a folder to the lists. Skips entries that can't be read, such as a lost network
/// share, and links to folders, which may form a loop.
static void CollectPicturesAndSubfolders(const fs::path& folder, std::vector<DatedFile>& pictures,
                                         std::vector<fs::path>& albums) {
    std::error_code error;
    for (fs::directory_iterator entry(folder, error), end; entry != end; entry.increment(error)) {
        const fs::path& path = entry->path();
        const std::string ending = ToLower(path.extension().string());
        if (!entry->is_symlink(error) && entry->is_directory(error) && !path.filename().string().starts_with('.'))
            albums.push_back(path);
        else if ((ending == ".png" || ending == ".jpg" || ending == ".jpeg") && entry->is_regular_file(error))
            pictures.emplace_back(entry->last_write_time(error), path);
    }
}

static std::vector<fs::path> NewestPictures(std::vector<DatedFile> pictures, size_t maxCount) {
    std::ranges::sort(pictures, std::greater());
    std::vector<fs::path> newest;
    for (auto& [time, path] : pictures)
        if (newest.size() < maxCount)
            newest.push_back(path);
    return newest;
}

void SearchPictures(const std::stop_token& stop, const Callback<const std::vector<fs::path>&>& found) {
    const fs::path own = PersonalFolder(G_USER_DIRECTORY_PICTURES, "Pictures"),
                   downloads = PersonalFolder(G_USER_DIRECTORY_DOWNLOAD, "Downloads");
    std::vector<DatedFile> pictures;
    std::vector<fs::path> albums, unpacked;
    std::error_code error;
    CollectPicturesAndSubfolders(own, pictures, albums);
    if (downloads != own)
        CollectPicturesAndSubfolders(downloads, pictures, unpacked);
    found(NewestPictures(std::move(pictures), 200));
    if (fs::equivalent(own, GetEnvironment("HOME").value_or("/"), error))
        return; // don't search the home folder's subfolders, because they contain too many other files
    pictures.clear();
    for (size_t i = 0; i < albums.size() && !stop.stop_requested(); ++i)
        CollectPicturesAndSubfolders(fs::path(albums[i]), pictures, albums); // also appends subfolders to `albums`
    found(NewestPictures(std::move(pictures), 100));
}

} // namespace engine
