#include "engine/sound/SoundDevice.h"

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/scene/World.h"

#include <al.h>
#include <alc.h>
#include <alext.h>
#include <algorithm>

namespace engine {

SoundDevice& SoundDevice::Get() {
    static auto* sound = new SoundDevice;
    return *sound;
}

template <class Function>
static Function Extension(const char* name) {
    return reinterpret_cast<Function>(alcGetProcAddress(nullptr, name));
}

SoundDevice::SoundDevice() {
    if (!Open()) {
        Log::Info("There is no sound device: all sounds are silent");
        return;
    }
    World::Get().onAnimate.Add({this, [](SoundDevice* self, float) {
                                    self->LookAgain();
                                    UpdateRunning();
                                }});
    std::atexit([] { Get().Close(); });
}

bool SoundDevice::Open() {
    const ALCint format[] = {
        ALC_FORMAT_CHANNELS_SOFT, ALC_STEREO_SOFT, ALC_FORMAT_TYPE_SOFT, ALC_FLOAT_SOFT, ALC_FREQUENCY, memoryRate, 0};
    auto* newDevice = intoMemory ? Extension<LPALCLOOPBACKOPENDEVICESOFT>("alcLoopbackOpenDeviceSOFT")(nullptr)
                                 : alcOpenDevice(nullptr);
    auto* newContext = newDevice ? alcCreateContext(newDevice, intoMemory ? format : nullptr) : nullptr;
    if (!newContext) {
        if (newDevice)
            alcCloseDevice(newDevice);
        return false;
    }
    if (context)
        Close();
    device = newDevice;
    context = newContext;
    alcMakeContextCurrent(context);
    alEnable(AL_SOURCE_DISTANCE_MODEL);
    opened = this;
    isRunning = true;
    ++openings;
    return true;
}

void SoundDevice::Close() {
    opened = nullptr;
    alcMakeContextCurrent(nullptr);
    alcDestroyContext(std::exchange(context, nullptr));
    alcCloseDevice(device);
}

/// The system's sound may have broken down. Each try to open it anew may hold up a frame, so they become rare.
void SoundDevice::LookAgain() {
    constexpr double longest = 60;
    const double now = Clock::Get().Seconds();
    if (now < nextLook)
        return;
    ALCint isConnected = ALC_TRUE;
    alcGetIntegerv(device, ALC_CONNECTED, 1, &isConnected);
    betweenLooks = isConnected || Open() ? 1 : std::min(betweenLooks * 2, longest);
    nextLook = now + betweenLooks;
}

void SoundDevice::SetPaused(bool on) {
    isPaused = on;
    UpdateRunning();
}

void SoundDevice::Wake() {
    lastHeard = Clock::Get().Seconds();
    UpdateRunning();
}

/// Rests in silence, too: mixing that costs as much as mixing sound.
void SoundDevice::UpdateRunning() {
    constexpr double untilRest = 3; // longer than an echo lasts
    const bool runs = !isPaused && Clock::Get().Seconds() - lastHeard <= untilRest;
    if (!opened || intoMemory || std::exchange(isRunning, runs) == runs)
        return;
    Extension<LPALCDEVICEPAUSESOFT>(runs ? "alcDeviceResumeSOFT" : "alcDevicePauseSOFT")(opened->device);
}

void SoundDevice::Render(std::span<float> leftAndRight) {
    static auto render = Extension<LPALCRENDERSAMPLESSOFT>("alcRenderSamplesSOFT");
    if (context && intoMemory)
        render(device, leftAndRight.data(), ALCsizei(leftAndRight.size() / 2));
}

SoundObject SoundDevice::MakeBuffer(const Samples& samples) {
    ALuint buffer = 0;
    alGenBuffers(1, &buffer);
    alBufferData(buffer, samples.channels == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16, samples.data.data(),
                 ALsizei(samples.data.size() * sizeof(int16_t)), samples.rate);
    return SoundObject(buffer);
}

void SoundDevice::DeleteBuffer(const SoundObject& buffer) {
    if (const ALuint number = buffer)
        alDeleteBuffers(1, &number);
}

} // namespace engine
