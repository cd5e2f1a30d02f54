#include "SoundFixture.h"

#include "engine/assets/AssetFiles.h"
#include "engine/core/Log.h"
#include "engine/scene/SceneReader.h"

using namespace engine;

namespace {

TEST(AudioClipTest, DecodesCommonFormats) {
    for (TestMedia media : {TestMedia{"wav", 2, {440}}, TestMedia{"ogg", 2, {440}, "libvorbis"},
                            TestMedia{"mp3", 2, {440}, "libmp3lame"}}) {
        auto clip = AudioClip::FromBytes(media.format, media.Make());
        EXPECT_NEAR(clip.Length(), 2, 0.06) << media.format;
        EXPECT_TRUE(clip.IsReady());
        EXPECT_EQ(clip.Error(), "");
    }
}

TEST(AudioClipTest, BrokenSoundsReportAnError) {
    LogCapture log;
    Log::SetPrintingEnabled(false);
    std::string cut = TestMedia{"ogg", 1, {440}, "libvorbis"}.Make().substr(0, 60);
    std::string list = "#EXTM3U\n#EXT-X-TARGETDURATION:1\n#EXTINF:1,\nfile:///etc/hostname\n#EXT-X-ENDLIST\n";
    for (auto& bytes : {std::string(), std::string(5000, 'x'), cut, list}) {
        auto clip = AudioClip::FromBytes("sounds/broken.ogg", bytes);
        EXPECT_NE(clip.Error(), "");
        EXPECT_EQ(clip.Length(), 0);
    }
    Log::SetPrintingEnabled(true);
    EXPECT_TRUE(log.Contains("Sound not loaded: sounds/broken.ogg"));
}

TEST(AudioClipTest, AssetIsSharedAndMissingAssetThrows) {
    struct Sounds : AssetSource {
        std::optional<std::string> Read(std::string_view name) const override {
            return name == "a.wav" ? std::optional(TestMedia{"wav", 0.1, {440}}.Make()) : std::nullopt;
        }
    };
    auto sounds = std::make_shared<Sounds>();
    MountAssets(sounds);
    auto clip = AudioClip::FromText("a.wav");
    EXPECT_EQ(clip, AudioClip::Load("a.wav"));
    EXPECT_THROW(AudioClip::FromText("b.wav"), SceneError);
    EXPECT_FALSE(AudioClip::FromText(""));

    RegisterSoundComponents();
    auto scene = ReadScene("s", R"(<scene><object name="o"><AudioSource clip="a.wav" loop="true"/></object></scene>)");
    EXPECT_EQ(scene->Find("o")->Get<AudioSource>()->clip, clip);
    UnmountAssets(sounds);
}

} // namespace
