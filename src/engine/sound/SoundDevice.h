#pragma once

#include "engine/core/Callback.h"
#include "engine/sound/MediaInput.h"

#include <alc.h>

#include <atomic>
#include <limits>
#include <mutex>
#include <span>

namespace engine {

/// Mixes all sounds that are playing. Works with or without a loudspeaker, which may be connected, removed or stop
/// responding at any time.
class SoundDevice : public Tracked {
public:
    static SoundDevice& Get();

    /// Plays the mix on the system's loudspeaker, if there is one. Call this at most once. Without this call, the
    /// process is silent.
    static void UseLoudspeaker();
    static constexpr int rate = 44100;
    void Render(std::span<float> leftAndRight); ///< mixes the next samples; thread-safe

    static void SetPaused(bool on); ///< silences all sound, for example while the application is paused
    static void Wake(); ///< call this while a sound is playing; the loudspeaker stops a few seconds after the last call
    static unsigned MakeBuffer(const Samples& samples);
    static void DeleteBuffer(unsigned buffer);

private:
    SoundDevice();
    void Close();
    static void UpdateRunning();
    static void FeedLoudspeaker();
    static inline bool isPaused = false;
    static inline double lastHeard = -std::numeric_limits<double>::infinity(); ///< Clock::Seconds() at the last Wake()
    static inline std::atomic<bool> isRunning = false;

    std::mutex rendering; ///< held while rendering or closing
    ALCdevice* device = nullptr;
    ALCcontext* context = nullptr;
};

} // namespace engine
