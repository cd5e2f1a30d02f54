#pragma once

#include "app/PictureChooser.h"
#include "widgets/InputListener.h"

namespace app {

/// One of the images that the user can choose in PictureChooser.
class PictureChoice : public engine::Component, public widgets::InputListener {
public:
    std::filesystem::path file;

    void OnClick() override { GetObject().GetInSelfOrParents<PictureChooser>()->Choose(file); }

private:
    BOOST_DESCRIBE_CLASS(PictureChoice, (Component), (), (), ())
};

} // namespace app
