#pragma once

#include "engine/core/Callback.h"
#include "engine/sound/MediaInput.h"

#include <span>

struct ALCcontext_struct;
struct ALCdevice_struct;

namespace engine {

class SoundObject;

/// The loudspeaker. Opened when the first sound plays; without one everything goes on in silence. When the system's
/// sound has broken down, it is opened anew as soon as that is back.
class SoundDevice : public Tracked {
public:
    static SoundDevice& Get();

    /// From the first sound on, what would be heard is handed out by Render instead. Call it before anything plays.
    static void PlayIntoMemory() { intoMemory = true; }
    static constexpr int memoryRate = 44100;
    void Render(std::span<float> leftAndRight);

    bool IsOpen() const { return context != nullptr; }
    bool Open(); ///< also in place of the former one, whose memory is lost
    static int Openings() { return openings; }
    static bool IsInUse() { return opened != nullptr; } ///< doesn't open it
    static void SetPaused(bool on); ///< nothing sounds, as while nobody sees the application
    static void Wake(); ///< something sounds; after a while of silence the device rests
    static SoundObject MakeBuffer(const Samples& samples);
    static void DeleteBuffer(const SoundObject& buffer);

private:
    SoundDevice();
    void Close();
    void LookAgain();
    static void UpdateRunning();
    static inline bool intoMemory = false;
    static inline SoundDevice* opened = nullptr;
    static inline bool isPaused = false;
    static inline bool isRunning = true;
    static inline double lastHeard = 0; ///< on the clock, in seconds
    static inline int openings = 0;

    double nextLook = 0; ///< whether it still works; on the clock, in seconds
    double betweenLooks = 1;
    ALCdevice_struct* device = nullptr;
    ALCcontext_struct* context = nullptr;
};

/// Something in the sound device's memory, by its number there. It reads as none when another device was opened since.
class SoundObject {
public:
    SoundObject() = default;
    explicit SoundObject(unsigned number) : number(number), opening(SoundDevice::Openings()) {}
    operator unsigned() const { return IsLost() ? 0 : number; }
    bool IsLost() const { return number != 0 && opening != SoundDevice::Openings(); }

private:
    unsigned number = 0;
    int opening = 0; ///< of the device that has it
};

} // namespace engine
