#pragma once

#include "engine/scene/Component.h"
#include "widgets/Image.h"

namespace ui::training {

/// Shows a picture of the content in its object's image, cropped so that it fills the image undistorted.
class ContentPicture : public engine::Component {
public:
    int32_t topAnchor = 0; ///< how much of the upper edge to crop; 136 is about a fifth of the image's width

    void Show(const std::string& key);
    void Release(); ///< the content may then drop the picture from its cache; the image still shows it

    void OnCreated() override;

private:
    void Fit();

    std::string key;

    BOOST_DESCRIBE_CLASS(ContentPicture, (Component), (topAnchor), (), ())
};

} // namespace ui::training
