#include "ProgressFixture.h"

#include "backend/NetworkModel.h"
#include "cloud/data/RealtimeDatabaseManager.h"
#include "widgets/Palette.h"
#include "widgets/ProgressBar.h"
#include "widgets/ScrollView.h"

namespace ui::training {

struct AchievementsTest : ProgressTest {
    static void Open() { GoTo({"MDS_SelectButtonPressed", "GStart_AchivementButtonClick"}); }
    static float BarOf(const std::string& id) {
        return At("list/" + id + "/progress").Get<widgets::ProgressBar>()->Value();
    }
};

TEST_F(AchievementsTest, ShowProgressAndMarkCompletedAsSeen) {
    SignIn();
    Open();
    EXPECT_EQ(TextAt("method/name"), "“First steps” in this game");
    EXPECT_EQ(BarOf("1"), 0);
    EXPECT_FALSE(ShowsAt("list/1/reached"));
    GoTo({"AppBack", "AppBack"});

    Train(12);
    RunFrames(60);
    cloud::RealtimeDatabaseManager::Instance().ResetCache();
    const auto services = backend::Backend::Get();
    backend::Backend::Use(
        backend::WithNetworkModel(services, [](const std::string&) { return backend::NetworkConditions{.delay = 2}; }));
    Open();
    EXPECT_EQ(SeenAt("AchivementsScreen"), "<icon-back> | Achievements\n<spinner>");
    ASSERT_TRUE(WaitUntil([] { return !ShowsAt("busy"); }));
    backend::Backend::Use(services);
    EXPECT_EQ(BarOf("1"), 1);
    EXPECT_TRUE(ShowsAt("list/1/reached"));
    EXPECT_FALSE(ShowsAt("list/1/times")) << "the counter is hidden for a single completion";
    EXPECT_EQ(TextAt("list/2/times/count"), "10x") << "10 is the maximum of this achievement";
    EXPECT_EQ(SeenAt("list/2"), R"(In one breath
30
<picture> | Stay in the light for 30 seconds without a break. | points
10x | <icon-check>)");
    EXPECT_EQ(SeenAt("list/4"), "Summit\n300\n<faint picture> | Spend an hour in the light with this game. | points");
    EXPECT_FLOAT_EQ(BarOf("4"), 1054 / 3600.f);
    EXPECT_FALSE(ShowsAt("list/4/reached"));
    auto& seen = cloud::PersistentDataManager::Instance()->AppContextData()->AchieveSeen();
    EXPECT_TRUE(seen.IsSeen(1, 1, 1) && seen.IsSeen(1, 1, 2));
    EXPECT_FALSE(seen.IsSeen(1, 1, 4));
    Take("Achievements");
    const auto& band = At("AchivementsScreen/band").Get<widgets::Image>()->GetGeometry().vertices;
    ASSERT_EQ(band.size(), 4u);
    EXPECT_GE(band[2].x - band[0].x, 750);
    EXPECT_EQ(At("list/1/progress/done").Get<widgets::Image>()->gradientTop, widgets::Palette::ColorVeltraGradientTop);
    auto& page = *At("AchivementsScreen/page").Get<widgets::ScrollView>();
    page.MoveRelative(300);
    RunFrames(30);
    const float scrolled = page.GetPanel().clipOffset.y;
    SetPhone("Russian", {1080, 1920}, 0);
    EXPECT_EQ(page.GetPanel().clipOffset.y, scrolled) << "the list must keep its scroll position";
    SetPhone("Russian", {1080, 2340}, 90);
    EXPECT_TRUE(ShowsAt("list/1/reached")) << "the progress must stay visible after a change of language";
    Take("Achievements-russian");
}

} // namespace ui::training
