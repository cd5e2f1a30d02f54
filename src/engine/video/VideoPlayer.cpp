#include "engine/video/VideoPlayer.h"

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/scene/Object.h"
#include "engine/sound/AudioListener.h"

namespace engine {

VideoPlayer::Track& VideoPlayer::GetOrAddTrack(int track) {
    if (track < 0)
        throw std::out_of_range("there is no sound track " + std::to_string(track));
    if (size_t(track) >= tracks.size())
        tracks.resize(size_t(track) + 1);
    return tracks[size_t(track)];
}

void VideoPlayer::Open() {
    if (openedSource != source)
        Close();
    if (decoder || source.empty())
        return;
    openedSource = source;
    decoder = std::make_unique<VideoDecoder>(source);
}

void VideoPlayer::Close() {
    StopSound();
    decoder.reset();
    texture.reset();
    openedSource.clear();
    failed = false;
    state = State::Stopped;
    time = repeatStart = 0;
}

VideoInfo VideoPlayer::Info() {
    Open();
    return decoder ? decoder->WaitForInfo() : VideoInfo();
}

std::shared_ptr<Texture> VideoPlayer::GetTexture() {
    auto info = Info();
    if (!texture && info.width > 0)
        texture = std::make_shared<Texture>(info.width, info.height);
    return texture;
}

void VideoPlayer::Prepare() {
    if (failed)
        Close();
    Open();
}

bool VideoPlayer::IsPrepared() {
    return decoder && openedSource == source && decoder->IsFirstPictureDecoded();
}

bool VideoPlayer::IsBufferFull() {
    return IsPrepared() && decoder->IsBufferFull();
}

void VideoPlayer::Play() {
    Advance();
    Prepare();
    if (state == State::Ended)
        Stop();
    if (decoder)
        state = State::Playing;
}

void VideoPlayer::Pause() {
    Advance();
    if (state == State::Playing)
        state = State::Paused;
    PauseSound();
}

void VideoPlayer::Stop() {
    if (decoder && state != State::Stopped)
        decoder->Restart();
    StopSound();
    state = State::Stopped;
    time = repeatStart = 0;
}

bool VideoPlayer::IsPlaying() {
    Advance();
    return state == State::Playing;
}

double VideoPlayer::Time() {
    Advance();
    return time - repeatStart;
}

void VideoPlayer::OnEnabled() {
    lastAdvanceTime = Clock::Get().Now();
    if (playOnEnabled && state != State::Paused)
        Play();
}

void VideoPlayer::OnDisabled() {
    Advance();
    PauseSound();
}

double VideoPlayer::RealTimeSpeed() const {
    return std::max(speed, 0.f) * Clock::Get().Speed();
}

void VideoPlayer::Advance() {
    int64_t now = Clock::Get().Now();
    double seconds = double(now - std::exchange(lastAdvanceTime, now)) / Clock::second * std::max(speed, 0.f);
    if (openedSource != source)
        Close();
    if (state != State::Playing || !IsActiveAndEnabled() || !IsPrepared())
        return;
    const double length = Info().length;
    time += seconds;
    if (time < repeatStart + length)
        return;
    if (loop) {
        repeatStart += std::floor((time - repeatStart) / length) * length;
        return;
    }
    time = repeatStart + length;
    state = State::Ended;
}

void VideoPlayer::OnLateFrame(float) {
    Advance();
    if (!decoder || failed)
        return;
    if (auto error = decoder->Error(); !error.empty()) {
        failed = true;
        state = State::Stopped;
        if (!onError.HasHandlers())
            Log::Fault("Can't play a video: " + error);
        return onError.Raise(error);
    }
    decoder->SyncTo(time, state == State::Playing ? RealTimeSpeed() : 0, loop);
    ShowPicture();
    if (state == State::Playing)
        for (int i = 0; IsPrepared() && i < TrackCount(); ++i)
            UpdateTrackSound(size_t(i));
}

void VideoPlayer::ShowPicture() {
    if (!decoder->TakePicture(picture))
        return;
    auto target = GetTexture();
    target->Update(0, 0, target->Width(), target->Height(), picture.pixels);
}

Voice::Settings VideoPlayer::SettingsOf(const Track& track) const {
    Voice::Settings settings;
    if (sound == VideoSound::Direct)
        settings.volume = track.muted ? 0 : track.volume * AudioListener::FadeVolume();
    else if (track.audioSource && track.audioSource->IsActiveAndEnabled())
        settings = track.audioSource->VoiceSettings();
    else
        settings.volume = 0;
    settings.pitch = speed > 0 ? 1 : 0;
    return settings;
}

void VideoPlayer::UpdateTrackSound(size_t index) {
    auto& track = GetOrAddTrack(int(index));
    if (!track.voice)
        track.voice = std::make_unique<StreamVoice>();
    // Queue sound for this many seconds of real time in advance, so that slow frames don't interrupt it.
    constexpr double queueAheadSeconds = 0.2;
    constexpr double stretchDelay = 0.15; // seconds of the video that TimeStretch holds back while changing the tempo
    while (auto next = decoder->TakeSound(index, time + queueAheadSeconds * RealTimeSpeed() + stretchDelay))
        if (next->time + next->samples.Seconds() > time)
            track.voice->Queue(next->samples, next->time, std::max(speed, 0.f));
    track.voice->Apply(SettingsOf(track));
    track.voice->SyncTo(time);
}

void VideoPlayer::PauseSound() {
    for (auto& track : tracks)
        if (track.voice)
            track.voice->Pause();
}

void VideoPlayer::StopSound() {
    for (auto& track : tracks)
        track.voice.reset();
}

void RegisterVideoComponents() {
    RegisterComponents<VideoPlayer>();
}

} // namespace engine
