#include "engine/sound/AudioSource.h"

#include "engine/core/Clock.h"
#include "engine/scene/Object.h"
#include "engine/sound/AudioListener.h"

namespace engine {

bool AudioSource::Playback::Advance(double seconds, bool loop) {
    if (!clip.IsReady())
        return true;
    time += seconds;
    double length = clip.Length();
    if (loop && length > 0)
        time = std::fmod(time, length);
    return time < length;
}

void AudioSource::Playback::UpdateVoice(Voice::Settings settings, bool loop) {
    if (!clip.IsReady())
        return;
    if (!voice)
        voice = std::make_unique<Voice>();
    settings.volume *= factor;
    voice->Apply(settings);
    voice->SyncTo(clip, time, loop);
}

void AudioSource::OnEnabled() {
    lastAdvanceTime = Clock::Get().Now();
    if (playOnEnabled)
        Play();
}

void AudioSource::OnDisabled() {
    Stop();
}

void AudioSource::Advance() {
    int64_t now = Clock::Get().Now();
    double seconds = double(now - std::exchange(lastAdvanceTime, now)) / Clock::second * std::max(pitch, 0.f);
    constexpr double tail = 0.1; // seconds by which the sound device may lag behind the clock
    std::erase_if(oneShots, [&](auto& each) {
        return !each.Advance(seconds, false) && each.time > each.clip.Length() + tail * pitch;
    });
    if (clipPlayback.clip != clip) {
        clipPlayback = {clip};
        state = State::Stopped;
    }
    if (state == State::Playing && !clipPlayback.Advance(seconds, loop)) {
        clipPlayback.time = clip.Length();
        state = State::Stopped;
    }
}

void AudioSource::Update() {
    Advance();
    if (state != State::Playing && oneShots.empty())
        return;
    auto settings = VoiceSettings();
    if (state == State::Playing)
        clipPlayback.UpdateVoice(settings, loop);
    for (auto& each : oneShots)
        each.UpdateVoice(settings, false);
}

void AudioSource::Play() {
    if (!clip || !IsActiveAndEnabled())
        return;
    Advance();
    if (state != State::Paused) {
        clipPlayback.time = 0;
        clipPlayback.voice.reset();
    }
    state = State::Playing;
    Update();
}

void AudioSource::Pause() {
    Advance();
    if (state != State::Playing)
        return;
    state = State::Paused;
    if (clipPlayback.voice)
        clipPlayback.voice->Pause();
}

void AudioSource::Stop() {
    clipPlayback = {clip};
    state = State::Stopped;
    oneShots.clear();
}

void AudioSource::PlayOneShot(const AudioClip& sound, float factor) {
    if (!sound || !IsActiveAndEnabled())
        return;
    Advance();
    oneShots.push_back({sound, factor});
    Update();
}

bool AudioSource::IsPlaying() {
    Advance();
    return state == State::Playing;
}

double AudioSource::Time() {
    Advance();
    return clipPlayback.time;
}

Voice::Settings AudioSource::VoiceSettings() const {
    return {volume * AudioListener::Volume() * AudioListener::FadeVolume(),
            pitch,
            spatial,
            GetTransform().Position(),
            minDistance,
            maxDistance};
}

void RegisterSoundComponents() {
    RegisterComponents<AudioSource, AudioListener>();
}

} // namespace engine
