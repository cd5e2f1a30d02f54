#pragma once

#include "engine/core/Callback.h"
#include "engine/sound/MediaInput.h"

#include <span>

struct ALCcontext_struct;
struct ALCdevice_struct;

namespace engine {

/// The loudspeaker. Opened when the first sound plays; without one everything goes on in silence.
class SoundDevice : public Tracked {
public:
    static SoundDevice& Get();

    /// From the first sound on, what would be heard is handed out by Render instead. Call it before anything plays.
    static void PlayIntoMemory() { intoMemory = true; }
    static constexpr int memoryRate = 44100;
    void Render(std::span<float> leftAndRight);

    bool IsOpen() const { return context != nullptr; }
    static bool IsInUse() { return opened != nullptr; } ///< doesn't open it
    static void SetPaused(bool on); ///< nothing sounds, as while nobody sees the application
    static void Wake(); ///< something sounds; after a while of silence the device rests
    static unsigned MakeBuffer(const Samples& samples);

private:
    SoundDevice();
    void Close();
    static void UpdateRunning();
    static inline bool intoMemory = false;
    static inline SoundDevice* opened = nullptr;
    static inline bool isPaused = false;
    static inline bool isRunning = true;
    static inline double lastHeard = 0; ///< on the clock, in seconds

    ALCdevice_struct* device = nullptr;
    ALCcontext_struct* context = nullptr;
};

} // namespace engine
