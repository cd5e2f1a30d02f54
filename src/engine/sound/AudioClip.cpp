#include "engine/sound/AudioClip.h"

#include "engine/assets/AssetFiles.h"
#include "engine/core/Log.h"
#include "engine/core/Worker.h"
#include "engine/scene/SceneError.h"
#include "engine/sound/MediaInput.h"
#include "engine/sound/SoundDevice.h"

#include <atomic>
#include <map>

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
}

namespace engine {

struct AudioClip::Sound {
    std::string name;
    std::atomic<bool> ready = false;
    std::string error;
    Samples samples; ///< decoded sound; empty once it is copied to the sound device
    double length = 0;
    unsigned buffer = 0;

    ~Sound() { SoundDevice::DeleteBuffer(buffer); }
};

static Samples Decode(const std::string& name, std::string bytes) {
    MediaInput input(name, std::make_shared<const std::string>(std::move(bytes)));
    auto streams = input.Streams(AVMEDIA_TYPE_AUDIO);
    if (streams.empty())
        throw MediaError(name + ": the file contains no sound");
    MediaDecoder decoder(name, *streams[0]);
    SampleConverter converter(decoder);
    Samples samples = converter.MakeEmptySamples();

    auto packet = NewPacket();
    auto frame = NewFrame();
    bool more = true;
    while (more) {
        more = input.Read(*packet);
        if (more && packet->stream_index != streams[0]->index)
            continue;
        decoder.Send(more ? packet.get() : nullptr);
        while (decoder.Receive(*frame))
            converter.Append(*frame, samples);
    }
    samples.data.shrink_to_fit();
    if (samples.Seconds() == 0)
        throw MediaError(name + ": the sound is damaged");
    return samples;
}

AudioClip AudioClip::FromBytes(std::string name, std::string bytes) {
    AudioClip clip;
    clip.sound = std::make_shared<Sound>();
    clip.sound->name = std::move(name);
    RunInBackground([sound = clip.sound, bytes = std::move(bytes)]() mutable {
        try {
            sound->samples = Decode(sound->name, std::move(bytes));
            sound->length = sound->samples.Seconds();
        } catch (const std::exception& error) {
            sound->error = error.what();
            Log::Fault("Sound not loaded: " + sound->error);
        }
        sound->ready = true;
        sound->ready.notify_all();
    });
    return clip;
}

AudioClip AudioClip::Load(const std::string& name) {
    static std::map<std::string, std::weak_ptr<Sound>> loaded;
    AudioClip clip;
    clip.sound = loaded[name].lock();
    if (clip)
        return clip;
    auto bytes = ReadAsset(name);
    if (!bytes)
        throw SceneError("there is no sound \"" + name + "\"");
    clip = FromBytes(name, std::move(*bytes));
    loaded[name] = clip.sound;
    return clip;
}

const std::string& AudioClip::Name() const {
    static const std::string none;
    return sound ? sound->name : none;
}

bool AudioClip::IsReady() const {
    return !sound || sound->ready;
}

const std::string& AudioClip::Error() const {
    static const std::string none;
    if (!sound)
        return none;
    sound->ready.wait(false);
    return sound->error;
}

double AudioClip::Length() const {
    if (!sound)
        return 0;
    sound->ready.wait(false);
    return sound->length;
}

unsigned AudioClip::Buffer() const {
    if (!sound || !sound->ready)
        return 0;
    if (const Samples samples = std::exchange(sound->samples, {}); !samples.data.empty())
        sound->buffer = SoundDevice::MakeBuffer(samples);
    return sound->buffer;
}

} // namespace engine
