#include "engine/sound/Voice.h"

#include "engine/core/Clock.h"
#include "engine/sound/SoundDevice.h"

#include <al.h>
#include <alext.h>
#include <cmath>

namespace engine {

/// SyncTo() corrects playback that is early or late by more than this many seconds of real time.
static constexpr double maxSyncError = 0.2;

static ALint State(ALuint source) {
    ALint state = AL_INITIAL;
    alGetSourcei(source, AL_SOURCE_STATE, &state);
    return state;
}

/// Plays the source unless it is already playing. Resuming a paused source in the middle of a wave would click. So this
/// function starts the source again at the same position: OpenAL then fades it in within a few milliseconds.
static void Play(ALuint source) {
    const ALint state = State(source);
    if (state == AL_PLAYING)
        return;
    if (state == AL_PAUSED) {
        ALint position = 0;
        alGetSourcei(source, AL_SAMPLE_OFFSET, &position);
        alSourceRewind(source);
        alSourcei(source, AL_SAMPLE_OFFSET, position);
    }
    alSourcePlay(source);
}

Voice::Voice() {
    SoundDevice::Get();
    alGenSources(1, &source);
    if (alGetError() != AL_NO_ERROR)
        source = 0;
}

Voice::~Voice() {
    Pause();
    if (source)
        alDeleteSources(1, &source);
}

void Voice::Apply(const Settings& settings) {
    pitch = settings.pitch * float(Clock::Get().Speed());
    if (!source)
        return;
    alSourcef(source, AL_GAIN, std::max(settings.volume, 0.f));
    if (pitch > 0)
        alSourcef(source, AL_PITCH, pitch);
    alSourcei(source, AL_SOURCE_RELATIVE, !settings.spatial);
    alSourcei(source, AL_SOURCE_SPATIALIZE_SOFT, settings.spatial ? AL_TRUE : AL_FALSE);
    alSourcei(source, AL_DISTANCE_MODEL, settings.spatial ? AL_LINEAR_DISTANCE_CLAMPED : AL_NONE);
    alSourcef(source, AL_REFERENCE_DISTANCE, settings.minDistance);
    alSourcef(source, AL_MAX_DISTANCE, std::max(settings.maxDistance, settings.minDistance + 0.01f));
    // Negates z, because OpenAL's z axis points in the opposite direction.
    glm::vec3 position = settings.spatial ? settings.position : glm::vec3(0);
    alSource3f(source, AL_POSITION, position.x, position.y, -position.z);
}

void Voice::SyncTo(const AudioClip& clip, double time, bool loop) {
    if (!source || time >= clip.Length())
        return;
    if (pitch <= 0)
        return Pause();
    SoundDevice::KeepOutputOn();
    if (playing != clip) {
        alSourceStop(source);
        alSourcei(source, AL_BUFFER, ALint(clip.Buffer()));
        playing = clip;
    }
    alSourcei(source, AL_LOOPING, loop);

    ALint state = State(source);
    float heard = 0;
    alGetSourcef(source, AL_SEC_OFFSET, &heard);
    if (state == AL_STOPPED)
        heard = float(clip.Length());
    double apart = std::abs(heard - time);
    if (loop)
        apart = std::min(apart, clip.Length() - apart);
    if (apart > maxSyncError * pitch || state == AL_INITIAL)
        alSourcef(source, AL_SEC_OFFSET, float(time));
    else if (state == AL_STOPPED)
        return;
    Play(source);
}

/// Ends the sound without a click. Call this before stopping or deleting the source.
void Voice::Pause() {
    if (!source || State(source) != AL_PLAYING)
        return;
    alSourcePause(source);
    SoundDevice::SmoothAbruptEnd();
}

void StreamVoice::Queue(const Samples& samples, double time, double tempo) {
    if (!source || samples.data.empty() || tempo <= 0)
        return;
    TimeStretch::TimedSamples piece{samples, time};
    if (tempo != 1 && !stretch)
        stretch = std::make_unique<TimeStretch>();
    if (stretch) {
        // Maximum tempo change to correct early or late playback, as a fraction. Too small for users to notice.
        constexpr double maxChange = 0.1;
        tempo *= 1 + std::clamp(lag / tempo, -maxChange, maxChange);
        piece = stretch->Process(samples, time, tempo);
    }
    if (piece.samples.data.empty())
        return;
    // If the source has run out of buffers, OpenAL would treat the new buffer as already played, so remove the old
    // buffers first.
    if (State(source) == AL_STOPPED)
        Clear();
    ALuint buffer = SoundDevice::MakeBuffer(piece.samples);
    alSourceQueueBuffers(source, 1, &buffer);
    pieces.push_back({buffer, piece.time, tempo});
}

void StreamVoice::RemovePlayedBuffers() {
    ALint done = 0;
    alGetSourcei(source, AL_BUFFERS_PROCESSED, &done);
    for (; done > 0 && !pieces.empty(); --done) {
        alSourceUnqueueBuffers(source, 1, &pieces.front().buffer);
        SoundDevice::DeleteBuffer(pieces.front().buffer);
        pieces.pop_front();
    }
}

void StreamVoice::Clear() {
    if (!source)
        return;
    Pause();
    alSourceStop(source);
    alSourcei(source, AL_BUFFER, 0); // removes all buffers, even unplayed ones
    for (const Piece& piece : pieces)
        SoundDevice::DeleteBuffer(piece.buffer);
    pieces.clear();
    alSourceRewind(source);
}

void StreamVoice::SyncTo(double time) {
    if (!source)
        return;
    if (pitch <= 0)
        return Pause();
    RemovePlayedBuffers();
    if (pieces.empty())
        return;
    SoundDevice::KeepOutputOn();
    float heard = 0;
    alGetSourcef(source, AL_SEC_OFFSET, &heard);
    const auto& playing = pieces.front();
    lag = time - playing.time - heard * playing.tempo;
    if (lag < 0 && State(source) != AL_PLAYING)
        return; // wait until the next piece is due
    if (std::abs(lag) > maxSyncError * pitch * std::max(playing.tempo, 1.))
        return Clear();
    Play(source);
}

} // namespace engine
