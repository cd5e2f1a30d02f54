#pragma once

#include "engine/scene/Component.h"
#include "widgets/Image.h"

namespace ui::training {

/// Fills its object's image with a picture of the content, undistorted: what is too much is cut off.
class ContentPicture : public engine::Component {
public:
    int32_t topAnchor = 0; ///< how much of the picture's upper edge goes; 136 is a fifth of the image's width

    void Show(const std::string& key);
    void Release(); ///< the content may drop it from its cache; the image keeps it

    void OnCreated() override;

private:
    void Fit();

    std::string key;

    BOOST_DESCRIBE_CLASS(ContentPicture, (Component), (topAnchor), (), ())
};

} // namespace ui::training
