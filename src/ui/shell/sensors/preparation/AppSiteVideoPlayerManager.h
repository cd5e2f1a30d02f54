#pragma once

#include "engine/video/VideoPlayer.h"

namespace ui::shell {

/// Plays a video from the application's content. The video covers the current screen.
class AppSiteVideoPlayerManager : public engine::Component {
public:
    engine::Event<> OnVideoStarted;

    void PlayVideo(const std::string& videoClipKey);
    void StopVideo();
    void CloseVideo(); ///< stops the video and releases its file
    bool IsPlaying() const { return isPlaying; }

private:
    engine::Routine Start();

    engine::Ref<engine::VideoPlayer> videoPlayer;
    engine::Ref<engine::Object> appSiteVideoContainer;
    std::string prevVideoClipKey;
    bool isPlaying = false;
    engine::RoutineHandle starting;

    BOOST_DESCRIBE_CLASS(AppSiteVideoPlayerManager, (Component), (), (), (videoPlayer, appSiteVideoContainer))
};

} // namespace ui::shell
