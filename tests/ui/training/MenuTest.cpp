#include "ProgressFixture.h"

#include "widgets/InputRouter.h"
#include "widgets/ScrollView.h"

namespace ui::training {

using enum shell::EUIScreens;

/// The user selects a group of training methods, then one of its methods. Locked methods can't be opened.
TEST_F(ProgressTest, MenuOpensUnlockedMethods) {
    auto tap = [](const std::string& tile, shell::EUIScreens next) {
        Tap("list/" + tile + "/picture");
        RunFrames(40);
        ASSERT_EQ(Current(), next);
    };
    SignIn();
    cloud::ContentDataManager::Instance()->OnTrainingLockListLoaded({false, true, {}, {2}});
    GoTo({"MDS_BackToSelectionOneButtonPressed"});
    EXPECT_EQ(SeenAt("MethodsSelectionScreenOne"), R"(What do you need? | <icon-user>
<icon-folder>
<picture>
Calm
Learn how calm feels, and how to find it again.
<icon-folder>
<picture>
Focus
Stay with one thing, and rest in between.
<icon-folder>
<picture>
Evening
Slow sessions for the end of the day.)");
    auto& picture = *At("list/0000000001/picture").Get<widgets::Image>();
    const glm::vec2 shown = picture.GetTexture()->Size() * glm::vec2(picture.uvRect.z, picture.uvRect.w);
    EXPECT_NEAR(shown.x / shown.y, picture.LocalSize().x / picture.LocalSize().y, 0.01f)
        << "the picture must not be distorted";
    tap("0000000001", MethodsSelectionScreenTwo);
    EXPECT_EQ(SeenAt("MethodsSelectionScreenTwo"), R"(<icon-back> | Calm | <icon-user>
<icon-wave>
<picture>
First steps
Start here
<icon-wave> | <icon-lock>
<picture>
Deep calm
Once the first steps feel easy)");
    tap("0000000002", MethodsSelectionScreenTwo);
    tap("0000000001", MethodsDetailsScreen);
    EXPECT_EQ(SeenAt("banner"), "<picture>\nFirst steps\nFive easy minutes to learn how it works.");
    EXPECT_TRUE(SeenAt("about").ends_with("... Read on")) << SeenAt("about");
    for (int tap = 0; tap < 2; ++tap) // a double tap counts once
        Tap("about/caption");
    EXPECT_FALSE(SeenAt("about").ends_with("Read on"));
    RunFrames(60); // otherwise, this would be a double tap
    Tap("about/text");
    EXPECT_TRUE(SeenAt("about").ends_with("Read on"));
    EXPECT_EQ(SeenAt("games").substr(0, 51), "CHOOSE A GAME\n<picture> | Warm current | Get\n<pictu");
}

/// The page begins with a large picture. The header above it is invisible until the picture has been scrolled away.
TEST_F(ProgressTest, MethodPageScrollsWhereverTheMouseIs) {
    SignIn();
    auto& page = At("page");
    for (float distance : {20, 140, 400}) {
        page.Get<widgets::ScrollView>()->ResetPosition();
        for (int notches : {-1, -1, -1, -1, -1, -1, -1, 1}) { // the header appears in the meantime
            RunFrames(2);
            const float start = page.transform.LocalPosition().y;
            widgets::InputRouter::Get().Scroll({540, 1920 - distance}, float(notches));
            EXPECT_LT((page.transform.LocalPosition().y - start) * float(notches), -1)
                << distance << " pixels below the upper edge";
        }
    }
}

} // namespace ui::training
