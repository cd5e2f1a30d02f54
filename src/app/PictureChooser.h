#pragma once

#include "engine/core/Clock.h"
#include "engine/host/PictureFilePicker.h"
#include "engine/scene/World.h"
#include "widgets/Label.h"

#include <stop_token>

namespace engine {
class Picture;
}

namespace app {

/// Lets the user choose an image from their picture and download folders.
class PictureChooser : public engine::Component {
public:
    /// Creates a chooser from the template "PictureChooser", and shows it above all other screens. Calls `answer` with
    /// the chosen file, or with an empty path if the user cancels.
    static void Show(const std::string& title, engine::PictureFilePicker::ResultCallback answer);

    engine::Ref<widgets::Label> title;
    engine::Ref<engine::Object> list; ///< parent object of the images that can be chosen
    engine::Ref<engine::Object> choice; ///< template of an image in the list; must have a PictureChoice
    engine::Ref<engine::Object> emptyNote; ///< shown if no pictures were found

    /// Returns true in the first second. A touch may then be the second one of a slow double tap on the button that has
    /// opened the chooser, such as the user's photo.
    bool HasJustOpened() const { return engine::Clock::Get().Time() < openTime + 1; }
    /// Reports the picture to the caller of Show(), and closes the chooser.
    void Choose(const std::filesystem::path& picture);
    void Cancel() { Choose({}); }

    void OnStarted() override;
    void OnDestroyed() override;

private:
    using Files = engine::Callback<const std::vector<std::filesystem::path>&>;
    using Read = engine::Callback<const size_t&, const std::shared_ptr<engine::Picture>&>;
    void Offer(const std::vector<std::filesystem::path>& files);
    void UpdateEmptyNote();
    static void ReadPictures(std::stop_token stop, const std::vector<std::filesystem::path>& files, size_t first,
                             const Read& read);
    void ShowPicture(const size_t& index, const std::shared_ptr<engine::Picture>& picture);

    engine::PictureFilePicker::ResultCallback answer;
    std::stop_source reading;
    double openTime = engine::Clock::Get().Time(); ///< in seconds

    BOOST_DESCRIBE_CLASS(PictureChooser, (Component), (title, list, choice, emptyNote, Cancel), (), ())
};

} // namespace app
