#pragma once

#include <memory>
#include <string>
#include <string_view>

namespace engine {

/// A sound to play, whole in memory: WAV, Ogg, MP3 and the like. It is decoded in the background from the moment that
/// it is made; whoever needs to can wait for IsReady with an `Until`, made before the `co_await`. Copies share it.
class AudioClip {
public:
    AudioClip() = default;

    static AudioClip FromBytes(std::string name, std::string bytes);
    /// An asset, shared while someone holds it. Throws SceneError when there is none. For the main thread.
    static AudioClip Load(const std::string& name);
    static AudioClip FromText(std::string_view name) { return name.empty() ? AudioClip() : Load(std::string(name)); }

    explicit operator bool() const { return sound != nullptr; }
    bool operator==(const AudioClip&) const = default;

    const std::string& Name() const;
    bool IsReady() const; ///< decoded, or failed
    const std::string& Error() const; ///< why there is nothing to hear; else empty. Waits until it is ready
    double Length() const; ///< seconds; 0 after an error. Waits until it is ready

private:
    friend class Voice;
    struct Sound;
    unsigned Buffer() const; ///< in the sound device's memory

    std::shared_ptr<Sound> sound;
};

} // namespace engine
