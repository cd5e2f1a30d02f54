#pragma once

#include "engine/core/Callback.h"

#include <filesystem>
#include <stop_token>
#include <string>
#include <vector>

namespace engine {

/// Lets the person choose a picture from the phone. What shows the choice is set at start-up.
class FilePicker {
public:
    using Answer = Callback<const std::filesystem::path&>; ///< empty when nothing was chosen

    static FilePicker& Get();

    /// The answer comes later, never inside this call.
    void PickPicture(const std::string& title, Answer answer);

    /// Shows the pictures to choose from. Nothing is chosen while there is none.
    Callback<const std::string&, Answer> show;
    /// Chosen at once in place of asking, for the pilot and tests.
    std::filesystem::path fixedAnswer;
};

/// Tells those in the person's picture and download folders, newest first, and then those in albums likewise. There may
/// be many, and on a share that hangs: not for the main thread.
void FindPictures(const std::stop_token& stop, const Callback<const std::vector<std::filesystem::path>&>& found);

} // namespace engine
