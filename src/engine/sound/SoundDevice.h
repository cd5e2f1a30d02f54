#pragma once

#include "engine/core/Callback.h"
#include "engine/sound/MediaInput.h"

#include <alc.h>

#include <array>
#include <atomic>
#include <limits>
#include <mutex>
#include <span>

namespace engine {

/// Mixes all playing sounds. Also works without an audio device, which can be connected or removed at any time and may
/// stop responding.
class SoundDevice : public LifetimeTracked {
public:
    static SoundDevice& Get();

    /// Plays the mix on the system's audio device, if there is one. Call this at most once. Without this call, the
    /// process is silent. Opens the device again if it requests no sound for `timeout` seconds. A Bluetooth device may
    /// need several seconds before its first request.
    static void StartAudioOutputThread(double timeout = 10);
    static constexpr int rate = 44100;
    void Render(std::span<float> leftAndRight); ///< mixes the next samples; thread-safe

    /// Silences all sound, for example while the application is paused. Afterwards, the sound fades in.
    static void SetPaused(bool on);
    /// Turns on the audio output for a few seconds. Call this every frame while a sound is playing.
    static void KeepOutputOn();
    /// Call this after pausing a source. Its last sample would otherwise leave a jump in the mix, which clicks.
    static void SmoothAbruptEnd() { hasAbruptEnd = true; }
    static unsigned MakeBuffer(const Samples& samples);
    static void DeleteBuffer(unsigned buffer);

private:
    SoundDevice();
    void Close();
    void SmoothJump(std::span<float> leftAndRight);
    static void UpdateOutputState();
    static void RunAudioOutputThread(double timeout);
    static inline bool isPaused = false;
    /// Time of the last KeepOutputOn(), in seconds.
    static inline double lastSoundTime = -std::numeric_limits<double>::infinity();
    static inline std::atomic<bool> isOutputOn = false;
    /// Set by a pause that interrupts sound, cleared by Render().
    static inline std::atomic<bool> isFadeInPending = false;
    static inline std::atomic<bool> hasAbruptEnd = false; ///< set by SmoothAbruptEnd(), cleared by Render()

    std::mutex rendering; ///< locked while samples are rendered, and while the device is being closed
    ALCdevice* device = nullptr;
    ALCcontext* context = nullptr;
    float fadeInVolume = 1; ///< rises from 0 to 1 after a pause
    std::array<float, 4> lastSamples{}; ///< the last two samples of the left and the right channel, interleaved
};

} // namespace engine
