#pragma once

#include "engine/sound/AudioSource.h"
#include "game_host/api/SoundManager.h"
#include "game_host/core/GameEntryPointBase.h"

namespace game_host {

/// Switches the sound of a game's scene, and plays its music.
class GameAudioControl : public engine::Component {
public:
    engine::Ref<engine::AudioSource> source; ///< the music; a scene may have none

    void AttachGameEntry(GameEntryPointBase* entry) { gameEntry = entry; }
    /// The scene's own music, or the one from the settings.
    void InitGameAudio(bool useDefaultMusic, bool soundsInCalibrationEnabled, const SoundData& backgroundSound);
    void SetSoundEnable(bool enable);

private:
    engine::Ref<GameEntryPointBase> gameEntry; ///< without one, the volume is somebody else's

    BOOST_DESCRIBE_CLASS(GameAudioControl, (Component), (source), (), ())
};

} // namespace game_host
