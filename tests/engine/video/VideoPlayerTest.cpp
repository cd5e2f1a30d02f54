#include "engine/video/VideoPlayer.h"
#include "engine/assets/AssetFiles.h"
#include "engine/core/Eventually.h"
#include "engine/core/Log.h"
#include "engine/sound/SoundFixture.h"

#include <gmock/gmock.h>

using namespace engine;

namespace {

struct Videos : AssetSource {
    std::map<std::string, std::string, std::less<>> files;
    std::optional<std::string> Read(std::string_view name) const override {
        auto found = files.find(name);
        return found == files.end() ? std::nullopt : std::optional(found->second);
    }
};

class VideoPlayerTest : public SoundFixture {
protected:
    void SetUp() override {
        SoundFixture::SetUp();
        MountAssets(videos);
        videos->files["short"] = TestMedia{"mp4", 1, {}, "", 64, 48}.Make();
    }
    void TearDown() override {
        SoundFixture::TearDown();
        UnmountAssets(videos);
    }

    static void Frame(double seconds) {
        Clock::Get().Advance(seconds);
        Clock::Get().BeginFrame();
        World::Get().RunFrame();
    }
    /// Runs frames with the clock stopped, until `condition` returns true. This gives the decoder time to work. Returns
    /// false after a timeout.
    template <class Condition>
    static bool Settles(Condition condition) {
        return Eventually([&] {
            Frame(0);
            return condition();
        });
    }

    /// Makes a video with a tone of 400 Hz. Its sound is uncompressed, because an AAC encoder changes the loudness.
    static std::string VideoWithTone() { return TestMedia{"matroska", 20, {400}, "pcm_s16le", 64, 48}.Make(); }

    /// Waits until the decoder is ahead of the player, then measures the sound.
    Heard ListenAhead(double seconds) {
        EXPECT_TRUE(Eventually([&] { return player.IsBufferFull(); }));
        return Listen(seconds);
    }

    /// Reads the number of the displayed video frame from its brightness.
    int Shown() {
        auto texture = player.GetTexture();
        int top = texture->Pixels()[(size_t(texture->Width()) * (texture->Height() - 4) + 20) * 4];
        return int(std::lround((top / 1.164 + 16 - 40) / 8));
    }

