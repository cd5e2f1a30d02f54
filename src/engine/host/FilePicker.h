#pragma once

#include "engine/core/Callback.h"

#include <filesystem>
#include <stop_token>
#include <string>
#include <vector>

namespace engine {

/// Lets the user choose an image on the phone. The dialog for it is set at start-up.
class FilePicker {
public:
    using Answer = Callback<const std::filesystem::path&>; ///< gets an empty path if nothing was chosen

    static FilePicker& Get();

    /// Calls `answer` later, never inside this call.
    void PickPicture(const std::string& title, Answer answer);

    /// Shows the images to choose from. While this is empty, nothing is chosen.
    Callback<const std::string&, Answer> show;
    /// If set, this is chosen without asking, for the pilot and tests.
    std::filesystem::path fixedAnswer;
};

/// Calls `found` with the images in the user's picture and download folders, newest first, and then with those in
/// albums. Not for the main thread, because there may be many, or a network share may hang.
void FindPictures(const std::stop_token& stop, const Callback<const std::vector<std::filesystem::path>&>& found);

} // namespace engine
