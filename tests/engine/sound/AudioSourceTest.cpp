#include "SoundFixture.h"

using namespace engine;

namespace {

class AudioSourceTest : public SoundFixture {
protected:
    AudioSource& source = scene.Add("source").Add<AudioSource>();

    void Give(const AudioClip& clip) {
        clip.Length();
        source.clip = clip;
    }
};

TEST_F(AudioSourceTest, PlayResumesAfterAPauseAndRestartsOtherwise) {
    Give(Tone(1));
    source.Play();
    Listen(0.4);
    EXPECT_NEAR(source.Time(), 0.4, 1e-6);
    source.Pause();
    EXPECT_FALSE(source.IsPlaying());
    EXPECT_NEAR(Listen(0.4).left, 0, 1e-3);
    source.Play();
    EXPECT_NEAR(source.Time(), 0.4, 1e-6) << "Play() continues after a pause";
    EXPECT_GT(Listen(0.2).left, full * 0.9);
    source.Play();
    EXPECT_EQ(source.Time(), 0) << "Play() restarts a clip that is playing";
    source.Stop();
    EXPECT_FALSE(source.IsPlaying());
    EXPECT_NEAR(Listen(0.2).left, 0, 1e-3);

    source.Play();
    Listen(1.2);
    EXPECT_FALSE(source.IsPlaying());
    EXPECT_EQ(source.Time(), source.clip.Length()) << "after the end, the time is the clip's length";
    source.loop = true;
    source.Play();
    EXPECT_GT(Listen(2.5).left, full * 0.9);
    EXPECT_TRUE(source.IsPlaying());
    EXPECT_NEAR(source.Time(), 0.5, 1e-3);

    source.clip = Tone(2);
    EXPECT_FALSE(source.IsPlaying()) << "setting another clip stops playback";
}

TEST_F(AudioSourceTest, VolumePitchAndListenerVolumeChangeTheSound) {
    Give(Tone(3));
    source.volume = 0.8f;
    source.Play();
    auto heard = Listen(0.4);
    EXPECT_NEAR(heard.left, 0.8 * full, 0.01);
    EXPECT_NEAR(heard.right, heard.left, 0.01);
    EXPECT_NEAR(heard.tone, 500, 10);
    source.pitch = 2;
    heard = Listen(0.4);
    EXPECT_NEAR(heard.tone, 1000, 20);
    EXPECT_NEAR(source.Time(), 1.2, 0.05);
    AudioListener::SetFadeVolume(0.5f);
    EXPECT_NEAR(Listen(0.4).left, 0.4 * full, 0.01);
    AudioListener::SetFadeVolume(1);
    AudioListener::SetVolume(0);
    EXPECT_NEAR(Listen(0.4).left, 0, 1e-3);
    EXPECT_TRUE(source.IsPlaying());
}

TEST_F(AudioSourceTest, OneShotsPlayInAdditionToTheClip) {
    auto clip = Tone(0.3);
    clip.Length();
    source.volume = 0.8f;
    source.PlayOneShot(clip, 0.5f);
    EXPECT_FALSE(source.IsPlaying());
    EXPECT_NEAR(Listen(0.2).left, 0.4 * full, 0.01);
    source.PlayOneShot(clip, 0.5f);
    Listen(0.2);
    EXPECT_GT(Listen(0.08).left, 0.4 * full * 0.9) << "the second one-shot goes on after the end of the first";
    EXPECT_NEAR(Listen(0.5).left, 0, 1e-3);
    source.PlayOneShot(clip);
    source.Stop();
    EXPECT_NEAR(Listen(0.2).left, 0, 1e-3);
}

TEST_F(AudioSourceTest, SpatialSoundDependsOnTheListener) {
    auto& camera = scene.Add("camera");
    camera.transform.SetPosition({100, 0, 0});
    camera.Add<AudioListener>();
    Give(Tone(10));
    source.spatial = true;
    source.loop = true;
    source.maxDistance = 20;
    source.Play();

    auto at = [&](float x, float z) {
        source.GetTransform().SetPosition({100 + x, 0, z});
        return Listen(0.3);
    };
    auto right = at(5, 0);
    EXPECT_GT(right.right, right.left * 2);
    auto left = at(-5, 0);
    EXPECT_GT(left.left, left.right * 2);
    camera.transform.SetLocalEuler({0, 90, 0});
    auto ahead = at(0, -5);
    EXPECT_GT(ahead.right, ahead.left * 2) << "after a turn to the right, the sound from behind comes from the right";
    EXPECT_LT(at(0, -15).right, ahead.right * 0.5);
    EXPECT_NEAR(at(0, -25).right, 0, 1e-3) << "beyond the maximum distance";
}

TEST_F(AudioSourceTest, PlaybackStartsOnceTheClipIsDecoded) {
    source.clip = Tone(20);
    source.playOnEnabled = true;
    source.SetEnabled(false);
    source.SetEnabled(true);
    EXPECT_TRUE(source.IsPlaying());
    source.clip.Length();
    Listen(0.1);
    EXPECT_GT(source.Time(), 0);
    source.GetObject().SetActive(false);
    EXPECT_FALSE(source.IsPlaying());
    source.Play();
    EXPECT_FALSE(source.IsPlaying()) << "an inactive object can't play";
}

TEST_F(AudioSourceTest, SoundStopsAndResumesWithoutAClick) {
    Give(Tone(3));
    for (const bool pauses : {false, true}) {
        source.Play();
        const double usual = Listen(0.2).step;
        std::vector<float> sound(2 * 20); // ends near the peak of a wave
        while (std::abs(sound[38]) < full)
            SoundDevice::Get().Render(sound);
        const float last = sound[38];
        pauses ? source.Pause() : source.Stop();
        SoundDevice::Get().Render(sound);
        EXPECT_NEAR(sound[0], last, usual);
        EXPECT_NEAR(Listen(0.1).left, 0, 1e-3);
        if (!pauses)
            continue;
        source.Play();
        std::vector<float> wave(2 * 88); // the duration of one wave
        SoundDevice::Get().Render(wave);
        EXPECT_NEAR(wave[0], 0, usual);
        EXPECT_NEAR(wave[2 * 87], last, usual) << "must resume at the same position";
    }
}

TEST_F(AudioSourceTest, SoundFadesInAfterAPause) {
    const auto pauseAndResume = [] {
        SoundDevice::SetPaused(true);
        SoundDevice::SetPaused(false);
    };
    Give(Tone(20));
    source.Play();
    EXPECT_GT(Listen(0.2).left, full * 0.9);
    for (int i = 0; i < 2; ++i) { // the second pause interrupts the fade
        pauseAndResume();
        EXPECT_LT(Listen(0.2).left, full * 0.2);
    }
    EXPECT_GT(Listen(4).left, full * 0.9);
    source.Stop();
    Listen(4);
    pauseAndResume();
    source.Play();
    EXPECT_GT(Listen(0.2).left, full * 0.9) << "only sound that was interrupted may fade in";
}

TEST_F(AudioSourceTest, StreamDiscardsQueuedSoundAfterSeeking) {
    StreamVoice voice;
    voice.Apply({});
    voice.Queue({.data = std::vector<int16_t>(SoundDevice::rate, 10'000)}, 0);
    voice.SyncTo(0);
    EXPECT_GT(Listen(0.1).left, 0.1);
    voice.SyncTo(5);
    EXPECT_NEAR(Listen(0.1).left, 0, 1e-3);
}

} // namespace
