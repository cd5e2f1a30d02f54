#include "widgets/VideoImage.h"
#include "engine/core/Eventually.h"
#include "engine/sound/TestMedia.h"
#include "WidgetFixture.h"

using namespace widgets;

namespace {

struct Film : engine::AssetSource {
    std::string bytes = TestMedia{"mp4", 1, {}, "", 64, 48}.Make();
    std::optional<std::string> Read(std::string_view name) const override {
        return name == "film" ? std::optional(bytes) : std::nullopt;
    }
};

} // namespace

TEST_F(WidgetTest, VideoImageShowsNothingUntilThePlayerIsPrepared) {
    engine::RegisterVideoComponents();
    auto film = std::make_shared<Film>();
    engine::MountAssets(film);
    Load(R"(<object name="whole" size="96 96"><VideoPlayer source="film"/><VideoImage fixedAspect="true"/></object>
            <object name="covering" position="0 200" size="96 96"><VideoImage player="#whole" covers="true"/></object>)");
    auto &whole = Get<VideoImage>("whole"), &covering = Get<VideoImage>("covering");
    auto fill = [&] {
        Frame();
        whole.Refresh(1);
        covering.Refresh(1);
    };
    fill();
    EXPECT_TRUE(whole.GetGeometry().vertices.empty());

    auto& player = Get<engine::VideoPlayer>("whole");
    player.Prepare();
    ASSERT_TRUE(Eventually([&] { return player.IsPrepared(); }));
    fill();
    ASSERT_EQ(whole.GetGeometry().vertices.size(), 4u);
    EXPECT_EQ(whole.GetTexture(), player.GetTexture());
    EXPECT_EQ(whole.GetGeometry().vertices[0], glm::vec2(-48, -36)) << "the whole frame, undistorted";
    ASSERT_EQ(covering.GetGeometry().vertices.size(), 4u);
    EXPECT_EQ(covering.GetGeometry().vertices[0], glm::vec2(-48, -48));
    EXPECT_EQ(covering.GetGeometry().uvs[0], glm::vec2(0.125f, 0))
        << "the middle of the frame, with the rectangle's aspect ratio";

    player.source = "another";
    fill();
    EXPECT_TRUE(covering.GetGeometry().vertices.empty());
    engine::UnmountAssets(film);
}