    std::shared_ptr<Videos> videos = std::make_shared<Videos>();
    VideoPlayer& player = scene.Add("player").Add<VideoPlayer>();
};

TEST_F(VideoPlayerTest, ShowsTheFrameOfItsTimeAndStopsAtTheEnd) {
    player.source = "short";
    EXPECT_NEAR(player.Length(), 1, 1e-3);
    EXPECT_EQ(player.GetTexture()->Size(), glm::vec2(64, 48));
    player.Prepare();
    ASSERT_TRUE(Settles([&] { return player.IsPrepared(); }));
    EXPECT_FALSE(player.IsPlaying());

    player.Play();
    ASSERT_TRUE(Settles([&] { return Shown() == 0; }));
    EXPECT_LT(player.GetTexture()->Pixels()[0], 10) << "the lower half is black";
    Frame(0.41);
    EXPECT_NEAR(player.Time(), 0.41, 1e-6);
    EXPECT_TRUE(Settles([&] { return Shown() == 10; })) << Shown();
    player.Pause();
    Frame(0.3);
    EXPECT_NEAR(player.Time(), 0.41, 1e-6);
    player.Play();
    player.speed = 2;
    Frame(0.1);
    EXPECT_NEAR(player.Time(), 0.61, 1e-6);
    Frame(10);
    EXPECT_EQ(player.Time(), player.Length());
    EXPECT_FALSE(player.IsPlaying());
    EXPECT_TRUE(Settles([&] { return Shown() == 24; })) << Shown();

    player.Play();
    EXPECT_EQ(player.Time(), 0) << "Play() restarts a video that has ended";
    EXPECT_TRUE(Settles([&] { return Shown() == 0; }));
    Frame(0.2);
    player.Stop();
    EXPECT_EQ(player.Time(), 0);
    EXPECT_TRUE(Settles([&] { return Shown() == 0; }));
}

TEST_F(VideoPlayerTest, LoopRepeatsAndInactivePlayerPauses) {
    player.source = "short";
    player.loop = true;
    player.playOnEnabled = true;
    player.GetObject().SetActive(false);
    player.GetObject().SetActive(true);
    ASSERT_TRUE(Settles([&] { return player.IsPrepared(); }));
    Frame(3.21);
    EXPECT_NEAR(player.Time(), 0.21, 1e-3);
    EXPECT_TRUE(Settles([&] { return Shown() == 5; })) << Shown();

    player.GetObject().SetActive(false);
    Frame(0.5);
    player.GetObject().SetActive(true);
    EXPECT_TRUE(player.IsPlaying());
    EXPECT_NEAR(player.Time(), 0.21, 1e-3);
}

TEST_F(VideoPlayerTest, SkipsFramesInsteadOfFallingBehind) {
    videos->files["long"] = TestMedia{"matroska", 120, {300}, "pcm_s16le", 64, 48}.Make();
    player.source = "long";
    player.Play();
    ASSERT_TRUE(Settles([&] { return player.IsPrepared(); }));
    const auto go = [&](double seconds) {
        Frame(seconds);
        EXPECT_TRUE(Eventually([&] { return player.IsBufferFull(); }));
    };
    // Runs two more frames after the jump, because the player first shows images that are already decoded.
    for (double seconds : {100.66, 0., 0.})
        go(seconds);
    EXPECT_LT(Shown(), 10) << "still an early frame, because the frames in between were skipped";
    for (int i = 0; i < 20; ++i) // plays the video beyond the next key frame
        go(0.25);
    // The brightness repeats after 32 frames.
    EXPECT_TRUE(Settles([&] { return Shown() == int(player.Time() * 25) % 32; })) << Shown();
}

TEST_F(VideoPlayerTest, SkippedFramesDoNotInterruptTheSound) {
    videos->files["sound"] = TestMedia{"matroska", 20, {400}, "pcm_s16le", 64, 48, 250}.Make();
    player.source = "sound";
    player.Play();
    ASSERT_TRUE(Eventually([&] { return Listen(0.1).left > full * 0.9; }));
    Frame(2); // the decoder is late now, and the next key frame is several seconds away
    ListenAhead(0.1);
    EXPECT_GT(ListenAhead(0.1).left, full * 0.9);
}

TEST_F(VideoPlayerTest, EachSoundTrackHasItsOwnVolumeAndOutput) {
    videos->files["sounds"] = TestMedia{"mp4", 20, {400, 900}, "aac", 64, 48}.Make();
    player.source = "sounds";
    player.loop = true;
    EXPECT_EQ(player.TrackCount(), 2);
    player.SetTrackMuted(0, true);
    player.SetTrackVolume(1, 0.5f);
    AudioListener::SetVolume(0);
    player.Play();

    Heard heard;
    auto hears = [&](double tone, double loudness) {
        return Eventually([&] {
            heard = Listen(0.2);
            return std::abs(heard.tone - tone) < tone * 0.03 && std::abs(heard.left - loudness) < 0.02;
        });
    };
    EXPECT_TRUE(hears(900, full / 2)) << heard.tone << " " << heard.left << ": the listener's volume must not matter";
    AudioListener::SetFadeVolume(0.5f);
    EXPECT_TRUE(hears(900, full / 4)) << heard.left << ": the sound must fade together with the screen";
    AudioListener::SetFadeVolume(1);
    for (float speed : {1.5f, 2.f, 0.5f}) {
        player.speed = speed;
        EXPECT_TRUE(hears(900, full / 2))
            << speed << ": " << heard.tone << " " << heard.left << ": the speed must not change the pitch";
    }

    player.speed = 1;
    auto& speaker = scene.Add("speaker").Add<AudioSource>();
    speaker.volume = 0.8f;
    player.SetEnabled(false);
    player.sound = VideoSound::AudioSource;
    player.SetTrackAudioSource(0, &speaker);
    player.SetEnabled(true);
    EXPECT_TRUE(Eventually([&] { return Listen(0.2).left < 1e-3; }))
        << "the listener's volume applies to an AudioSource";
    AudioListener::SetVolume(1);
    EXPECT_TRUE(hears(400, full * 0.8)) << heard.tone << " " << heard.left;
    speaker.GetObject().Destroy();
    EXPECT_TRUE(Eventually([&] { return Listen(0.2).left < 1e-3; }));
}

TEST_F(VideoPlayerTest, SoundStartsOnceAnAudioDeviceIsConnected) {
    videos->files["sound"] = VideoWithTone();
    player.source = "sound";
    player.Play();
    ASSERT_TRUE(Settles([&] { return player.IsPrepared(); }));
    const auto pass = [&](auto frame) {
        for (int i = 0; i < 25; ++i) {
            EXPECT_TRUE(Eventually([&] { return player.IsBufferFull(); }));
            frame(0.02);
        }
    };
    for (int i = 0; i < 3; ++i) {
        pass(Frame); // as if there were no sound device: the clock advances, but no sound is played
        pass(Listen);
        EXPECT_GT(ListenAhead(0.1).left, full * 0.9);
    }
}

TEST_F(VideoPlayerTest, SoundHasNoGapsWhileTheSpeedChanges) {
    videos->files["sound"] = VideoWithTone();
    player.source = "sound";
    player.speed = 2;
    player.Play();
    ASSERT_TRUE(Eventually([&] { return Listen(0.1).left > full * 0.9; }));
    for (int i = 0; i < 50; ++i) {
        player.speed = std::max(player.speed - 0.05f, 0.5f);
        EXPECT_GT(ListenAhead(0.1).left, full * 0.95) << player.speed;
    }
}

TEST_F(VideoPlayerTest, LoopingVideoRepeatsWithoutAnAudibleClick) {
    videos->files["sound"] = TestMedia{"matroska", 0.4, {400.7}, "pcm_s16le", 64, 48}.Make();
    player.source = "sound";
    player.loop = true;
    player.Play();
    ASSERT_TRUE(Eventually([&] { return Listen(0.1).left > full * 0.9; }));
    const double usual = ListenAhead(0.04).step;
    double largest = 0;
    for (int i = 0; i < 30; ++i) {
        const Heard heard = ListenAhead(0.1);
        largest = std::max(largest, heard.step);
        EXPECT_GT(heard.left, full * 0.5) << "every repeat must have sound";
    }
    EXPECT_LT(largest, usual * 2);
}

TEST_F(VideoPlayerTest, ErrorIsRaisedOnceWithItsReason) {
    std::vector<std::string> errors;
    player.onError.Add(Callback<std::string>([&](std::string text) { errors.push_back(text); }));
    videos->files["broken"] = videos->files["short"].substr(0, 700);
    videos->files["sound"] = TestMedia{"wav", 1, {440}}.Make();
    for (const char* source : {"broken", "sound", "/nowhere/at all.mp4", "file:///nowhere.mp4", "missing"}) {
        errors.clear();
        player.source = source;
        player.Play();
        EXPECT_TRUE(Settles([&] { return !errors.empty(); })) << source;
        EXPECT_EQ(player.Length(), 0);
        EXPECT_EQ(player.GetTexture(), nullptr);
        EXPECT_FALSE(player.IsPlaying());
        Frame(0.1);
        ASSERT_EQ(errors.size(), 1u) << source;
        EXPECT_THAT(errors[0], testing::HasSubstr(std::string(source).substr(std::string(source).rfind("//") + 1)));
    }
    videos->files["missing"] = videos->files["short"];
    for (const char* source : {"missing", "short"}) {
        player.source = source;
        player.Play();
        EXPECT_TRUE(Settles([&] { return player.IsPrepared(); })) << source;
    }
}

} // namespace
