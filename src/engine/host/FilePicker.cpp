#include "engine/host/FilePicker.h"

#include "engine/core/Files.h"
#include "engine/core/Text.h"

#include <algorithm>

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

std::vector<fs::path> PicturesOnPhone() {
    constexpr size_t most = 200;
    std::vector<std::pair<fs::file_time_type, fs::path>> found;
    std::error_code error;
    fs::path home = GetEnvironment("HOME").value_or("/");
    for (auto* folder : {"Pictures", "Downloads"})
        for (auto& entry : fs::directory_iterator(home / folder, error)) {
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
