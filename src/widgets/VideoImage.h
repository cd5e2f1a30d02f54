#pragma once

#include "engine/video/VideoPlayer.h"
#include "widgets/Image.h"

namespace widgets {

/// Shows the video of a VideoPlayer. Invisible until the first frame is available.
///
///     <object name="film" size="750 422"><VideoPlayer source="videos/sea.mkv" loop="true"/><VideoImage/></object>
class VideoImage : public Image {
public:
    engine::Ref<engine::VideoPlayer> player; ///< if null, the VideoPlayer on this object is used
    /// If true, the video fills the widget and is cropped if necessary. To show the whole video instead, set
    /// `fixedAspect`.
    bool covers = false;

protected:
    void BeforeRefresh() override;

private:
    glm::vec4 CroppedUvRect(glm::vec2 videoSize) const;

    BOOST_DESCRIBE_CLASS(VideoImage, (Image), (player, covers), (), ())
};

} // namespace widgets
