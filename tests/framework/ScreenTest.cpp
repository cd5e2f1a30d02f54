#include "engine/core/Log.h"
#include "engine/host/Input.h"
#include "engine/host/Phone.h"
#include "framework/phone/AndroidBackBtnHandler.h"
#include "framework/screens/HUD.h"
#include "framework/screens/RegisterFramework.h"
#include "framework/screens/UIScreen.h"
#include "framework/TestWorld.h"
#include "framework/texts/TextSizeResolver.h"
#include "widgets/InputRouter.h"
#include "widgets/RegisterWidgets.h"

using namespace framework;
using Side = ScreenShowAnimationDir;

namespace screen_test {

struct Page : UIScreen {
    void InitFonts(IChangeableFont&) override {}
    widgets::Widget& Root() { return *rootWidget; }
    BOOST_DESCRIBE_CLASS(Page, (UIScreen), (), (), ())
};

struct Display : HUD {
    void OnStarted() override { hudScreens = {GetObject().GetAllInSubtree<UIScreen>(true)[0], nullptr}; }
    BOOST_DESCRIBE_CLASS(Display, (HUD), (), (), ())
};

struct Screens : TestWorld {
    Screens() {
        static const bool registered = [] {
            widgets::RegisterWidgets();
            RegisterFramework();
            engine::RegisterComponents<Page, Display>();
            return true;
        }();
        (void)registered;
        AddScene("screens", R"(
            <scene uses="screen_test framework widgets">
              <object name="display" size="750 1334">
                <Display/>
                <object id="page" name="page" position="3000 0" size="750 1334">
                  <Page rootWidget="#root" tweenPosition="#page"/>
                  <TweenPosition enabled="false" duration="0.25" onFinished="Page.OnTweenFinish"/>
                  <object id="root" name="root" size="700 1300"><Widget/></object>
                </object>
              </object>
            </scene>)");
        engine::World::Get().Load("screens");
        RunFrames(1);
    }
    ~Screens() override { widgets::InputRouter::Get().Reset(); }

    Page& page() { return *engine::World::Get().Find<Page>(true); }
    float X() { return page().GetTransform().LocalPosition().x; }
    bool IsBlocked() { return widgets::InputRouter::Get().ignorePointerInput; }
};

TEST_F(Screens, IgnoreInputWhileTheySlide) {
    Page& shown = page();
    shown.Show(Side::Right);
    EXPECT_EQ(X(), 700);
    EXPECT_EQ(shown.State, ScreenState::ProcessShow);
    EXPECT_TRUE(IsBlocked());
    RunFrames(10);
    EXPECT_GT(X(), 0);
    EXPECT_LT(X(), 700);
    RunFrames(8);
    EXPECT_EQ(X(), 0);
    EXPECT_EQ(shown.State, ScreenState::Showing);
    EXPECT_FALSE(IsBlocked());
    EXPECT_EQ(shown.Root().LocalSize(), glm::vec2(750, 1334)) << "the root widget fills its parent";

    shown.Hide(Side::Left);
    EXPECT_TRUE(IsBlocked());
    RunFrames(8);
    EXPECT_LT(X(), 0);
    EXPECT_EQ(shown.State, ScreenState::ProcessHide);
    RunFrames(10);
    EXPECT_FALSE(shown.GetObject().IsActive());
    EXPECT_EQ(shown.State, ScreenState::Hidden);
    EXPECT_EQ(X(), 3000);
    EXPECT_TRUE(IsBlocked()) << "input is ignored until the next screen is shown";
    shown.Show(Side::None);
    EXPECT_EQ(X(), 0);
    EXPECT_EQ(shown.State, ScreenState::Showing);
    EXPECT_FALSE(IsBlocked());
}

TEST_F(Screens, HidingWithoutSlidingIsDelayed) {
    page().Show(Side::None);
    page().Hide(Side::None);
    RunFrames(11);
    EXPECT_TRUE(page().GetObject().IsActive());
    RunFrames(3);
    EXPECT_FALSE(page().GetObject().IsActive());
    EXPECT_EQ(page().State, ScreenState::Hidden);
}

TEST_F(Screens, ShowCancelsAPendingHide) {
    for (Side hide : {Side::None, Side::Left})
        for (Side show : {Side::None, Side::Right}) {
            page().Show(Side::None);
            page().Hide(hide);
            page().Hide(hide);
            RunFrames(5);
            page().Show(show);
            RunFrames(60);
            EXPECT_TRUE(page().GetObject().IsActive()) << int(hide) << int(show);
            EXPECT_EQ(page().State, ScreenState::Showing);
            EXPECT_EQ(X(), 0);
        }
}

TEST_F(Screens, HudResizesScreensOnlyWhenTheSizeChanges) {
    auto& display = *HUD::Find();
    display.UpdateScreensRootWidget({500.9f, 800});
    EXPECT_EQ(page().Root().Width(), 500);
    page().Root().SetSize(10, 10);
    display.UpdateScreensRootWidget({500.9f, 800});
    EXPECT_EQ(page().Root().Width(), 10);
}

struct BackKey : TestWorld {
    BackKey() { AndroidBackBtnHandler::Initialize(); }
    ~BackKey() override { engine::Input::Get().Reset(); }

    static void Press() {
        for (bool down : {true, false}) {
            engine::Input::Get().SetKey(engine::Key::Back, down);
            engine::Input::Get().BeginFrame();
            RunFrames(1);
        }
    }
};

TEST_F(BackKey, CallsOnlyTheLastCallback) {
    auto& handler = *AndroidBackBtnHandler::Instance();
    int first = 0, second = 0;
    const engine::Callback<> a([&] { ++first; }), b([&] { ++second; });
    Press();
    handler.AddCallback(a);
    Press();
    engine::LogCapture log;
    handler.AddCallback(b);
    EXPECT_EQ(log.Count(engine::LogLevel::Warning), 1u);
    Press();
    handler.RemoveCallback(a);
    Press();
    handler.IsEnable = false;
    Press();
    handler.IsEnable = true;
    handler.RemoveCallback(b);
    Press();
    EXPECT_EQ(first, 1);
    EXPECT_EQ(second, 2);
}

struct TextSizes : TestWorld {
    ~TextSizes() override { engine::Phone::Get().SetResolution({1080, 1920}); }
};

TEST_F(TextSizes, DependOnTheResolutionFromTheFirstFrameOn) {
    struct Case {
        glm::ivec2 display;
        std::vector<int> sizes;
    };
    const std::vector<int> big{50, 45, 39, 37, 32, 25, 20}, small{43, 38, 32, 30, 25, 18, 13};
    for (const Case& each :
         {Case{{1080, 1920}, big}, Case{{750, 1334}, big}, Case{{750, 1333}, small}, Case{{1440, 2560}, small}}) {
        engine::Phone::Get().SetResolution(each.display);
        TextSizeResolver::Initialize();
        const auto& sizes = *TextSizeResolver::Instance();
        EXPECT_EQ(sizes.XLTextSize, 35);
        RunFrames(1);
        EXPECT_EQ((std::vector<int>{sizes.XXXXLTextSize, sizes.XXXLTextSize, sizes.XXLTextSize, sizes.XLTextSize,
                                    sizes.LTextSize, sizes.MTextSize, sizes.STextSize}),
                  each.sizes);
        engine::World::Get().UnloadAll();
    }
}

} // namespace screen_test
