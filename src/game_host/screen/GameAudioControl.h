#pragma once

#include "engine/sound/AudioSource.h"
#include "game_host/api/SoundManager.h"
#include "game_host/core/GameEntryPointBase.h"

namespace game_host {

/// Switches all sounds of a game on and off.
class GameAudioControl : public engine::Component {
public:
    /// Optional audio source for music, which is paused while the sounds are off. No scene sets it: the games' music
    /// comes from other audio sources, which start by themselves.
    engine::Ref<engine::AudioSource> source;

    void AttachGameEntry(GameEntryPointBase* entry) { gameEntry = entry; }
    /// Switches the sounds on if `soundsInCalibrationEnabled` is true, otherwise off. If `useDefaultMusic` is false,
    /// also assigns `backgroundSound` to `source`.
    void InitGameAudio(bool useDefaultMusic, bool soundsInCalibrationEnabled, const SoundData& backgroundSound);
    void SetSoundEnable(bool enable, float volume = 1); ///< `volume` is that of all sounds, from 0 to 1

private:
    /// Entry point of the running game. If null, SetSoundEnable() affects only `source`.
    engine::Ref<GameEntryPointBase> gameEntry;

    BOOST_DESCRIBE_CLASS(GameAudioControl, (Component), (source), (), ())
};

} // namespace game_host
