#include "DialogFixture.h"

#include "engine/net/Network.h"
#include "framework/ApplicationReports.h"

namespace ui::shell {

using engine::Callback;

static const std::string shortText = "Your progress is saved.";
static const std::string longText =
    "The phone can’t find your headband. Switch it on, keep it within two metres, and look whether another phone is "
    "connected to it. If that doesn’t help, switch the headband off, wait for ten seconds, and switch it on again. "
    "Your "
    "progress is saved, so nothing is lost meanwhile.";

TEST_F(DialogTest, NewDialogReplacesOpenDialogWithoutCallbacks) {
    int first = 0, yes = 0, no = 0;
    Popup().ShowRenameDialog("First", "Name", "", "Anna", Callback<std::string>([&](auto) { ++first; }),
                             Callback<>([&] { ++first; }));
    RunFrames(3);
    Popup().ShowYesNoDialog("Second", shortText, Callback<>([&] { ++yes; }), Callback<>([&] { ++no; }), false,
                            engine::Color(1, 0, 0, 1));
    EXPECT_FALSE(BackKeyWorks());
    EXPECT_FALSE(At("renameInput").IsActiveInHierarchy());
    Tap("rightButton");
    EXPECT_TRUE(Popup().IsOpen()) << "input must be ignored until the dialog is visible";
    RunFrames(30);
    EXPECT_EQ(Shown("rightButton")->color, engine::Color(1, 0, 0, 1));
    Tap("rightButton");
    EXPECT_FALSE(Popup().IsOpen());
    EXPECT_FALSE(At("center").IsActiveInHierarchy());
    EXPECT_TRUE(BackKeyWorks());
    EXPECT_EQ(std::tuple(first, yes, no), std::tuple(0, 1, 0));

    Popup().ShowYesNoDialog("Third", shortText, {}, Callback<>([&] { ++no; }));
    RunFrames(3);
    Tap("close");
    EXPECT_TRUE(Popup().IsOpen()) << "input must be ignored until the dialog is visible";
    RunFrames(30);
    EXPECT_EQ(Shown("rightButton")->color, widgets::Palette::ColorVeltra);
    Tap("close");
    EXPECT_EQ(no, 1);

    Popup().ShowQuitDialog({});
    Load();
    EXPECT_TRUE(BackKeyWorks()) << "destroying an open dialog must enable the back key";
}

TEST_F(DialogTest, BackKeyWorksLikeCloseButton) {
    int no = 0, screen = 0;
    framework::AndroidBackBtnHandler::Instance()->AddCallback(Callback<>([&] { ++screen; }));
    Popup().ShowYesNoDialog("Leave?", shortText, {}, Callback<>([&] { ++no; }));
    PressBack();
    EXPECT_TRUE(Popup().IsOpen()) << "input must be ignored until the dialog is visible";
    RunFrames(30);
    PressBack();
    EXPECT_EQ(std::tuple(no, screen), std::tuple(1, 0));
    PressBack();
    EXPECT_EQ(screen, 1);

    Popup().ShowOneButtonsDialog("No way around", shortText, "Try again", {}, {.crossBtnEnabled = false});
    RunFrames(30);
    PressBack();
    EXPECT_TRUE(Popup().IsOpen());
}

TEST_F(DialogTest, OpenDialogFollowsLanguageChange) {
    auto isRussian = [] {
        return framework::SLocalizationManager::Instance().CurrentLocalizationLanguageName() == "RU";
    };
    Popup().ShowYesNoDialog(GetString("title_logout"), [=] { return isRussian() ? longText : shortText; }, {});
    RunFrames(30);
    const std::string title = Shown("title")->PrintedText(), yes = Shown("rightButton")->PrintedText();
    engine::Phone::Get().SetSystemLanguage("Russian");
    framework::SLocalizationManager::Instance().Init();
    RunFrames(3);
    EXPECT_NE(Shown("title")->PrintedText(), title);
    EXPECT_NE(Shown("rightButton")->PrintedText(), yes);
    EXPECT_GT(float(At("center").Get<widgets::Widget>()->Height()), Shown("message")->PrintedSize().y)
        << "the dialog must grow with its text";
}

/// If a large font or a language with long words makes the text too long for the screen, the text must shrink.
TEST_F(DialogTest, TextTooLongForScreenShrinks) {
    std::string text = longText;
    for (int i = 0; i < 3; ++i)
        text += text;
    Popup().ShowYesNoDialog("Rules", text, {}, {});
    RunFrames(30);
    EXPECT_LE(Shown("message")->PrintedSize().y, float(At("center").Get<widgets::Widget>()->Height()));
    EXPECT_LT(At("center").Get<widgets::Widget>()->Height(), widgets::UiRoot::ScreenSizeInUnits().y - 300)
        << "the dialog must leave space for the buttons";
}

/// The callback of a dialog opens the next dialog, which must fade in and stay open.
TEST_F(DialogTest, CallbackCanOpenNextDialog) {
    int done = 0;
    Popup().ShowOneButtonsDialog(
        "First", shortText, "Next",
        Callback<>([&] { Popup().ShowOneButtonsDialog("Second", shortText, "End", Callback<>([&] { ++done; })); }));
    RunFrames(30);
    Tap("oneButton");
    EXPECT_EQ(Frame().Alpha(), 0);
    RunFrames(3);
    EXPECT_EQ(Frame().Alpha(), 0) << "the fade-in of the first dialog must not affect the second one";
    RunFrames(30);
    EXPECT_EQ(Frame().Alpha(), 1);
    Tap("close");
    EXPECT_EQ(done, 1);
}

TEST_F(DialogTest, RenameAndTimeDialogsReturnInput) {
    std::string name = "untouched";
    Popup().ShowRenameDialog("Your name", "Name", "Name", "Anna",
                             Callback<std::string>([&](auto text) { name = text; }));
    RunFrames(30);
    auto& field = *Popup().GetObject().GetInSubtree<widgets::InputField>();
    EXPECT_EQ(field.Value(), "Anna");
    EXPECT_EQ(Shown("renameLabel")->text, "Name");
    widgets::InputRouter::Get().Text("Olga");
    Tap("rightButton");
    EXPECT_EQ(name, "Olga");

    Popup().ShowRenameDialog("Your name", "Name", "Name", name, Callback<std::string>([&](auto text) { name = text; }));
    RunFrames(30);
    widgets::InputRouter::Get().Text("Ida");
    EXPECT_TRUE(widgets::InputRouter::Get().PressKey(widgets::Key::Enter));
    EXPECT_EQ(name, "Ida");

    Popup().ShowRenameDialog("Your name", "Name", "Name", name, {});
    RunFrames(30);
    EXPECT_TRUE(widgets::InputRouter::Get().PressKey(widgets::Key::Back));
    EXPECT_FALSE(Popup().IsOpen());

    for (auto [entered, given] : {std::pair("1", 2), {"10", 10}, {"", 0}, {"99999999999", 0}}) {
        int time = 0;
        Popup().ShowSetTimeDialog("Time", "minutes", 2, 5, Callback<int>([&](int value) { time = value; }), {}, 11);
        RunFrames(30);
        Popup().GetObject().GetInSubtree<widgets::InputField>()->SetValue(entered);
        widgets::InputRouter::Get().PressKey(widgets::Key::Enter);
        EXPECT_EQ(time, given) << entered;
        EXPECT_FALSE(Popup().IsOpen());
    }
}

TEST_F(DialogTest, ScheduleDialogReturnsTimeAndDays) {
    std::vector<int> days;
    int hour = 0;
    Popup().ShowNotifyScheduleDialog("Reminder", "Time", "Days", {"Mo", "Tu", "We", "Th", "Fr", "Sa", "Su"},
                                     PopupDialog::ScheduleCallback([&](int h, int, auto chosen) {
                                         hour = h;
                                         days = chosen;
                                     }));
    RunFrames(30);
    for (auto* day : {"days/5", "days/3", "days/0", "days/3"})
        Tap(day);
    Tap("oneButton");
    EXPECT_EQ(hour, 19);
    EXPECT_EQ(days, (std::vector<int>{0, 5}));
}

TEST_F(DialogTest, SingleSelectionListUnselectsPreviousRow) {
    Popup().ShowNotifyScheduleDialog("", "", "", {"One", "Two", "Three"}, {});
    RunFrames(30);
    auto& list = *Popup().GetObject().GetInSubtree<ToggledLabelListSelector>();
    list.isAllowMultiselect = false;
    EXPECT_EQ(list.SelectedItem(), nullptr);
    Tap("days/0");
    Tap("days/2");
    EXPECT_EQ(list.SelectedI(), 2);
    EXPECT_EQ(list.SelectedItems(), std::vector{list.SelectedItem()});
    RunFrames(30); // otherwise, the next tap would count as the second half of a double tap
    Tap("days/2");
    EXPECT_EQ(list.SelectedI(), -1);
}

/// Dialogs open links only if `urlClick` is set, and only if the link is a web page.
TEST_F(DialogTest, OpensOnlyWebPagesAndOnlyIfTheDialogAllowsLinks) {
    for (auto [url, mayOpen, opens] : {std::tuple("https://example.org/rules", true, true),
                                       {"https://example.org/rules", false, false},
                                       {"file:///etc/passwd", true, false}}) {
        const std::string text = "[url=" + std::string(url) + "]A link that is as wide as the whole text[/url]";
        Popup().ShowOneButtonsDialog("Rules", text, "OK", {}, {.urlClick = mayOpen});
        RunFrames(30);
        engine::LogCapture log;
        Tap("message");
        const auto entries = log.Entries();
        EXPECT_EQ(std::ranges::any_of(entries, [](auto& each) { return each.text.starts_with("Opening "); }), opens)
            << url << mayOpen;
        EXPECT_TRUE(Popup().IsOpen());
    }
}

TEST_F(DialogTest, SensorListStaysOpenWhenSearchingAgain) {
    Callback<> hide;
    int searches = 0;
    Popup().ShowDeviceListDialog("Sensors", {{}, {}, {}}, Callback<>([&] { ++searches; }), {}, hide);
    RunFrames(30);
    EXPECT_TRUE(BackKeyWorks());
    EXPECT_EQ(At("center").Get<widgets::Widget>()->Height(), 455);
    EXPECT_TRUE(At("repeat").IsActive());
    EXPECT_FALSE(At("cross").IsActive()) << "a button to search again replaces the cross";
    Tap("close");
    EXPECT_EQ(searches, 1);
    EXPECT_TRUE(Popup().IsOpen());
    hide();
    EXPECT_FALSE(Popup().IsOpen());
}

TEST_F(DialogTest, LongToastStaysUntilAnotherOneWaits) {
    auto& toast = *ToastDialog::Instance();
    const auto isShown = [](const std::string& expected) {
        return At("slide", "ToastDialog").transform.LocalPosition().y < 0 &&
               At("slide/message/text", "ToastDialog").Get<widgets::Label>()->text == expected;
    };
    const std::string text =
        "Your data could not be saved. Is the disk full, disconnected or in use by another program?";
    toast.Show(framework::ToastMsgType::Info, text);
    RunFrames(60 * 5);
    EXPECT_TRUE(isShown(text));
    toast.Show(framework::ToastMsgType::Error, "error");
    RunFrames(30);
    EXPECT_TRUE(isShown("error"));
}

TEST_F(DialogTest, ToastsAppearOneAfterAnother) {
    auto& toast = *ToastDialog::Instance();
    auto text = [&] { return At("slide/message/text", "ToastDialog").Get<widgets::Label>()->text; };
    auto y = [&] { return At("slide", "ToastDialog").transform.LocalPosition().y; };
    for (auto* each : {"one", "one", "two", "one", "three"})
        toast.Show(framework::ToastMsgType::Info, each);
    for (auto* each : {"one", "two", "three"}) {
        RunFrames(60);
        EXPECT_EQ(text(), each);
        EXPECT_LT(y(), 0);
        RunFrames(60 * 2 + 25);
    }
    RunFrames(60);
    EXPECT_GT(y(), 500);

    toast.InitProgress({1}, {"a"}, 1, false);
    toast.Request(&ToastDialog::HideMsgAndProgress);
    toast.Request([](ToastDialog& shown) { shown.OnNetworkFailover("No network", "", {}); });
    for (auto* each : {"four", "five"})
        toast.Request([each](ToastDialog& shown) { shown.Show(framework::ToastMsgType::Error, each); });
    RunFrames(60);
    EXPECT_TRUE(At("panel", "ToastDialog").IsActive());
    EXPECT_EQ(text(), "four");
    toast.HideMsgAndProgress();
    RunFrames(60);
    EXPECT_EQ(text(), "five");
    toast.Show(framework::ToastMsgType::Info, "six");
    toast.HideMsgAndProgress();
    RunFrames(60);
    EXPECT_EQ(text(), "six") << "HideMsgAndProgress() must show the queued message";
    toast.HideMsgAndProgress();
    RunFrames(60);
    EXPECT_GT(y(), 500);
}

TEST_F(DialogTest, DownloadProgressIsWeightedBySize) {
    auto& toast = *ToastDialog::Instance();
    auto& percent = *At("progress/percent", "ToastDialog").Get<widgets::Label>();
    const int64_t mb = 1 << 20, gb = 1 << 30;
    toast.InitProgress({100 * mb, 300 * mb}, {"a", "b"}, 400 * mb, false);
    toast.OnProgressSecond("a", 0.5f);
    EXPECT_EQ(percent.text, "12 % ");
    EXPECT_FLOAT_EQ(At("progress/bar", "ToastDialog").Get<widgets::ProgressBar>()->Value(), 0.125f);
    toast.InitProgress({gb - 300 * mb, 300 * mb}, {"a", "b"}, gb, true);
    toast.OnProgressSecond("unknown", 0.5f);
    toast.OnProgressSecond("b", 1);
    EXPECT_EQ(percent.text, "29 %    300 MB of 1 GB ");
    RunFrames(30);
    toast.OnProgressMain("b", 1);
    RunFrames(30);
    EXPECT_FALSE(percent.GetObject().IsActiveInHierarchy());
}

struct CountedEvents : framework::IReportService {
    int events = 0;
    void ReportException(const std::string&) override {}
    void SetCrashReportKey(const std::string&, const std::string&) override {}
    void LogEvent(const std::string& name, const Parameters&) override { events += name == "failover_max_auto_fail"; }
};

TEST_F(DialogTest, LostNetworkIsRetriedUntilReconnected) {
    auto reports = std::make_shared<CountedEvents>();
    framework::ApplicationReports::UseService(reports);
    engine::Network::Get().SetState(engine::NetworkState::Off);
    int back = 0;
    auto& toast = *ToastDialog::Instance();
    toast.OnNetworkFailover("No network", "lost", Callback<>([&] { ++back; }));
    toast.OnNetworkFailover("Refused", "lost again", Callback<>([&] { back += 100; }));
    auto& retry = At("retry", "ToastDialog");
    const auto text = [&]() -> std::string { return At("panel", "ToastDialog").GetInSubtree<widgets::Label>()->text; };
    for (int series = 1; series <= 2; ++series) {
        RunFrames(60 * 17);
        EXPECT_FALSE(retry.IsActiveInHierarchy()) << "the button must be hidden during automatic attempts";
        EXPECT_TRUE(At("spinner", "ToastDialog").IsActiveInHierarchy());
        EXPECT_EQ(text(), "No network");
        RunFrames(60 * 5);
        EXPECT_TRUE(retry.IsActiveInHierarchy());
        EXPECT_FALSE(At("spinner", "ToastDialog").IsActive());
        EXPECT_EQ(text(), GetString("start_repeat_attempt_text"));
        EXPECT_EQ(reports->events, 1);
        if (series == 2)
            engine::Network::Get().SetState(engine::NetworkState::On);
        Tap("retry", "ToastDialog");
    }
    RunFrames(60 * 3);
    EXPECT_EQ(back, 1);
    EXPECT_FALSE(At("panel", "ToastDialog").IsActive());
    toast.OnNetworkFailover("No network", "lost another time", {});
    EXPECT_TRUE(At("panel", "ToastDialog").IsActive()) << "another failure must show the bar again";
    framework::ApplicationReports::UseService(nullptr);
}

TEST_F(DialogTest, SavesScreenshotsOfAllDialogsForReview) {
    TakeAll("English", {1080, 1920}, 0);
    TakeAll("Russian", {1080, 2340}, 80);
}

} // namespace ui::shell
