#include "WidgetFixture.h"

#include "widgets/Button.h"
#include "widgets/Grid.h"
#include "widgets/InputField.h"
#include "widgets/Palette.h"
#include "widgets/PopupList.h"
#include "widgets/ScrollView.h"
#include "widgets/Table.h"
#include "widgets/Toggle.h"
#include "widgets/Tweens.h"
#include "widgets/WheelPicker.h"

using namespace widgets;

static std::string Edges(Widget& widget) {
    auto corners = widget.WorldCorners();
    std::string text;
    for (float edge : {corners[0].x, corners[0].y, corners[2].x, corners[2].y})
        text += std::to_string(std::lround(edge)) + ' ';
    return text;
}

TEST_F(WidgetTest, EveryDisplayFits750By1334Units) {
    for (auto& [pixels, units] : {std::pair(glm::ivec2(1080, 1920), glm::vec2(750, 1334)),
                                  {{1080, 2340}, {750, 1625}},
                                  {{1536, 2048}, {1000, 1334}},
                                  {{2340, 1080}, {1625, 750}}}) {
        engine::RenderRegistry::Get().SetScreenSize(pixels);
        EXPECT_EQ(UiRoot::ScreenSizeInUnits(), units) << pixels.x << " x " << pixels.y;
    }
}

TEST_F(WidgetTest, AnchoredEdgesFollowTheirTargets) {
    Load(R"(
        <object name="note" size="50 30"><Widget left="#title.right 10" top="#title.bottom -5"/></object>
        <object name="title" size="100 40"><Widget pivot="Left" left="20" right="50%" top="-30"/></object>
        <object name="hud" size="80 40"><Widget right="-15" bottom="25%"/></object>)");
    EXPECT_EQ(Edges(Get<Widget>("title")), "-355 597 0 637 ");
    EXPECT_EQ(Edges(Get<Widget>("note")), "10 562 60 592 ")
        << "placed after its target, although it comes first in the scene";
    EXPECT_EQ(Edges(Get<Widget>("hud")), "280 -334 360 -294 ");

    auto& hud = Get<Widget>("hud");
    hud.SetAnchorMinMax({0, 1}, {1, 1});
    hud.SetOffsets({30, -130}, {-30, -30});
    EXPECT_EQ(Edges(hud), "-345 537 345 637 ");
    hud.SetSizeDelta({-60, 200});
    EXPECT_EQ(Edges(hud), "-345 487 345 687 ") << "resized around the same centre";
    hud.SetAnchor(nullptr);
    EXPECT_EQ(Edges(hud), "-345 487 345 687 ");
}

TEST_F(WidgetTest, TapsReachOnlyTheTopmostVisibleWidget) {
    Load(R"(
        <object name="under" size="200 200"><Widget/><Button/></object>
        <object name="list" size="400 100" position="0 -300"><Panel clips="true"/>
          <object name="row" size="400 300"><Widget/><Button/></object></object>
        <object name="dialog" size="100 100" active="false"><Panel depth="5"/><Widget collider="true"/></object>)");
    int clicks = 0, rows = 0;
    Get<Button>("under").onClick.Add(engine::Callback<>([&] { ++clicks; }));
    Get<Button>("list/row").onClick.Add(engine::Callback<>([&] { ++rows; }));
    Tap({0, 0});
    EXPECT_EQ(clicks, 1);
    At("dialog").SetActive(true);
    Tap({0, 0});
    EXPECT_EQ(clicks, 1) << "the dialog covers the button";
    Tap({80, 0});
    EXPECT_EQ(clicks, 2) << "beside the dialog";
    InputRouter::Get().ignorePointerInput = true;
    Tap({80, 0});
    InputRouter::Get().ignorePointerInput = false;
    Get<Button>("under").SetEnabled(false);
    Tap({80, 0});
    EXPECT_EQ(clicks, 2);
    Tap({0, -300});
    Tap({150, -200});
    EXPECT_EQ(rows, 1) << "the clipped part of a row can't be tapped";
    Get<Button>("under").SetEnabled(true);
    Touch(TouchPhase::Began, {80, 0});
    Frame(1);
    EXPECT_EQ(Get<Button>("under").State(), ButtonState::Pressed);
    Touch(TouchPhase::Moved, {80, 30});
    Touch(TouchPhase::Ended, {80, 30});
    EXPECT_EQ(clicks, 3) << "small movements don't prevent a tap";
    Touch(TouchPhase::Began, {80, 0});
    Touch(TouchPhase::Moved, {120, 0});
    Touch(TouchPhase::Ended, {120, 0});
    EXPECT_EQ(clicks, 3) << "the finger has left the button";
    EXPECT_EQ(Get<Button>("under").State(), ButtonState::Normal);
}

TEST_F(WidgetTest, DoubleTapThatClosesADialogDoesNotTapTheWidgetBelow) {
    Load(R"(
        <object name="below" size="200 200"><Widget/><Button/></object>
        <object name="dialog" size="200 200"><Panel depth="5"/><Widget/><Button/></object>)");
    int below = 0;
    Get<Button>("below").onClick.Add(engine::Callback<>([&] { ++below; }));
    Get<Button>("dialog").onClick.Add(engine::Callback<>([&] { At("dialog").Destroy(); }));
    Tap({0, 0});
    Frame(0.1f);
    Frame(0.1f);
    Tap({5, 5});
    EXPECT_EQ(below, 0);
    for (int i = 0; i < 3; ++i)
        Frame(0.1f);
    Tap({5, 5});
    Tap({5, 5});
    EXPECT_EQ(below, 2) << "both taps of a double tap on the same object count";
}

