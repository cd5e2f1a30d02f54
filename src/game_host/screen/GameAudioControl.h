#pragma once

#include "engine/sound/AudioSource.h"
#include "game_host/api/SoundManager.h"
#include "game_host/core/GameEntryPointBase.h"

namespace game_host {

/// Switches the sound of a game's scene on and off, and plays its music.
class GameAudioControl : public engine::Component {
public:
    engine::Ref<engine::AudioSource> source; ///< plays the music; may be null

    void AttachGameEntry(GameEntryPointBase* entry) { gameEntry = entry; }
    /// Plays the scene's own music if `useDefaultMusic` is set, otherwise `backgroundSound` from the settings.
    void InitGameAudio(bool useDefaultMusic, bool soundsInCalibrationEnabled, const SoundData& backgroundSound);
    void SetSoundEnable(bool enable);

private:
    /// Entry point of the running game. If null, SetSoundEnable() affects the music, but no other sounds.
    engine::Ref<GameEntryPointBase> gameEntry;

    BOOST_DESCRIBE_CLASS(GameAudioControl, (Component), (source), (), ())
};

} // namespace game_host
