#include "engine/sound/SoundDevice.h"

#include "engine/core/Clock.h"
#include "engine/core/Files.h"
#include "engine/scene/World.h"

#include <al.h>
#include <alc.h>
#include <alext.h>
#include <alsa/asoundlib.h>
#include <SDL2/SDL_audio.h>
#include <SDL2/SDL_thread.h>
#include <thread>

namespace engine {

SoundDevice& SoundDevice::Get() {
    static auto* sound = new SoundDevice;
    return *sound;
}

template <class Function>
static Function GetExtensionFunction(const char* name) {
    return reinterpret_cast<Function>(alcGetProcAddress(nullptr, name));
}

SoundDevice::SoundDevice() {
    const ALCint format[] = {
        ALC_FORMAT_CHANNELS_SOFT, ALC_STEREO_SOFT, ALC_FORMAT_TYPE_SOFT, ALC_FLOAT_SOFT, ALC_FREQUENCY, rate, 0};
    device = GetExtensionFunction<LPALCLOOPBACKOPENDEVICESOFT>("alcLoopbackOpenDeviceSOFT")(nullptr);
    context = alcCreateContext(device, format);
    alcMakeContextCurrent(context);
    alEnable(AL_SOURCE_DISTANCE_MODEL);
    World::Get().onAnimate.Add({this, [](SoundDevice*, float) { UpdateOutputState(); }});
    std::atexit([] { Get().Close(); });
}

void SoundDevice::Close() {
    const std::lock_guard lock(rendering);
    alcMakeContextCurrent(nullptr);
    alcDestroyContext(context);
    alcCloseDevice(std::exchange(device, nullptr));
}

void SoundDevice::Render(std::span<float> leftAndRight) {
    const std::lock_guard lock(rendering);
    if (!device) // the process is ending
        return;
    const auto render = GetExtensionFunction<LPALCRENDERSAMPLESSOFT>("alcRenderSamplesSOFT");
    render(device, leftAndRight.data(), ALCsizei(leftAndRight.size() / 2));

    constexpr float fadeSeconds = 1.5f;
    if (isFadeInPending.exchange(false)) {
        fadeInVolume = 0;
        lastSamples = {};
    }
    for (size_t i = 0; i < leftAndRight.size() && fadeInVolume < 1; ++i) {
        leftAndRight[i] *= fadeInVolume;
        fadeInVolume += 1 / (fadeSeconds * rate * 2);
    }
    SmoothJump(leftAndRight);
}

/// If a sound has ended abruptly, adds an offset to the new samples, so that they continue the previous ones. The
/// offset disappears within a few milliseconds.
void SoundDevice::SmoothJump(std::span<float> leftAndRight) {
    if (leftAndRight.size() < lastSamples.size())
        return;
    const size_t fadeLength = std::min(leftAndRight.size(), size_t(rate / 50)); // at most 10 ms of both channels
    if (hasAbruptEnd.exchange(false))
        for (size_t channel : {0, 1}) {
            const float expected = 2 * lastSamples[channel + 2] - lastSamples[channel];
            const float offset = expected - leftAndRight[channel];
            for (size_t i = channel; i < fadeLength; i += 2)
                leftAndRight[i] += offset * (1 - float(i) / float(fadeLength));
        }
    std::ranges::copy(leftAndRight.last(lastSamples.size()), lastSamples.begin());
}

static void IgnoreAlsaError(const char*, int, const char*, int, const char*, ...) {}

/// Starts the thread that sends sound to the audio device. Never waits for this thread to end, because a sound server
/// that doesn't respond can block it for half a minute or forever.
void SoundDevice::StartAudioOutputThread(double timeout) {
    // Without an audio device, the thread tries to open one every second. Each time, ALSA and PipeWire would print
    // errors.
    snd_lib_error_set_handler(IgnoreAlsaError);
    if (!GetEnvironment("PIPEWIRE_DEBUG"))
        SetEnvironment("PIPEWIRE_DEBUG", "0");
    std::thread(RunAudioOutputThread, timeout).detach();
}

void SoundDevice::RunAudioOutputThread(double timeout) {
    constexpr double checkInterval = 0.1; // seconds
    // If PipeWire ends, SDL on Debian 14 still reports that the device is playing, although it requests no more sound.
    // So the device is opened again after this number of checks without a request.
    static const int maxChecks = int(timeout / checkInterval);
    static std::atomic<int> checksLeft;
    SDL_AudioSpec format{};
    format.freq = rate;
    format.format = AUDIO_F32SYS;
    format.channels = 2;
    format.callback = [](void*, uint8_t* bytes, int size) {
        const std::span sound(reinterpret_cast<float*>(bytes), size_t(size) / sizeof(float));
        std::ranges::fill(sound, 0.f);
        checksLeft = maxChecks;
        if (isOutputOn)
            Get().Render(sound);
    };
    const auto wait = [](double seconds) { std::this_thread::sleep_for(std::chrono::duration<double>(seconds)); };
    while (true) {
        isOutputOn.wait(false);
        SDL_AudioInit(nullptr);
        // A 46 ms buffer is enough on a busy machine if the thread has high priority. Otherwise, 70 ms prevents most
        // gaps.
        format.samples = SDL_SetThreadPriority(SDL_THREAD_PRIORITY_HIGH) == 0 ? 2048 : 3072;
        const auto output = SDL_OpenAudioDevice(nullptr, false, &format, nullptr, 0);
        SDL_PauseAudioDevice(output, false);
        const auto plays = [=] { return SDL_GetAudioDeviceStatus(output) == SDL_AUDIO_PLAYING; };
        checksLeft = maxChecks;
        while (isOutputOn && plays() && --checksLeft > 0)
            wait(checkInterval);
        const bool isThereStill = plays();
        SDL_AudioQuit();
        if (!isThereStill)
            wait(1);
    }
}

void SoundDevice::SetPaused(bool on) {
    if (on)
        isFadeInPending = isOutputOn.load();
    isPaused = on;
    if (isFadeInPending)
        KeepOutputOn(); // so that the fade also ends if the sound has ended. Otherwise, the next sound would fade in
    UpdateOutputState();
}

void SoundDevice::KeepOutputOn() {
    lastSoundTime = Clock::Get().Seconds();
    UpdateOutputState();
}

/// Turns the audio output on or off. It is off while the sound is paused, and after a few seconds of silence, to save
/// CPU time.
void SoundDevice::UpdateOutputState() {
    constexpr double maxSilence = 3; // seconds; longer than any echo
    isOutputOn = !isPaused && Clock::Get().Seconds() - lastSoundTime <= maxSilence;
    isOutputOn.notify_one();
}

unsigned SoundDevice::MakeBuffer(const Samples& samples) {
    ALuint buffer = 0;
    alGenBuffers(1, &buffer);
    alBufferData(buffer, samples.channels == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16, samples.data.data(),
                 ALsizei(samples.data.size() * sizeof(int16_t)), samples.rate);
    return buffer;
}

void SoundDevice::DeleteBuffer(unsigned buffer) {
    // Don't call OpenAL for a sound that has no buffer yet. A background thread may still be loading the sound when the
    // process ends, and then destroys it after OpenAL was shut down.
    if (buffer)
        alDeleteBuffers(1, &buffer);
}

} // namespace engine
