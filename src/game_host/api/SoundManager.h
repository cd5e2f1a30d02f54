#pragma once

#include "engine/sound/AudioSource.h"
#include "records/ParsedData.h"

#include <map>
#include <string>

namespace game_host {

/// A sound of the application's, by the name of its file in `sounds/`.
struct SoundData : records::ParsedData {
    std::string Id;
    std::string FileName; ///< without extension; a path isn't taken
    std::string Format; ///< the extension
    float Volume = 0;

    BOOST_DESCRIBE_CLASS(SoundData, (ParsedData), (Id, FileName, Format, Volume), (), ())
};

/// Sources of a game's scene by id, and the sounds that its settings give them.
class SoundManager {
public:
    /// Silent until it is given a sound. The first source of an id stays.
    void RegisterAudioSource(const std::string& id, engine::AudioSource& source);
    void PreparePlay(const SoundData& sound, bool andPlay);
    void Deinit() { library.clear(); }

private:
    std::map<std::string, engine::Ref<engine::AudioSource>> library;
    std::map<std::string, engine::AudioClip> loadedAudio;
};

} // namespace game_host