TEST_F(WidgetTest, DoubleTapChangesASwitchOnce) {
    Load(R"(<object name="switch" size="90 90"><Widget/><Toggle/></object>
            <object name="mute" position="100 0" size="90 90"><Widget/><Button countsDoubleTapOnce="true"/></object>
            <object name="more" position="200 0" size="90 90"><Widget/><Button/></object>)");
    int muted = 0, more = 0;
    Get<Button>("mute").onClick.Add(engine::Callback<>([&] { ++muted; }));
    Get<Button>("more").onClick.Add(engine::Callback<>([&] { ++more; }));
    for (const int times : {1, 2}) {
        for (const float place : {0.f, 100.f, 200.f}) {
            Tap({place, 0});
            Frame(0.45f);
            Tap({place, 0});
            WaitAfterTap();
        }
        EXPECT_EQ(Get<Toggle>("switch").Value(), times == 1) << "the second tap of a double tap is ignored";
        EXPECT_EQ(muted, times);
        EXPECT_EQ(more, 2 * times) << "ordinary buttons count every tap";
    }
}

TEST_F(WidgetTest, QuickTapsOnNeighbouringButtonsBothCount) {
    Load(R"(<object name="a" position="-30 0" size="60 60"><Widget/><Button/></object>
            <object name="b" position="30 0" size="60 60"><Widget/><Button/></object>)");
    std::string tapped;
    for (const char* name : {"a", "b"})
        Get<Button>(name).onClick.Add(engine::Callback<>([&tapped, name] { tapped += name; }));
    Tap({-15, 0});
    Frame(0.1f);
    Tap({15, 0});
    EXPECT_EQ(tapped, "ab");
}

TEST_F(WidgetTest, ScrollingMovesPanelAndClipOffsetInOppositeDirections) {
    Load(R"(
        <object name="list" size="300 200"><Panel clips="true"/><ScrollView/>
          <object name="rows"><Table padding="10"/>
            <object name="1" size="300 190"><Widget/><Button/></object>
            <object name="2" size="300 90"><Widget/></object>
            <object name="3" size="300 90" active="false"><Widget/></object>
            <object name="4" size="300 200"><Widget/></object></object></object>)");
    Frame();
    auto& scroll = Get<ScrollView>("list");
    auto& panel = scroll.GetPanel();
    EXPECT_EQ(Edges(Get<Widget>("list/rows/4")), "-150 -400 150 -200 ");
    float start = At("list").transform.LocalPosition().y, clip = panel.clipOffset.y;
    int clicks = 0;
    Get<Button>("list/rows/1").onClick.Add(engine::Callback<>([&] { ++clicks; }));
    Touch(TouchPhase::Began, {0, 0});
    Touch(TouchPhase::Moved, {0, 31}); // just below the drag threshold of 32 units
    Touch(TouchPhase::Ended, {0, 31});
    EXPECT_EQ(std::exchange(clicks, 0), 1) << "small movements don't prevent a tap";
    Touch(TouchPhase::Began, {0, 0});
    for (float y = 0; y <= 100; y += 20) {
        Touch(TouchPhase::Moved, {0, y});
        Frame();
    }
    EXPECT_TRUE(scroll.IsDragging());
    float moved = At("list").transform.LocalPosition().y - start;
    EXPECT_NEAR(moved, 80, 21);
    EXPECT_FLOAT_EQ(panel.clipOffset.y - clip, -moved);
    Touch(TouchPhase::Ended, {0, 100});
    EXPECT_EQ(clicks, 0) << "a drag isn't a tap";
    for (int i = 0; i < 200; ++i)
        Frame();
    EXPECT_NEAR(At("list").transform.LocalPosition().y - start, 300, 1) << "momentum scrolls to the end of the list";
    scroll.ResetPosition();
    EXPECT_NEAR(At("list").transform.LocalPosition().y, start, 0.01f);
}

/// A list of six rows, each 100 units high. Its visible part, from y = 0 to y = 200, has room for two rows.
class ListTest : public WidgetTest {
protected:
    void SetUp() override {
        WidgetTest::SetUp();
        Load(R"(
            <object name="screen" size="300 400"><Widget/>
              <object name="list" size="300 200"><Panel clips="true" top="0"/><ScrollView/>
                <object name="rows"><Table/>
                  <object name="1" size="300 100"><Widget/><Button/></object>
                  <object name="2" size="300 100"><Widget/><Button/></object>
                  <object name="3" size="300 100"><Widget/><Button/></object>
                  <object name="4" size="300 100"><Widget/><Button/></object>
                  <object name="5" size="300 100"><Widget/><Button/></object>
                  <object name="6" size="300 100"><Widget/><InputField/></object></object></object></object>)");
    }
    static ScrollView& List() { return Get<ScrollView>("screen/list"); }
    static float TopOf(const std::string& row) { return Get<Widget>("screen/list/rows/" + row).WorldCorners()[1].y; }
    static void Remove(const std::string& row) {
        At("screen/list/rows/" + row).Destroy();
        Get<Table>("screen/list/rows").Reposition();
    }
};

