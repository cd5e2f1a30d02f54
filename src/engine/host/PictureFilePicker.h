#pragma once

#include "engine/core/Callback.h"

#include <filesystem>
#include <stop_token>
#include <string>
#include <vector>

namespace engine {

/// Lets the user choose an image file. The application sets `show` at start-up to provide the dialog.
class PictureFilePicker {
public:
    /// Receives the chosen file, or an empty path if nothing was chosen.
    using ResultCallback = Callback<const std::filesystem::path&>;

    static PictureFilePicker& Get();

    /// Asks the user for an image. Calls `onResult` only after this function has returned.
    void PickPicture(const std::string& title, ResultCallback onResult);

    /// Shows the dialog. If this isn't set, no image can be chosen.
    Callback<const std::string&, ResultCallback> show;
    /// If set, this file is chosen without asking the user. For scripts and tests.
    std::filesystem::path presetFile;
};

/// Calls `found` with the newest images in the user's picture and download folders, then with the newest ones in the
/// subfolders of the picture folder. Don't call on the main thread, because the search can be slow, or hang on a
/// network share.
void SearchPictures(const std::stop_token& stop, const Callback<const std::vector<std::filesystem::path>&>& found);

} // namespace engine
