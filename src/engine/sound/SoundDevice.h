#pragma once

#include "engine/core/Callback.h"
#include "engine/sound/MediaInput.h"

#include <alc.h>

#include <atomic>
#include <limits>
#include <mutex>
#include <span>

namespace engine {

/// Mixes what sounds. Whoever plays needn't know whether there is a loudspeaker: it may come, go and hang.
class SoundDevice : public Tracked {
public:
    static SoundDevice& Get();

    /// The system's loudspeaker takes what is mixed, whenever there is one. For a process that is heard, once.
    static void UseLoudspeaker();
    static constexpr int rate = 44100;
    void Render(std::span<float> leftAndRight); ///< what is heard next; on any thread

    static void SetPaused(bool on); ///< nothing sounds, as while nobody sees the application
    static void Wake(); ///< something sounds; after a while of silence the loudspeaker rests
    static unsigned MakeBuffer(const Samples& samples);
    static void DeleteBuffer(unsigned buffer);

private:
    SoundDevice();
    void Close();
    static void UpdateRunning();
    static void FeedLoudspeaker();
    static inline bool isPaused = false;
    static inline double lastHeard = -std::numeric_limits<double>::infinity(); ///< on the clock, in seconds
    static inline std::atomic<bool> isRunning = false;

    std::mutex rendering; ///< or closing
    ALCdevice* device = nullptr;
    ALCcontext* context = nullptr;
};

} // namespace engine