TEST_F(ListTest, PositionIsCorrectAtOnceAfterAChangeWhileHidden) {
    EXPECT_EQ(TopOf("1"), 200);
    List().MoveRelative(400);
    At("screen").SetActive(false);
    Remove("6");
    At("screen").SetActive(true);
    Frame();
    EXPECT_EQ(TopOf("5"), 100) << "the list shows its new end";

    At("screen").SetActive(false);
    Remove("5");
    List().ResetPosition();
    At("screen").SetActive(true);
    Frame();
    EXPECT_EQ(TopOf("1"), 200) << "the list shows its beginning";
}

TEST_F(ListTest, TouchStopsMomentumWithoutTapping) {
    int clicks = 0;
    for (auto* button : engine::World::Get().FindAll<Button>())
        button->onClick.Add(engine::Callback<>([&] { ++clicks; }));
    Touch(TouchPhase::Began, {0, 20});
    for (float y = 40; y <= 120; y += 20) {
        Touch(TouchPhase::Moved, {0, y});
        Frame();
    }
    Touch(TouchPhase::Ended, {0, 120});
    Frame();
    float place = TopOf("1");
    Touch(TouchPhase::Began, {0, 150});
    Frame();
    EXPECT_EQ(TopOf("1"), place);
    Touch(TouchPhase::Ended, {0, 150});
    EXPECT_EQ(clicks, 0);
    Tap({0, 150});
    EXPECT_EQ(clicks, 1);
}

TEST_F(ListTest, MovingFingerStillTapsIfAllContentFits) {
    int clicks = 0;
    auto& button = Get<Button>("screen/list/rows/2");
    button.onClick.Add(engine::Callback<>([&] { ++clicks; }));
    for (bool fits : {false, true}) {
        Touch(TouchPhase::Began, {0, 60});
        Touch(TouchPhase::Moved, {0, 20});
        Touch(TouchPhase::Ended, {0, 20});
        EXPECT_EQ(clicks, fits);
        for (std::string row : {"3", "4", "5", "6"})
            if (!fits)
                Remove(row);
        List().ResetPosition();
        Frame();
    }
    Touch(TouchPhase::Began, {-120, 60});
    Touch(TouchPhase::Moved, {0, 60});
    EXPECT_EQ(button.State(), ButtonState::Normal);
    Touch(TouchPhase::Ended, {100, 60});
    Touch(TouchPhase::Began, {-120, 60});
    Touch(TouchPhase::Ended, {100, 60});
    EXPECT_EQ(clicks, 1) << "a long swipe isn't a tap, even within one frame";
}

TEST_F(ListTest, HidingTheListEndsItsMomentum) {
    Touch(TouchPhase::Began, {0, 20});
    for (float y = 40; y <= 120; y += 20) {
        Touch(TouchPhase::Moved, {0, y});
        Frame();
    }
    Touch(TouchPhase::Ended, {0, 120});
    const float place = TopOf("1");
    At("screen").SetActive(false);
    At("screen").SetActive(true);
    Frame();
    EXPECT_EQ(TopOf("1"), place);
}

TEST_F(ListTest, FlickScrollsEquallyFarAtAnyFrameRate) {
    constexpr float flick = 0.1f; // seconds
    for (float frame : {1 / 60.f, 1 / 30.f, 1 / 15.f, flick}) {
        List().ResetPosition();
        const float start = TopOf("1");
        Touch(TouchPhase::Began, {0, 20});
        Frame(frame);
        for (float time = frame; time < flick - 0.001f; time += frame) {
            Touch(TouchPhase::Moved, {0, 20 + 60 * time / flick});
            Frame(frame);
        }
        Touch(TouchPhase::Ended, {0, 80});
        for (float time = 0; time < 3; time += frame)
            Frame(frame);
        EXPECT_NEAR(TopOf("1") - start, 300, 70) << frame;
    }
}

TEST_F(ListTest, PausingBeforeReleaseLeavesNoMomentum) {
    for (float frame : {1 / 60.f, 1 / 15.f}) {
        Touch(TouchPhase::Began, {0, 20});
        Touch(TouchPhase::Moved, {0, 120});
        for (float time = 0; time < 0.3f; time += frame)
            Frame(frame);
        Touch(TouchPhase::Ended, {0, 123}); // fingers move slightly when they are lifted
        const float place = TopOf("1");
        for (int i = 0; i < 20; ++i)
            Frame(frame);
        EXPECT_NEAR(TopOf("1"), place, 1) << frame;
    }
}

TEST_F(ListTest, SlowDragStaysSlowWhileTheApplicationIsBusy) {
    const auto frame = [](float seconds, TouchPhase phase, float y) {
        engine::Clock::Get().Advance(seconds);
        engine::Clock::Get().BeginFrame();
        Touch(phase, {0, y});
        engine::World::Get().RunFrame();
    };
    for (auto phase : {TouchPhase::Moved, TouchPhase::Ended}) {
        frame(1, TouchPhase::Began, 20);
        frame(1 / 60.f, phase, 80); // all movements since the touch arrive together
        const float place = TopOf("1");
        frame(1 / 60.f, TouchPhase::Ended, 80);
        for (int i = 0; i < 200; ++i)
            Frame();
        EXPECT_NEAR(TopOf("1"), place, 30);
    }
}

