#pragma once

#include <memory>
#include <string>
#include <string_view>

namespace engine {

/// A sound that is kept entirely in memory. Supports WAV, Ogg, MP3 and similar formats, which are decoded in the
/// background. Copies share the sound. A coroutine can wait until a clip is decoded:
///
///     const Until isReady([clip] { return clip.IsReady(); });
///     co_await isReady;
class AudioClip {
public:
    AudioClip() = default;

    static AudioClip FromBytes(std::string name, std::string bytes);
    /// Loads an asset. Clips of the same name share one sound while any of them exists. Throws SceneError if there is
    /// no such asset. Call this only on the main thread.
    static AudioClip Load(const std::string& name);
    static AudioClip FromText(std::string_view name) { return name.empty() ? AudioClip() : Load(std::string(name)); }

    explicit operator bool() const { return sound != nullptr; }
    bool operator==(const AudioClip&) const = default;

    const std::string& Name() const;
    bool IsReady() const; ///< true once decoding has finished or failed
    const std::string& Error() const; ///< reason if decoding failed, otherwise empty; waits for the end of decoding
    double Length() const; ///< seconds, or 0 if decoding failed; waits for the end of decoding

private:
    friend class Voice;
    struct Sound;
    unsigned Buffer() const; ///< OpenAL buffer with the sound; 0 until the clip is ready

    std::shared_ptr<Sound> sound;
};

} // namespace engine
