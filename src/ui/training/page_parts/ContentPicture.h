#pragma once

#include "engine/scene/Component.h"
#include "widgets/Image.h"

namespace ui::training {

/// Shows an image from the application's content in the Image widget on this object. Crops the image to the proportions
/// of the widget.
class ContentPicture : public engine::Component {
public:
    /// Height in pixels to crop from the top if the widget is 720 pixels wide. Scaled for other widths.
    int32_t topAnchor = 0;

    void Show(const std::string& key);
    void Release(); ///< allows ContentDataManager to remove the image from its cache; the widget still shows it

    void OnCreated() override;

private:
    void Fit();

    std::string key;

    BOOST_DESCRIBE_CLASS(ContentPicture, (Component), (topAnchor), (), ())
};

} // namespace ui::training