TEST_F(ListTest, DragThatBeginsOnATextFieldDoesNotSelectIt) {
    List().MoveRelative(400);
    Touch(TouchPhase::Began, {0, 50});
    Touch(TouchPhase::Moved, {0, 10});
    EXPECT_TRUE(List().IsDragging());
    for (int i = 0; i < 20; ++i)
        Frame(); // the finger pauses, so that the list doesn't scroll on
    Touch(TouchPhase::Ended, {0, 10});
    EXPECT_FALSE(Get<InputField>("screen/list/rows/6").IsSelected());
    Tap({0, 20});
    EXPECT_TRUE(Get<InputField>("screen/list/rows/6").IsSelected());
}

TEST_F(WidgetTest, TweensFinishOnceForEachPlay) {
    Load(R"(<object name="a"><TweenPosition enabled="false" to="100 0 0" duration="0.1"/></object>)");
    auto& tween = Get<TweenPosition>("a");
    int finished = 0;
    tween.onFinished.Add(engine::Callback<>([&] { ++finished; }));
    tween.PlayForward();
    for (int i = 0; i < 10; ++i)
        Frame();
    EXPECT_EQ(finished, 1);
    EXPECT_EQ(At("a").transform.LocalPosition().x, 100);
    tween.PlayForward();
    Frame();
    Frame();
    EXPECT_EQ(finished, 2) << "also if the object is already at the end";
    tween.PlayReverse();
    Frame(0.05f);
    EXPECT_NEAR(At("a").transform.LocalPosition().x, 50, 0.01f);
    tween.from.x = 20;
    Frame(0.05f);
    EXPECT_EQ(At("a").transform.LocalPosition().x, 20);
    EXPECT_EQ(finished, 3);
}

TEST_F(WidgetTest, TextFieldUsesTheBackKeyOnlyWhileSelected) {
    Load(
        R"(<object name="field" template="widgets/InputField"><InputField value="ab" characterLimit="4" defaultText="Name"/></object>)");
    auto& field = Get<InputField>("field");
    auto& router = InputRouter::Get();
    int cancelled = 0;
    field.onCancel.Add(engine::Callback<>([&] { ++cancelled; }));
    EXPECT_FALSE(router.PressKey(Key::Back)) << "no field is selected yet";
    Tap({250, 0});
    router.Text("Жcd");
    EXPECT_EQ(field.Value(), "abЖc") << "limited to four characters";
    router.PressKey(Key::Left);
    router.PressKey(Key::Backspace);
    EXPECT_EQ(field.Value(), "abc");
    EXPECT_TRUE(router.PressKey(Key::Back));
    EXPECT_EQ(field.Value(), "ab") << "the back key restores the text";
    EXPECT_EQ(cancelled, 1);
    EXPECT_FALSE(router.PressKey(Key::Back));

    std::string copied;
    router.setClipboardText = [&](const std::string& text) { copied = text; };
    Tap({250, 0});
    router.PressKey(Key::SelectAll);
    router.Text("Ж😀b");
    router.PressKey(Key::Left);
    router.PressKey(Key::Left, true);
    router.PressKey(Key::Cut);
    EXPECT_EQ(copied, "😀");
    EXPECT_EQ(field.Value(), "Жb");
    field.inputType = InputType::Password;
    router.PressKey(Key::SelectAll);
    router.Text("key");
    router.PressKey(Key::SelectAll);
    router.PressKey(Key::Copy);
    EXPECT_EQ(copied, "😀") << "a password can't be copied";
    EXPECT_EQ(field.label->text, "•••");
    field.validation = Validation::Integer;
    router.Text("-1a2-");
    EXPECT_EQ(field.Value(), "-12");
}

TEST_F(WidgetTest, EnterClicksTheMainButtonIfItIsTheOnlyOne) {
    Load(
        R"(<object name="start" template="widgets/Button"/><object name="other" template="widgets/Button" position="0 200"/>
            <object name="dialog" active="false"><Panel depth="1"/><Image inset="0" sprite="plain" collider="true"/>
              <object name="yes" template="widgets/SecondButton"/>
              <object name="no" template="widgets/Button" position="0 200"/></object>)");
    std::string clicked;
    for (const std::string name : {"start", "other", "dialog/yes", "dialog/no"})
        Get<Button>(name).onClick.Add(engine::Callback<>([&clicked, name] { clicked += name + " "; }));
    auto& router = InputRouter::Get();
    const auto wait = [] {
        for (int i = 0; i < 11; ++i)
            Frame(0.1f);
    };
    wait();
    EXPECT_FALSE(router.PressKey(Key::Enter)) << "the user has to choose a button";
    At("dialog").SetActive(true);
    EXPECT_FALSE(router.PressKey(Key::Enter)) << "the user hasn't read the dialog yet";
    wait();
    EXPECT_TRUE(router.PressKey(Key::Enter)) << "the dialog covers the other buttons";
    At("dialog").SetActive(false);
    At("other").SetActive(false);
    EXPECT_FALSE(router.PressKey(Key::Enter)) << "the user has pressed Enter twice by mistake";
    wait();
    router.ignorePointerInput = true;
    EXPECT_FALSE(router.PressKey(Key::Enter)) << "the page is still sliding in";
    router.ignorePointerInput = false;
    EXPECT_TRUE(router.PressKey(Key::Enter));
    EXPECT_EQ(clicked, "dialog/no start ");
}

