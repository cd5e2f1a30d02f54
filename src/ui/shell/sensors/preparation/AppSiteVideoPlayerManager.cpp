#include "ui/shell/sensors/preparation/AppSiteVideoPlayerManager.h"

#include "cloud/content/ContentDataManager.h"
#include "engine/core/Log.h"
#include "framework/ApplicationReports.h"

namespace ui::shell {

static constexpr double maxPreparationTime = 2.6, ///< longest time in seconds to wait until the video is prepared
    pollInterval = 0.15, ///< seconds between checks whether the video is prepared
    firstFrameDelay = 0.2; ///< seconds from the start of the video until its first frame is visible

void AppSiteVideoPlayerManager::PlayVideo(const std::string& videoClipKey) {
    isPlaying = true;
    if (videoClipKey != prevVideoClipKey) {
        videoPlayer->SetTrackMuted(0, true);
        videoPlayer->source = cloud::ContentDataManager::Instance()->GetAppSiteVideoLocalURL(videoClipKey);
        prevVideoClipKey = videoClipKey;
    }
    videoPlayer->Prepare();
    starting.Stop();
    starting = StartRoutine(Start());
}

engine::Routine AppSiteVideoPlayerManager::Start() {
    for (double left = maxPreparationTime; left > 0 && !videoPlayer->IsPrepared(); left -= pollInterval)
        co_await engine::Seconds(pollInterval);
    if (!videoPlayer->IsPrepared()) {
        const std::string text = "[MiotraVideoPlayerManager][WARN] videoPlayer is not prepared!";
        engine::Log::Warning(text);
        framework::ApplicationReports::CrashReportLogException(std::runtime_error(text));
    }
    videoPlayer->Play();
    co_await engine::Seconds(firstFrameDelay);
    OnVideoStarted.Raise();
    appSiteVideoContainer->SetActive(true);
}

void AppSiteVideoPlayerManager::StopVideo() {
    starting.Stop();
    videoPlayer->Stop();
    appSiteVideoContainer->SetActive(false);
    isPlaying = false;
}

void AppSiteVideoPlayerManager::CloseVideo() {
    if (isPlaying)
        StopVideo();
    prevVideoClipKey.clear();
    videoPlayer->source.clear();
}

} // namespace ui::shell
