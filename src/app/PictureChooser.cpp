#include "app/PictureChooser.h"

#include "app/PictureChoice.h"
#include "engine/assets/Picture.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/core/Worker.h"
#include "widgets/Grid.h"
#include "widgets/Image.h"
#include "widgets/InputRouter.h"

namespace app {

void PictureChooser::Show(const std::string& title, engine::PictureFilePicker::ResultCallback answer) {
    auto& world = engine::World::Get();
    auto* chooser = world.Instantiate(world.Template("PictureChooser")).Get<PictureChooser>();
    chooser->title->text = title;
    chooser->answer = std::move(answer);
}

void PictureChooser::OnStarted() {
    widgets::InputRouter::Get().PushBackHandler({this, &PictureChooser::Cancel});
    const auto offer = RelayToMainThread(Files(this, &PictureChooser::Offer));
    const engine::Callback<> end(this, &PictureChooser::UpdateEmptyNote);
    engine::StartTask(
        reading.get_token(), [=](std::stop_token stop) { engine::SearchPictures(stop, offer); }, [=](auto&) { end(); });
}

/// Appends a choice for each file, so that existing choices don't move under the user's finger.
void PictureChooser::Offer(const std::vector<std::filesystem::path>& files) {
    const size_t first = list->ChildCount();
    for (auto& file : files)
        engine::World::Get().Instantiate(*choice, list).Get<PictureChoice>()->file = file;
    list->Get<widgets::Grid>()->Reposition();
    const auto read = RelayToMainThread(Read(this, &PictureChooser::ShowPicture));
    engine::StartTask(
        reading.get_token(), [=](std::stop_token stop) { ReadPictures(stop, files, first, read); }, [](auto&) {});
}

void PictureChooser::UpdateEmptyNote() {
    emptyNote->SetActive(list->ChildCount() == 0);
}

void PictureChooser::ReadPictures(std::stop_token stop, const std::vector<std::filesystem::path>& files, size_t first,
                                  const Read& read) {
    constexpr int thumbnailSide = 400;
    for (size_t i = 0; i < files.size() && !stop.stop_requested(); ++i) {
        std::shared_ptr<engine::Picture> picture;
        try {
            auto bytes = engine::ReadBytes(files[i]);
            picture = std::make_shared<engine::Picture>(engine::Picture::DecodeToFit(bytes, thumbnailSide));
        } catch (const std::exception& error) { // only logged; ShowPicture() then shows the file's name
            engine::Log::Error("Can't load the preview of " + files[i].string() + ": " + error.what());
        }
        read(first + i, picture);
    }
}

/// Shows the picture cropped to a centred square. If `picture` is null because the file is damaged, shows the file's
/// name instead. The user sees an error only after choosing this file.
void PictureChooser::ShowPicture(const size_t& index, const std::shared_ptr<engine::Picture>& picture) {
    if (index >= list->ChildCount())
        return;
    auto& shown = list->Child(index);
    shown.Get<PictureChoice>()->isPreviewVisible = true;
    if (!picture) {
        shown.GetInSubtree<widgets::Label>()->text = shown.Get<PictureChoice>()->file.filename().string();
        return;
    }
    auto* image = shown.Get<widgets::Image>();
    glm::vec2 size(picture->Width(), picture->Height());
    glm::vec2 part = std::min(size.x, size.y) / size;
    image->uvRect = {(1.f - part.x) / 2, (1.f - part.y) / 2, part.x, part.y};
    image->SetTexture(std::make_shared<engine::Texture>(*picture));
    image->color = engine::Color(1);
}

void PictureChooser::Choose(const std::filesystem::path& picture) {
    std::exchange(answer, nullptr)(picture);
    GetObject().Destroy();
}

/// Calls the callback with an empty path if the scene ends before the user has chosen.
void PictureChooser::OnDestroyed() {
    reading.request_stop();
    std::exchange(answer, nullptr)({});
}

} // namespace app