TEST_F(WidgetTest, TextFieldSupportsTheUsualEditingKeys) {
    Load(R"(<object name="field" size="100 40"><Label fontSize="20" alignment="Left"/><InputField/></object>)");
    auto& field = Get<InputField>("field");
    field.label->bitmapFont = std::make_shared<BitmapFont>(FixedFont()); // letters that are 10 units wide
    auto& router = InputRouter::Get();
    router.getClipboardText = [] { return "+"; };
    constexpr bool shift = true;
    const struct {
        std::vector<std::pair<Key, bool>> keys;
        std::string value;
    } cases[] = {
        {{}, "one two*"},
        {{{Key::Home, false}}, "*one two"},
        {{{Key::Home, false}, {Key::End, false}}, "one two*"},
        {{{Key::Left, false}, {Key::Left, false}, {Key::Delete, false}}, "one t*o"},
        {{{Key::Left, shift}, {Key::Left, shift}}, "one t*"},
        {{{Key::Left, shift}, {Key::Left, shift}, {Key::Right, shift}}, "one tw*"},
        {{{Key::Home, shift}}, "*"},
        {{{Key::Home, false}, {Key::Right, shift}, {Key::Delete, false}}, "*ne two"},
        {{{Key::Home, false}, {Key::Paste, false}}, "+*one two"},
    };
    for (const auto& [keys, value] : cases) {
        field.SetValue("one two");
        field.Select();
        for (auto [key, marks] : keys)
            router.PressKey(key, marks);
        router.Text("*");
        EXPECT_EQ(field.Value(), value);
        field.Deselect();
    }

    field.SetValue("one two");
    Tap({-20, 0});
    router.Text("*");
    EXPECT_EQ(field.Value(), "one* two");
    WaitAfterTap();
    Tap({-40, 0});
    router.Text("*");
    EXPECT_EQ(field.Value(), "o*ne* two") << "also if the field is already selected";
    Touch(TouchPhase::Began, {-50, 0});
    for (float x = -40; x <= 0; x += 10)
        Touch(TouchPhase::Moved, {x, 0});
    Touch(TouchPhase::Ended, {0, 0});
    router.Text("-");
    EXPECT_EQ(field.Value(), "- two");
    router.getClipboardText = nullptr;

    int sent = 0;
    field.onSubmit.Add(engine::Callback<>([&] { ++sent; }));
    field.characterLimit = 6;
    field.SetValue("");
    router.Text("[b]👍👍");
    EXPECT_EQ(field.Value(), "[b]👍") << "the limit doesn't split a character";
    field.characterLimit = 0;
    router.PressKey(Key::Left);
    router.Text("*");
    EXPECT_EQ(field.Value(), "[b]*👍");
    router.PressKey(Key::Delete);
    EXPECT_EQ(field.label->PrintedSize().x, 40) << "tags in typed text aren't interpreted";
    router.PressKey(Key::Enter);
    EXPECT_EQ(sent, 1);
    EXPECT_FALSE(field.IsSelected());
}

/// If typing didn't replace a hidden password that was double-clicked, the user wouldn't see that the new password also
/// contains the old one.
TEST_F(WidgetTest, DoubleClickOrDragSelectsTextInAFieldWithoutFocus) {
    Load(R"(<object name="field" size="100 40"><Label fontSize="20" alignment="Left"/><InputField/></object>)");
    auto& field = Get<InputField>("field");
    field.label->bitmapFont = std::make_shared<BitmapFont>(FixedFont());
    auto textAfter = [&](auto select) {
        WaitAfterTap();
        field.Deselect();
        field.SetValue("old text");
        select();
        InputRouter::Get().Text("*");
        return field.Value();
    };
    auto clickTwice = [](float firstX, float secondX) {
        Tap({firstX, 0});
        Tap({secondX, 0});
    };
    EXPECT_EQ(textAfter([&] { clickTwice(-20, -20); }), "*");
    EXPECT_EQ(textAfter([&] { clickTwice(30, -20); }), "old* text") << "each of two distant clicks moves the caret";
    EXPECT_EQ(textAfter([&] {
                  Touch(TouchPhase::Began, {-10, 0});
                  for (float x = 0; x <= 50; x += 10)
                      Touch(TouchPhase::Moved, {x, 0});
                  Touch(TouchPhase::Ended, {50, 0});
              }),
              "old *");
}

/// If a click that slips on the button selected text, the next key would replace a part of the hidden password.
TEST_F(WidgetTest, DragFromAButtonInAFieldSelectsNoText) {
    Load(R"(
        <object name="field" size="200 40"><Label fontSize="20" alignment="Left"/><InputField inputType="Password"/>
          <object name="eye" size="60 40" position="70 0"><Widget/><Button/></object></object>)");
    auto& field = Get<InputField>("field");
    int clicks = 0;
    Get<Button>("field/eye").onClick.Add(engine::Callback<>([&] { ++clicks; }));
    auto slideFrom = [](float x, TouchPhase end) {
        Touch(TouchPhase::Began, {x, 0});
        Touch(TouchPhase::Moved, {x - 45, 0});
        Touch(end, {x - 45, 0});
    };
    for (const auto earlierPressEnd : {TouchPhase::Ended, TouchPhase::Cancelled}) {
        field.SetValue("secret");
        slideFrom(0, earlierPressEnd);
        EXPECT_TRUE(field.IsSelected());
        slideFrom(95, TouchPhase::Ended);
        InputRouter::Get().Text("*");
        EXPECT_EQ(field.Value(), "secret");
    }
    EXPECT_EQ(clicks, 2) << "the finger was lifted on the button";
}

