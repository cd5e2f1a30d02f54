#pragma once

#include "engine/host/FilePicker.h"
#include "engine/scene/World.h"
#include "widgets/Label.h"

#include <stop_token>

namespace engine {
class Picture;
}

namespace app {

/// Lets the user choose one of the pictures on the phone.
class PictureChooser : public engine::Component {
public:
    /// Opens the chooser above everything else, from the template "PictureChooser".
    static void Show(const std::string& title, engine::FilePicker::Answer answer);

    engine::Ref<widgets::Label> title;
    engine::Ref<engine::Object> list; ///< parent object of the choices
    engine::Ref<engine::Object> choice; ///< template for a choice
    engine::Ref<engine::Object> emptyNote; ///< shown if no pictures were found

    void Choose(const std::filesystem::path& picture); ///< also closes the chooser
    void Cancel() { Choose({}); }

    void OnStarted() override;
    void OnDestroyed() override;

private:
    using Files = engine::Callback<const std::vector<std::filesystem::path>&>;
    using Read = engine::Callback<const size_t&, const std::shared_ptr<engine::Picture>&>;
    void Offer(const std::vector<std::filesystem::path>& files);
    void NoteIfEmpty();
    static void ReadPictures(std::stop_token stop, const std::vector<std::filesystem::path>& files, size_t first,
                             const Read& read);
    void ShowPicture(const size_t& index, const std::shared_ptr<engine::Picture>& picture);

    engine::FilePicker::Answer answer;
    std::stop_source reading;

    BOOST_DESCRIBE_CLASS(PictureChooser, (Component), (title, list, choice, emptyNote, Cancel), (), ())
};

} // namespace app
