#include "engine/sound/SoundDevice.h"

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/scene/World.h"

#include <al.h>
#include <alc.h>
#include <alext.h>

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
    const ALCint format[] = {
        ALC_FORMAT_CHANNELS_SOFT, ALC_STEREO_SOFT, ALC_FORMAT_TYPE_SOFT, ALC_FLOAT_SOFT, ALC_FREQUENCY, memoryRate, 0};
    if (intoMemory)
        device = Extension<LPALCLOOPBACKOPENDEVICESOFT>("alcLoopbackOpenDeviceSOFT")(nullptr);
    else
        device = alcOpenDevice(nullptr);
    if (device)
        context = alcCreateContext(device, intoMemory ? format : nullptr);
    if (!context || !alcMakeContextCurrent(context)) {
        context = nullptr;
        Log::Info("There is no sound device: all sounds are silent");
        return;
    }
    opened = this;
    World::Get().onAnimate.Add({this, [](SoundDevice*, float) { UpdateRunning(); }});
    alEnable(AL_SOURCE_DISTANCE_MODEL);
    std::atexit([] { Get().Close(); });
}

void SoundDevice::Close() {
    opened = nullptr;
    alcMakeContextCurrent(nullptr);
    alcDestroyContext(std::exchange(context, nullptr));
    alcCloseDevice(device);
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

unsigned SoundDevice::MakeBuffer(const Samples& samples) {
    ALuint buffer = 0;
    alGenBuffers(1, &buffer);
    alBufferData(buffer, samples.channels == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16, samples.data.data(),
                 ALsizei(samples.data.size() * sizeof(int16_t)), samples.rate);
    return buffer;
}

} // namespace engine
