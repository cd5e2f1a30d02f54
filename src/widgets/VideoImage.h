#pragma once

#include "engine/video/VideoPlayer.h"
#include "widgets/Image.h"

namespace widgets {

/// Shows what a VideoPlayer plays, and nothing before its first picture.
///
///     <object name="film" size="750 422"><VideoPlayer source="videos/sea.mkv" loop="true"/><VideoImage/></object>
class VideoImage : public Image {
public:
    engine::Ref<engine::VideoPlayer> player; ///< none takes the one on this object
    bool covers = false; ///< fills the rectangle and cuts off what is too much, where `fixedAspect` shows all of it

protected:
    void BeforeFill() override;

private:
    glm::vec4 CoveringPart(glm::vec2 picture) const;

    BOOST_DESCRIBE_CLASS(VideoImage, (Image), (player, covers), (), ())
};

} // namespace widgets
