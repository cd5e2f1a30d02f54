#include "games/relax/film/RelaxVideoGameMode.h"

#include "engine/core/Log.h"
#include "engine/render/Camera.h"
#include "framework/texts/SLocalizationManager.h"

namespace games::relax {

using engine::AudioSource;
using records::EBFBGameExitCondition;

void RelaxVideoGameMode::UpdateRemoteGameSettings() {
    if (const auto remote = Game().Managers().GetConfigData<records::FControlSettings>())
        ControlSettings = *remote;
}

void RelaxVideoGameMode::SignCallbacks() {
    framework::ApplicationSignals::Instance().AppPause.AddUnique({this, &RelaxVideoGameMode::OnApplicationPause});
}

void RelaxVideoGameMode::UnsignCallbacks() {
    framework::ApplicationSignals::Instance().AppPause.Remove({this, &RelaxVideoGameMode::OnApplicationPause});
}

void RelaxVideoGameMode::Init() {
    const auto language = framework::SLocalizationManager::Instance().CurrentLocalizationLanguage();
    soundTrackIndex = language == records::LocalizationLanguage::RU ? ControlSettings.VideoSoundTrackIndexRU
                                                                    : ControlSettings.VideoSoundTrackIndexEN;
    InitVideo();
    GameSettings.ambiantSounds->SetLocalizationIfExist(language);
    InitAmbiantSound(AmbiantOne(), ControlSettings.AmbiantSoundOne, ambiantOneVolume);
    InitAmbiantSound(AmbiantTwo(), ControlSettings.AmbiantSoundTwo, ambiantTwoVolume);
    SetSoundEnabled(ControlSettings.IsSoundsInCalibrationEnabled);
    SetEnabledAudioMuteFromDevice(ControlSettings.EnableAudioMuteFromDevice);
    if (ControlSettings.EnableAudioMuteFromDevice)
        CreateAudioSourceForVideo();
}

void RelaxVideoGameMode::InitVideo() {
    Video().onError.Add({this, &RelaxVideoGameMode::OnVideoError});
    Video().loop = ControlSettings.Video.IsLooping;
    playbackSpeed.current = ControlSettings.Video.CurrentValue;
    SetVideoSpeed(playbackSpeed.current);
    const int tracks = Video().TrackCount();
    for (int i = 0; tracks > 1 && i < tracks; ++i)
        SetVideoDirectAudioMute(i, true);
    if (soundTrackIndex >= tracks)
        soundTrackIndex = 0;
    videoVolume.current = ControlSettings.VideoSound.CurrentValue;
    SetVideoVolume(videoVolume.current);
    SetVideoDirectAudioMute(true);
}

/// Ends the game with an error, because training isn't possible without the film.
void RelaxVideoGameMode::OnVideoError(std::string reason) {
    engine::Log::Warning("[VideoPlayer] Play Movie Error: " + reason);
    AbortWithError();
}

void RelaxVideoGameMode::InitAmbiantSound(AudioSource& source, const MediaSettings& settings, SmoothedValue& volume) {
    source.loop = settings.IsLooping;
    source.volume = volume.current = settings.CurrentValue;
}

/// Plays the film's sound through an AudioSource, because the video player's own output isn't muted during signal
/// artifacts.
void RelaxVideoGameMode::CreateAudioSourceForVideo() {
    if (Video().sound == engine::VideoSound::AudioSource)
        return;
    videoAudio = &engine::Camera::Main()->GetObject().AddChild("VideoAudio").Add<AudioSource>();
    videoAudio->volume = videoVolume.current;
    Video().SetEnabled(false);
    Video().sound = engine::VideoSound::AudioSource;
    Video().SetTrackAudioSource(soundTrackIndex, videoAudio);
    Video().SetEnabled(true);
}

void RelaxVideoGameMode::SetVideoSpeed(float value) {
    if (Video().CanSetSpeed())
        Video().speed = value;
}

void RelaxVideoGameMode::SetVideoVolume(float value) {
    if (videoAudio)
        videoAudio->volume = value;
    else
        Video().SetTrackVolume(soundTrackIndex, value);
}

void RelaxVideoGameMode::SetVideoDirectAudioMute(int trackIndex, bool mute) {
    Video().SetTrackMuted(trackIndex, mute);
}

void RelaxVideoGameMode::SetSoundEnabled(bool enable) {
    SetAudioMute(!enable);
    SetVideoDirectAudioMute(!enable || IsMutedByUser());
    for (auto* source : {&AmbiantOne(), &AmbiantTwo()})
        if (!enable)
            source->Pause();
        else if (!source->IsPlaying())
            source->Play();
}

void RelaxVideoGameMode::SetVideoPlayEnabled(bool enable) {
    if (enable)
        Video().Play();
    else
        Video().Pause();
}

void RelaxVideoGameMode::MatchStateStarting() {
    if (ControlSettings.VideoSound.IsDisabled)
        SetVideoVolume(0);
    if (ControlSettings.AmbiantSoundOne.IsDisabled)
        SetAmbiantOneVolume(0);
    if (ControlSettings.AmbiantSoundTwo.IsDisabled)
        SetAmbiantTwoVolume(0);
}

void RelaxVideoGameMode::MenuPauseChanged() {
    const bool isCalibrating =
        Device().CalibrationState() != records::EDeviceCalibrationState::READY && !Status().IsPaused();
    const bool isInBackground = Status().Connection().LastState() == game_host::EGameConnectionState::PAUSED;
    SetSoundEnabled((ControlSettings.IsSoundsInCalibrationEnabled && isCalibrating) || IsInGame());
    SetVideoPlayEnabled((ControlSettings.IsVideoInCalibrationEnabled && isCalibrating) || IsInGame() ||
                        (!ControlSettings.IsVideoPauseAllowed && !isInBackground));
}

void RelaxVideoGameMode::PlayedGameUpdated(float) {
    if (!Status().IsPaused() && IsAudioMuteSet())
        SetSoundEnabled(true);
    EndGameIfMediaEnded();
    if (GameTime() < multimediaControlTime)
        return;
    CalculateMultimediaControl();
    CountFullSpeedTime();
    multimediaControlTime = GameTime() + double(ControlSettings.ControlFrameRate);
}

void RelaxVideoGameMode::EndGameIfMediaEnded() {
    const char* ended = EndedMediumName();
    if (std::exchange(isEndHandled, ended != nullptr) || !ended)
        return;
    engine::Log::Info(std::string("[RelaxGameMode] ") + ended + " end and !loop, exit");
    EntryPoint()->StartGameTimeOut();
}

const char* RelaxVideoGameMode::EndedMediumName() const {
    const auto mayEnd = [](const MediaSettings& settings) { return !settings.IsDisabled && !settings.IsLooping; };
    // A film or sound that can't be read has length 0. It must not count as ended.
    const auto isOver = [](double time, double length) { return length > 0 && time >= length; };
    const auto hasEnded = [isOver](AudioSource& source) { return isOver(source.Time(), source.clip.Length()); };
    switch (ControlSettings.GameExitCondition) {
    case EBFBGameExitCondition::OnVideoEnded:
        return mayEnd(ControlSettings.Video) && isOver(Video().Time(), Video().Length()) ? "Video" : nullptr;
    case EBFBGameExitCondition::OnAmbiantSoundOneEnded:
        return mayEnd(ControlSettings.AmbiantSoundOne) && hasEnded(AmbiantOne()) ? "AmbiantOne" : nullptr;
    case EBFBGameExitCondition::OnAmbiantSoundTwoEnded:
        return mayEnd(ControlSettings.AmbiantSoundTwo) && hasEnded(AmbiantTwo()) ? "AmbiantTwo" : nullptr;
    default:
        return nullptr;
    }
}

void RelaxVideoGameMode::UpdateSmoothed(SmoothedValue& value, const MediaSettings& settings) const {
    RecalculateMultimediaValue(value.current, value.target, ControlSettings.ProgressInterpolationSpeed, settings);
}

void RelaxVideoGameMode::CalculateMultimediaControl() {
    if (ControlSettings.ShouldControlVideoSpeed() && Video().CanSetSpeed()) {
        UpdateSmoothed(playbackSpeed, ControlSettings.Video);
        SetVideoSpeed(playbackSpeed.current);
    }
    if (ControlSettings.VideoSound.IsControlable) {
        UpdateSmoothed(videoVolume, ControlSettings.VideoSound);
        SetVideoVolume(videoVolume.current);
    }
    if (ControlSettings.AmbiantSoundOne.IsControlable) {
        UpdateSmoothed(ambiantOneVolume, ControlSettings.AmbiantSoundOne);
        SetAmbiantOneVolume(ambiantOneVolume.current);
    }
    if (ControlSettings.AmbiantSoundTwo.IsControlable) {
        UpdateSmoothed(ambiantTwoVolume, ControlSettings.AmbiantSoundTwo);
        SetAmbiantTwoVolume(ambiantTwoVolume.current);
    }
}

void RelaxVideoGameMode::CountFullSpeedTime() {
    const double passed = GameTime() - std::exchange(lastCountTime, GameTime());
    constexpr float tolerance = 0.1f; // fraction of the speed range; needed because the speed is never quite constant
    const auto& speed = ControlSettings.Video;
    const float full = speed.MaxValue - tolerance * (speed.MaxValue - speed.MinValue);
    if (!ControlSettings.ShouldControlVideoSpeed() || playbackSpeed.current < full)
        return;
    fullSpeedSeconds += passed;
    const int seconds = int(fullSpeedSeconds);
    fullSpeedSeconds -= seconds;
    if (seconds > 0)
        Game().Managers().Achieves().AddCustomPoints(seconds, FullSpeedSeconds);
}

void RelaxVideoGameMode::SetLabels(game_host::DebugMenuView& table) const {
    table.SetLabel(3, "VideoPlaybackSpeed (targ/cur)");
    table.SetLabel(4, "VideoPlaybackVolume (targ/cur)");
    table.SetLabel(5, "AmbiantSoundOneVolume (targ/cur)");
    table.SetLabel(6, "AmbiantSoundTwoVolume (targ/cur)");
}

void RelaxVideoGameMode::SetValues(game_host::DebugMenuView& table) const {
    RelaxGameMode::SetValues(table);
    int row = 3;
    for (const auto* each : {&playbackSpeed, &videoVolume, &ambiantOneVolume, &ambiantTwoVolume})
        table.SetValue(row++, "{0:F2}/{1:F2}", each->target, each->current);
}

} // namespace games::relax