/// A hidden password shows two dots for an emoji. If a click between them split the emoji, the user wouldn't notice,
/// and couldn't sign in again.
TEST_F(WidgetTest, ClickIntoAHiddenPasswordKeepsItsEmoji) {
    Load(R"(
        <object name="field" size="100 40"><Label fontSize="20" alignment="Left"/><InputField inputType="Password"/></object>)");
    auto& field = Get<InputField>("field");
    field.label->bitmapFont = std::make_shared<BitmapFont>(FixedFont());
    for (float x = -50; x <= 0; x += 5) {
        field.SetValue("ab😀");
        Tap({x, 0});
        InputRouter::Get().Text("*");
        std::string rest = field.Value();
        std::erase(rest, '*');
        EXPECT_EQ(rest, "ab😀") << x;
        field.Deselect();
        WaitAfterTap();
    }
}

TEST_F(WidgetTest, CharacterBeforeTheCaretStaysVisibleInALongText) {
    Load(R"(<object name="field" size="100 40"><Label fontSize="20"/><InputField/></object>)");
    auto& field = Get<InputField>("field");
    auto& label = *field.label;
    label.bitmapFont = std::make_shared<BitmapFont>(FixedFont());
    const std::string text = "abcdefghijklmnopqrst";
    auto press = [](Key key) { InputRouter::Get().PressKey(key); };
    field.SetValue(text);
    field.Select();
    for (size_t left = text.size(); left > 0; --left) {
        EXPECT_EQ(label.text.size(), std::min<size_t>(left, 10));
        EXPECT_EQ(label.text.back(), text[left - 1]);
        press(Key::Backspace);
    }
    field.SetValue(text);
    press(Key::End);
    for (size_t caret = text.size(); caret > 1; --caret) {
        EXPECT_NE(label.text.find(text[caret - 1]), std::string::npos) << "the character before the caret is visible";
        press(Key::Left);
    }
    field.Deselect();
    Tap({-20, 0});
    InputRouter::Get().Text("*");
    EXPECT_EQ(field.Value(), "abc*defghijklmnopqrst")
        << "inserted at the tapped character, although the text has scrolled";
}

TEST_F(WidgetTest, TabSelectsAndMarksTheNextTextField) {
    Load(R"(<object name="a" template="widgets/InputField"/>
            <object name="off" active="false" template="widgets/InputField"/>
            <object name="b" template="widgets/InputField" position="0 -100"/>)");
    auto selected = [&] {
        std::string names;
        for (std::string name : {"a", "off", "b"})
            names += At(name + "/mark").IsActive() && Get<InputField>(name).IsSelected() ? name : "";
        return names;
    };
    EXPECT_EQ(selected(), "");
    Get<InputField>("a").Select();
    EXPECT_EQ(selected(), "a");
    for (bool shift : {false, true}) {
        InputRouter::Get().PressKey(Key::Tab, shift);
        EXPECT_EQ(selected(), "b");
        InputRouter::Get().PressKey(Key::Tab, shift);
        EXPECT_EQ(selected(), "a");
    }
}

TEST_F(WidgetTest, TypingAfterTabReplacesTheFieldsText) {
    Load(R"(<object name="name" template="widgets/InputField"/>
            <object name="mail" template="widgets/InputField"><InputField validation="Email"/></object>)");
    auto& router = InputRouter::Get();
    auto& mail = Get<InputField>("mail");
    mail.SetValue("first@home");
    Get<InputField>("name").Select();
    router.PressKey(Key::Tab);
    router.Text(" "); // a space isn't allowed in an e-mail address, so the field must keep its text
    EXPECT_EQ(mail.Value(), "first@home");
    router.Text("second@home");
    EXPECT_EQ(mail.Value(), "second@home");
    router.Text("third@home");
    EXPECT_EQ(mail.Value(), "second@homethird@home") << "only the first typing after Tab replaces the text";
}

/// If the field left out wrong characters, users wouldn't notice that the keyboard layout is wrong.
TEST_F(WidgetTest, EmailFieldShowsAllVisibleCharacters) {
    Load(R"(<object name="mail" template="widgets/InputField"><InputField validation="Email"/></object>)");
    auto& mail = Get<InputField>("mail");
    const std::pair<const char*, const char*> cases[] = {
        {"ann@example,org", "ann@example,org"},
        {"фтт\"учфьзду", "фтт\"учфьзду"}, // typed with the Russian keyboard layout
        {"ａｎｎ＠example。org", "ａｎｎ＠example。org"},
        {"𝐚nn😀@example.org", "𝐚nn😀@example.org"},
        {" \uFEFFann\u00A0@exam\u00ADple\u200B.\u2028org\t\r\n", "ann@example.org"},
    };
    for (const auto& [typed, shown] : cases) {
        mail.SetValue("");
        mail.Select();
        InputRouter::Get().Text(typed);
        EXPECT_EQ(mail.Value(), shown);
    }
}

