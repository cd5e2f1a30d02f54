#include "game_host/api/SoundManager.h"

#include "engine/core/Log.h"

namespace game_host {

void SoundManager::RegisterAudioSource(const std::string& id, engine::AudioSource& source) {
    if (library.try_emplace(id, &source).second)
        source.volume = 0;
}

void SoundManager::PreparePlay(const SoundData& sound, bool andPlay) {
    auto found = library.find(sound.Id);
    if (found == library.end() || !found->second)
        return;
    auto& clip = loadedAudio[sound.Id];
    const std::string file = sound.FileName + "." + sound.Format;
    if (!clip && file.find('/') == std::string::npos) // downloaded settings must not load files from other folders
        engine::RunGuarded("[SoundManager]", [&] { clip = engine::AudioClip::Load("sounds/" + file); });
    if (!clip)
        return;
    auto& source = *found->second;
    source.clip = clip;
    source.volume = sound.Volume;
    if (andPlay)
        source.Play();
}

} // namespace game_host
