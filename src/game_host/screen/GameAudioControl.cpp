#include "game_host/screen/GameAudioControl.h"

#include "engine/sound/AudioListener.h"

namespace game_host {

void GameAudioControl::InitGameAudio(bool useDefaultMusic, bool soundsInCalibrationEnabled,
                                     const SoundData& backgroundSound) {
    if (!useDefaultMusic && source && gameEntry) {
        auto& sounds = gameEntry->Game()->Managers().Sounds();
        sounds.RegisterAudioSource(backgroundSound.Id, *source);
        sounds.PreparePlay(backgroundSound, soundsInCalibrationEnabled);
    }
    SetSoundEnable(soundsInCalibrationEnabled);
}

void GameAudioControl::SetSoundEnable(bool enable, float volume) {
    if (gameEntry)
        engine::AudioListener::SetVolume(enable ? volume : 0);
    if (!source || enable == source->IsPlaying())
        return;
    if (enable)
        source->Play();
    else
        source->Pause();
}

} // namespace game_host
