#pragma once

#include <memory>
#include <string>
#include <string_view>

namespace engine {

/// A sound that is kept in memory as a whole, from WAV, Ogg, MP3 and similar formats. It is decoded in the background.
/// To wait for IsReady(), a routine creates an `Until` before the `co_await`. Copies share the sound.
class AudioClip {
public:
    AudioClip() = default;

    static AudioClip FromBytes(std::string name, std::string bytes);
    /// Loads an asset. Clips of the same name share one sound while any of them exists. Throws SceneError if there is
    /// no such asset. Main thread only.
    static AudioClip Load(const std::string& name);
    static AudioClip FromText(std::string_view name) { return name.empty() ? AudioClip() : Load(std::string(name)); }

    explicit operator bool() const { return sound != nullptr; }
    bool operator==(const AudioClip&) const = default;

    const std::string& Name() const;
    bool IsReady() const; ///< decoded, or failed
    const std::string& Error() const; ///< why decoding failed, else empty; waits for the end of decoding
    double Length() const; ///< seconds; 0 after an error; waits for the end of decoding

private:
    friend class Voice;
    struct Sound;
    unsigned Buffer() const; ///< in the sound device; 0 until the clip is ready

    std::shared_ptr<Sound> sound;
};

} // namespace engine
