#pragma once

#include "engine/sound/AudioSource.h"
#include "game_host/settings/SoundData.h"

#include <map>
#include <string>

namespace game_host {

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
