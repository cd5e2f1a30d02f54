#include "engine/host/FilePicker.h"

#include "engine/core/Files.h"
#include "engine/core/Text.h"

#include <glib.h>

#include <algorithm>
#include <set>

namespace engine {

namespace fs = std::filesystem;

FilePicker& FilePicker::Get() {
    static auto* picker = new FilePicker;
    return *picker;
}

void FilePicker::PickPicture(const std::string& title, Answer answer) {
    if (fixedAnswer.empty() && show)
        return show(title, answer);
    Post([answer, path = fixedAnswer] { answer(path); });
}

/// As the desktop's settings name it, in the person's own language.
static fs::path PersonalFolder(GUserDirectory kind, const char* otherwise) {
    const char* folder = g_get_user_special_dir(kind);
    return folder ? fs::path(folder) : fs::path(GetEnvironment("HOME").value_or("/")) / otherwise;
}

std::vector<fs::path> PicturesOnPhone() {
    constexpr size_t most = 200;
    std::vector<std::pair<fs::file_time_type, fs::path>> found;
    std::error_code error;
    const std::set folders{PersonalFolder(G_USER_DIRECTORY_PICTURES, "Pictures"),
                           PersonalFolder(G_USER_DIRECTORY_DOWNLOAD, "Downloads")};
    for (auto& folder : folders)
        for (auto& entry : fs::directory_iterator(folder, error)) {
            auto ending = ToLower(entry.path().extension().string());
            if (entry.is_regular_file(error) && (ending == ".png" || ending == ".jpg" || ending == ".jpeg"))
                found.emplace_back(entry.last_write_time(error), entry.path());
        }
    std::ranges::sort(found, std::greater());
    std::vector<fs::path> pictures;
    for (auto& [time, path] : found)
        if (pictures.size() < most)
            pictures.push_back(path);
    return pictures;
}

} // namespace engine