TEST_F(WidgetTest, PopupListOpensSelectsAndRaisesEvents) {
    Load(R"(<object name="level" template="widgets/PopupList"><PopupList items="Easy, Hard" value="Easy"/></object>)");
    auto& list = Get<PopupList>("level");
    std::vector<bool> opened;
    list.onOpenChange.Add(engine::Callback<>([&] { opened.push_back(list.GetIsOpen()); }));
    list.onChange.Add({list.label.Get(), &Label::SetCurrentSelection});
    Tap({0, 0});
    EXPECT_TRUE(list.GetIsOpen());
    Frame();
    Frame();
    auto& second = *engine::World::Get().FindObject("ui/menu/frame/list/1");
    Tap(glm::vec2(second.transform.Position()));
    EXPECT_EQ(list.Value(), "Hard");
    EXPECT_EQ(list.label->text, "Hard");
    EXPECT_FALSE(InputRouter::Get().PressKey(Key::Back));
    Frame();
    Tap({0, 0});
    EXPECT_TRUE(InputRouter::Get().PressKey(Key::Back));
    EXPECT_EQ(opened, (std::vector{true, false, true, false}));
    Frame();
    Tap({0, 0});
    Frame();
    Tap({0, 500});
    EXPECT_FALSE(list.GetIsOpen()) << "a tap outside closes the list";
}

TEST_F(WidgetTest, DestroyedPopupListClosesItsMenu) {
    Load(R"(<object name="level" template="widgets/PopupList"><PopupList items="Easy, Hard" value="Easy"/></object>)");
    Tap({0, 0});
    EXPECT_TRUE(engine::World::Get().FindObject("ui/menu"));
    At("level").Destroy();
    Frame();
    EXPECT_FALSE(engine::World::Get().FindObject("ui/menu")) << "it would cover the whole screen";
}

TEST_F(WidgetTest, ToggleGroupKeepsOneToggleOn) {
    Load(R"(
        <object name="a" size="40 40"><Widget/><Toggle group="7" value="true"/></object>
        <object name="b" size="40 40" position="100 0"><Widget/><Toggle group="7"/></object>)");
    Tap({100, 0});
    EXPECT_FALSE(Get<Toggle>("a").Value());
    Tap({100, 0});
    EXPECT_TRUE(Get<Toggle>("b").Value()) << "one toggle of the group stays on";
}

TEST_F(WidgetTest, ThumbOfAHiddenToggleShowsTheValue) {
    Load(R"(
        <object name="page" active="false"><object name="a" size="100 40"><Widget/><Toggle thumb="#thumb" travel="40 0"/>
          <object name="thumb" position="-20 0" size="30 30"><Widget/></object></object></object>)");
    for (bool on : {true, false}) {
        At("page").SetActive(false);
        Get<Toggle>("page/a").SetValue(on);
        At("page").SetActive(true);
        EXPECT_EQ(At("page/a/thumb").transform.LocalPosition().x, on ? 20 : -20);
    }
}

TEST_F(WidgetTest, ThumbOfANewProgressBarShowsTheValue) {
    Load(R"(
        <object name="bar" size="200 20"><Widget/><ProgressBar value="1" foreground="#done" thumb="#thumb"/>
          <object name="done"><Image inset="0" sprite="plain"/></object>
          <object name="thumb" size="30 30"><Widget/></object></object>)");
    EXPECT_EQ(At("bar/thumb").transform.LocalPosition().x, 100);
}

TEST_F(WidgetTest, WheelPickerWrapsAround) {
    Load(R"(
        <object name="wheel" size="100 300" position="0 300"><Widget/><WheelPicker maxValue="23" rowHeight="60"/></object>)");
    auto& wheel = Get<WheelPicker>("wheel");
    Touch(TouchPhase::Began, {0, 300});
    Touch(TouchPhase::Moved, {0, 240});
    EXPECT_TRUE(wheel.IsMoving());
    for (int i = 0; i < 20; ++i)
        Frame();
    Touch(TouchPhase::Ended, {0, 240});
    for (int i = 0; i < 100; ++i)
        Frame();
    EXPECT_FALSE(wheel.IsMoving());
    EXPECT_EQ(wheel.CurrentValue(), 23);
    for (int i = 0; i < 8; ++i) { // slow scrolling on a touchpad
        InputRouter::Get().Scroll(Pixels({0, 300}), -0.25f);
        Frame();
    }
    EXPECT_EQ(wheel.CurrentValue(), 1);
}

TEST_F(WidgetTest, GridSortsItsCellsByName) {
    Load(R"(
        <object name="grid" position="0 -300"><Grid cellWidth="100" cellHeight="50" maxPerLine="2" sorting="Alphabetic"/>
          <object name="3"/><object name="1"/><object name="2"/></object>)");
    EXPECT_EQ(glm::vec2(At("grid/2").transform.LocalPosition()), glm::vec2(100, 0));
    EXPECT_EQ(glm::vec2(At("grid/3").transform.LocalPosition()), glm::vec2(0, -50));
}

