#pragma once

#include "engine/video/VideoPlayer.h"
#include "widgets/Image.h"

namespace widgets {

/// Shows the video of a VideoPlayer, and nothing before its first frame.
///
///     <object name="film" size="750 422"><VideoPlayer source="videos/sea.mkv" loop="true"/><VideoImage/></object>
class VideoImage : public Image {
public:
    engine::Ref<engine::VideoPlayer> player; ///< if null, the VideoPlayer on this object is used
    bool covers = false; ///< fills the rectangle and crops the video; `fixedAspect` shows all of it instead

protected:
    void BeforeFill() override;

private:
    glm::vec4 CoveringPart(glm::vec2 picture) const;

    BOOST_DESCRIBE_CLASS(VideoImage, (Image), (player, covers), (), ())
};

} // namespace widgets
