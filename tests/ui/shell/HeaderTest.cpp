#include "ShellFixture.h"

#include "engine/host/Phone.h"
#include "widgets/Label.h"
#include "widgets/UiRoot.h"

namespace ui::shell {

struct HeaderTest : ShellTest {
    void SetUp() override {
        AddScene("header", R"(
            <scene uses="widgets"><object name="ui"><UiRoot/><object name="header" template="shell/Header"/></object></scene>)");
        engine::World::Get().Load("header");
        RunFrames(2);
    }
    void TearDown() override { SetNotch(0); }

    static void SetNotch(int pixels) {
        engine::Phone::Get().SetNotchHeight(pixels);
        RunFrames(2);
    }
    static void Layout() {
        RunFrames(1);
        widgets::UiRoot::All()[0]->Layout();
    }
    static engine::Object& At(const std::string& path) { return *engine::World::Get().FindObject("ui/header/" + path); }
    static float TitleX() { return At("title").transform.LocalPosition().x; }
};

TEST_F(HeaderTest, OnlyLongTitlesScroll) {
    auto& title = *At("title").Get<widgets::Label>();
    title.text = std::string(19, 'm');
    Layout();
    const float still = TitleX();
    RunFrames(60);
    EXPECT_EQ(TitleX(), still);

    title.text = std::string(20, 'm');
    Layout();
    const float begin = TitleX();
    RunFrames(60);
    EXPECT_LT(TitleX(), begin);
    RunFrames(60 * 6 + 30);
    EXPECT_NEAR(TitleX(), begin, 2) << "a full pass of 20 characters takes 7.5 s";

    title.text = "Calm";
    Layout();
    EXPECT_EQ(TitleX(), still);
}

TEST_F(HeaderTest, StaysBelowNotch) {
    Layout();
    const float plain = At("back").transform.Position().y;
    SetNotch(108);
    Layout();
    EXPECT_NEAR(plain - At("back").transform.Position().y, 75, 3);
}

} // namespace ui::shell
