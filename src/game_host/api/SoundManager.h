#pragma once

#include "engine/sound/AudioSource.h"
#include "game_host/settings/SoundData.h"

#include <map>
#include <string>

namespace game_host {

/// The audio sources in a game's scene, by id, and the sounds that the settings assign to them.
class SoundManager {
public:
    /// Registers an audio source, and mutes it until PreparePlay() assigns a sound. Ignores further sources with the
    /// same id.
    void RegisterAudioSource(const std::string& id, engine::AudioSource& source);
    void PreparePlay(const SoundData& sound, bool andPlay);
    void Deinit() { library.clear(); }

private:
    std::map<std::string, engine::Ref<engine::AudioSource>> library;
    std::map<std::string, engine::AudioClip> loadedAudio;
};

} // namespace game_host