TEST_F(WidgetTest, DrawListContainsVisibleWidgetsFromBottomToTop) {
    Load(R"(
        <object name="dialog" size="100 100"><Panel depth="5" alpha="0.5"/><Image sprite="plain" color="0 0 1 1"/></object>
        <object name="ground" size="300 400"><Image sprite="plain" color="1 0 0 1"/></object>
        <object name="list" size="200 100"><Panel clips="true"/>
          <object name="row" size="200 300"><Image sprite="plain" color="0 1 0 1"/></object>
          <object name="far" size="200 100" position="0 -300"><Image sprite="plain" color="0 1 0 1"/></object></object>
        <object name="clear" size="100 100"><Image sprite="plain" color="1 1 1 0"/></object>
        <object name="off" size="100 100" active="false"><Image sprite="plain"/></object>)");
    using Quad = std::tuple<int, int, int, int, glm::vec2, glm::vec2>; // colour, size, and size of the visible part
    const auto quads = [] {
        std::vector<Quad> all;
        const auto drawList = Drawn();
        const auto* corners = drawList->vertices.data();
        for (const auto& batch : drawList->batches)
            for (size_t i = 0; i < batch.quadCount; ++i, corners += 4) {
                const auto& [r, g, b, a] = corners->color;
                const glm::vec2 size = glm::abs(corners[2].position - corners[0].position);
                all.emplace_back(r, g, b, a, size, batch.clip ? batch.clip->Size() : size);
            }
        return all;
    };
    const Quad red{255, 0, 0, 255, {300, 400}, {300, 400}}, green{0, 255, 0, 255, {200, 300}, {200, 100}},
        blue{0, 0, 255, 128, {100, 100}, {100, 100}};
    EXPECT_EQ(quads(), (std::vector{red, green, blue}));
    const auto before = Drawn();
    Frame();
    EXPECT_EQ(Drawn(), before) << "the draw list stays the same if nothing has changed";
    Get<Panel>("dialog").depth = -1;
    Frame();
    EXPECT_EQ(quads(), (std::vector{red, blue, green}));
    At("ground").transform.SetLocalPosition({20, 0, 0});
    Frame();
    const auto& corners = Drawn()->vertices;
    EXPECT_EQ((corners[0].position + corners[2].position) / 2.0f, glm::vec2(20, 0));
}

TEST_F(WidgetTest, ButtonColourShowsItsState) {
    Load(R"(<object name="a" size="100 100"><Image sprite="plain" color="1 0 0 1"/>
              <Button hover="0 1 0 1" pressed="0 0 1 1" disabledColor="0 0 0 1" duration="0.1"/></object>)");
    const engine::Color own(1, 0, 0, 1), hover(0, 1, 0, 1), pressed(0, 0, 1, 1), disabled(0, 0, 0, 1);
    auto& button = Get<Button>("a");
    const auto color = [](float seconds) {
        Frame(seconds);
        return Get<Image>("a").color;
    };
    EXPECT_EQ(color(1), own);
    InputRouter::Get().Hover(Pixels({0, 0}));
    EXPECT_EQ(color(1), hover);
    Touch(TouchPhase::Began, {0, 0});
    EXPECT_EQ(color(0.05f), engine::Lerp(hover, pressed, 0.5f));
    EXPECT_EQ(color(1), pressed);
    Touch(TouchPhase::Ended, {0, 0});
    InputRouter::Get().Hover(Pixels({300, 0}));
    EXPECT_EQ(color(1), own);
    button.SetEnabled(false);
    EXPECT_EQ(color(0), disabled);
    button.SetEnabled(true);
    EXPECT_EQ(color(0), own);
}

/// New widgets reuse the memory of destroyed ones, and must still be drawn with their own colours.
TEST_F(WidgetTest, NewWidgetsInReusedMemoryAreDrawnCorrectly) {
    Load(R"(<object name="row" active="false" size="100 100"><Image sprite="plain"/></object>)");
    for (int shade = 0; shade < 10; ++shade) {
        auto& row = engine::World::Get().Instantiate(At("row"), At("row").Parent());
        row.Get<Widget>()->color = engine::Color(float(shade) / 10, 0, 0, 1);
        row.SetActive(true);
        Frame();
        EXPECT_EQ(Drawn()->vertices.at(0).color[0], int(float(shade) / 10 * 255 + 0.5f));
        row.Destroy();
        Frame();
    }
}

TEST_F(WidgetTest, ImagesAdoptTheSizeAndAspectRatioOfTheirPicture) {
    Load(R"(<object name="a" size="100 100"><Image/></object>)");
    auto& image = Get<Image>("a");
    image.SetTexture(std::make_shared<engine::Texture>(101, 51));
    image.MakePixelPerfect();
    EXPECT_EQ(image.LocalSize(), glm::vec2(102, 52));
    auto area = image.DrawingDimensions();
    EXPECT_NEAR(area.max.x, 51 - 102 / 101.f, 1e-4f);
    EXPECT_NEAR(area.max.y, 26 - 52 / 51.f, 1e-4f);
    image.SetTexture(std::make_shared<engine::Texture>(200, 100));
    image.SetSize(100, 100);
    image.fixedAspect = true;
    image.Refresh(1);
    EXPECT_EQ(image.drawRegion, glm::vec4(0, 0.25f, 1, 0.75f));

    image.border = {7, 0, 8, 0};
    image.type = SpriteType::Sliced;
    EXPECT_EQ(image.MinWidth(), 16);
    auto gradient = Palette::GenerateGradientTexture(Palette::ColorsVeltraBgGradient);
    EXPECT_EQ(gradient->Pixels()[4], 242) << "the first row of colours is at the top";
    EXPECT_EQ(gradient->Pixels()[0], 235);
}
