#pragma once

#include "app/PictureChooser.h"
#include "widgets/InputListener.h"

namespace app {

/// One of the images that the user can choose in PictureChooser.
class PictureChoice : public engine::Component, public widgets::InputListener {
public:
    std::filesystem::path file;
    bool isPreviewVisible = false; ///< also true if the file's name is shown instead of a preview

    /// Ignores touches before the user can have seen and chosen the picture.
    bool OnTouch() override { return !isPreviewVisible || Chooser().HasJustOpened(); }
    void OnClick() override { Chooser().Choose(file); }

private:
    PictureChooser& Chooser() const { return *GetObject().GetInSelfOrParents<PictureChooser>(); }

    BOOST_DESCRIBE_CLASS(PictureChoice, (Component), (), (), ())
};

} // namespace app
