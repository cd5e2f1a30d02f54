#pragma once

#include "engine/sound/AudioSource.h"
#include "records/LocalizationLanguage.h"

namespace games::relax {

/// A sound that exists in two languages.
class LocalizedAudio : public engine::Component {
public:
    engine::Ref<engine::AudioSource> audioSource;
    engine::AudioClip audioClipRU;
    engine::AudioClip audioClipEN; ///< for all languages except Russian

    /// Selects the clip for the language. If there is no such clip, the audio source keeps its current one.
    void SetLocalizationIfExist(records::LocalizationLanguage language) {
        const auto& clip = language == records::LocalizationLanguage::RU ? audioClipRU : audioClipEN;
        if (clip)
            audioSource->clip = clip;
    }

private:
    BOOST_DESCRIBE_CLASS(LocalizedAudio, (Component), (audioSource, audioClipRU, audioClipEN), (), ())
};

/// The sounds that accompany a film.
class AmbiantSounds : public engine::Component {
public:
    engine::Ref<LocalizedAudio> ambiantAudioOne, ambiantAudioTwo;

    void SetLocalizationIfExist(records::LocalizationLanguage language) {
        ambiantAudioOne->SetLocalizationIfExist(language);
        ambiantAudioTwo->SetLocalizationIfExist(language);
    }

private:
    BOOST_DESCRIBE_CLASS(AmbiantSounds, (Component), (ambiantAudioOne, ambiantAudioTwo), (), ())
};

} // namespace games::relax
