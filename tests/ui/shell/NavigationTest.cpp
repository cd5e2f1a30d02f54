#include "ShellFixture.h"

#include "ui/shell/navigation/BiofeedbackUISignals.h"

#include <random>
#include <set>

namespace ui::shell {

using enum EUIScreens;

namespace {

struct Way {
    EUIScreens from, to;
    std::string_view signal;
};
const std::vector<Way> ways = {
    {WelcomScreen, LoginScreen, "WS_WelcomeToLoginButtonPressed"},
    {WelcomScreen, DeviceSelectionScreen, "WS_WelcomeToSelectDeviceButtonPressed"},
    {WelcomScreen, MethodsSelectionScreenOne, "WS_WelcomeToMethodSelectButtonPressed"},
    {LoginScreen, RegistrationScreen, "LS_RegistrationButtonPressed"},
    {LoginScreen, EmailLoginScreen, "LS_LoginToEmailLoginPressed"},
    {LoginScreen, DeviceSelectionScreen, "LS_LoginToSelectDeviceButtonPressed"},
    {LoginScreen, MethodsSelectionScreenOne, "LS_LoginToMethodSelectButtonPressed"},
    {EmailLoginScreen, RegistrationScreen, "ELS_RegistrationButtonPressed"},
    {EmailLoginScreen, LoginScreen, "ELS_EmailLoginToLoginPressed"},
    {EmailLoginScreen, DeviceSelectionScreen, "ELS_LoginToSelectDeviceButtonPressed"},
    {EmailLoginScreen, MethodsSelectionScreenOne, "ELS_LoginToMethodSelectButtonPressed"},
    {RegistrationScreen, LoginScreen, "RS_RegistrationEnded"},
    {RegistrationScreen, LoginScreen, "RS_LoginButtonPressed"},
    {RegistrationScreen, EmailLoginScreen, "RS_EmailLoginButtonPressed"},
    {DeviceSelectionScreen, MethodsSelectionScreenOne, "DS_DeviceSelectToMethodSelectButtonPressed"},
    {MethodsSelectionScreenOne, MethodsSelectionScreenTwo, "MSS_MethodEntryToSelectionTwoPressed"},
    {MethodsSelectionScreenOne, MethodsDetailsScreen, "MSS_MethodEntryToDetailPressed"},
    {MethodsSelectionScreenOne, ProfileScreen, "MSS_ProfileButtonPressed"},
    {MethodsSelectionScreenTwo, MethodsSelectionScreenOne, "MSS_MethodEntryToSelectionOnePressed"},
    {MethodsSelectionScreenTwo, MethodsDetailsScreen, "MSS_MethodEntryToDetailPressed"},
    {MethodsSelectionScreenTwo, ProfileScreen, "MSS_ProfileButtonPressed"},
    {MethodsDetailsScreen, MethodsSelectionScreenOne, "MDS_BackToSelectionOneButtonPressed"},
    {MethodsDetailsScreen, MethodsSelectionScreenTwo, "MDS_BackToSelectionTwoButtonPressed"},
    {MethodsDetailsScreen, StatisticsScreen, "MDS_StatisticButtonPressed"},
    {MethodsDetailsScreen, GameSelectionScreen, "MDS_DownloadButtonPressed"},
    {MethodsDetailsScreen, GameSelectionScreen, "MDS_UpdateButtonPressed"},
    {MethodsDetailsScreen, GameStartScreen, "MDS_SelectButtonPressed"},
    {GameSelectionScreen, MethodsDetailsScreen, "AppBack"},
    {GameSelectionScreen, GameStartScreen, "GSelection_Downloaded"},
    {GameStartScreen, MethodsDetailsScreen, "AppBack"},
    {GameStartScreen, AchivementsScreen, "GStart_AchivementButtonClick"},
    {GameStartScreen, DeviceSearchScreen, "GStart_StartButtonClick"},
    {GameStartScreen, VeltraPreparationScreen, "GStart_StartGameButtonClick"},
    {AchivementsScreen, GameStartScreen, "AppBack"},
    {StatisticsScreen, MethodsDetailsScreen, "AppBack"},
    {ProfileScreen, MethodsSelectionScreenOne, "PS_BackToSelectionOneButtonPressed"},
    {ProfileScreen, MethodsSelectionScreenTwo, "PS_BackToSelectionTwoButtonPressed"},
    {ProfileScreen, LoginScreen, "PS_LogoutButtonPressed"},
    {ProfileScreen, DeviceSelectionScreen, "PS_SelectDeviceButtonPressed"},
    {ProfileScreen, DeviceSearchScreen, "PS_StartTestWithSeachButtonPressed"},
    {ProfileScreen, VeltraPreparationScreen, "PS_StartTestWithoutSeachButtonPressed"},
    {DeviceSearchScreen, VeltraPreparationScreen, "DSS_DeviceSelectedComplete"},
    {DeviceSearchScreen, GameStartScreen, "AppBack"},
    {DeviceSearchScreen, GameStartScreen, "DSS_GameCalibrationCanceled"},
    {DeviceSearchScreen, ProfileScreen, "DSS_DeviceTestCanceled"},
    {VeltraPreparationScreen, GameStartedScreen, "DPS_StartMonitoringPressed"},
    {VeltraPreparationScreen, DeviceCalibrationScreen, "DPS_StartCalibrationPressed"},
    {VeltraPreparationScreen, DeviceSearchScreen, "DPS_OtherDevicePressed"},
    {VeltraPreparationScreen, GameStartScreen, "AppBack"},
    {VeltraPreparationScreen, GameStartScreen, "DPS_GameCalibrationCanceled"},
    {VeltraPreparationScreen, ProfileScreen, "DPS_DeviceTestCanceled"},
    {DeviceCalibrationScreen, GameStartedScreen, "DCS_DeviceCalibrationComplete"},
    {DeviceCalibrationScreen, ProfileScreen, "DCS_DeviceTestComplete"},
    {DeviceCalibrationScreen, VeltraPreparationScreen, "AppBack"},
    {GameResultsScreen, GameStartScreen, "GRS_ClosePressed"},
    {GameStartedScreen, GameStartScreen, "AppBack"},
};

/// Returns the first step of the shortest path to an untested transition, or null if there is no path.
const Way* NextWay(EUIScreens here, const std::set<const Way*>& open) {
    std::vector<std::pair<EUIScreens, const Way*>> reached{{here, nullptr}};
    for (size_t i = 0; i < reached.size(); ++i)
        for (auto& way : ways) {
            auto [place, first] = reached[i];
            if (way.from != place)
                continue;
            if (open.contains(&way))
                return first ? first : &way;
            if (std::ranges::find(reached, way.to, [](auto& each) { return each.first; }) == reached.end())
                reached.emplace_back(way.to, first ? first : &way);
        }
    return nullptr;
}

} // namespace

/// After each transition, only the target screen is visible, and it accepts touches.
TEST_F(ShellTest, EachTransitionOpensItsScreen) {
    std::set<const Way*> open;
    for (auto& way : ways)
        open.insert(&way);
    Start();
    cloud::ContentDataManager::Instance()->LoadAllFromBuildIn(false);
    SelectGame(); // without a selected game, the game's page closes at once
    for (int starts = 0; !open.empty();) {
        auto* way = NextWay(Current(), open);
        if (!way) { // no untested transition can be reached from this screen, so restart the application
            ASSERT_LT(++starts, 10) << "the test finds no path to " << (*open.begin())->signal;
            StartElsewhere();
            continue;
        }
        SCOPED_TRACE(engine::EnumName(way->from) + ", " + std::string(way->signal));
        open.erase(way);
        BiofeedbackUISignals::Find(way->signal)->Raise();
        RunFrames(30);
        ASSERT_EQ(engine::EnumName(Current()), engine::EnumName(way->to));
        ExpectOnlyCurrentShows();
    }
}

/// If the sizes differed, screens would resize during the first transition.
TEST_F(ShellTest, HiddenScreensHaveSizeOfVisibleScreen) {
    Start();
    auto heightOf = [](EUIScreens type) {
        return Display().GetMapedUIScreen(type)->GetObject().Get<widgets::Widget>()->Height();
    };
    EXPECT_GE(heightOf(WelcomScreen), 1334);
    EXPECT_EQ(heightOf(LoginScreen), heightOf(WelcomScreen));
}

TEST_F(ShellTest, StartsWithResultsAfterGame) {
    StartAfterGame();
    EXPECT_EQ(Current(), GameResultsScreen);
    EXPECT_FALSE(Display().GetMapedUIScreen(WelcomScreen));
    ExpectOnlyCurrentShows();
}

TEST_F(ShellTest, BackKeyOnFirstScreensAsksBeforeQuitting) {
    Start();
    for (auto* way : {"none: welcome screen", "WS_WelcomeToLoginButtonPressed"}) {
        if (auto* signal = BiofeedbackUISignals::Find(way))
            signal->Raise();
        RunFrames(30);
        PressBack();
        RunFrames(30);
        ASSERT_TRUE(PopupDialog::Instance()->IsOpen()) << way;
        PressBack();
        EXPECT_FALSE(PopupDialog::Instance()->IsOpen()) << way;
    }
}

TEST_F(ShellTest, ToastShowsDownloadProgressOnlyDuringStartup) {
    Start();
    auto& signals = framework::ApplicationSignals::Instance();
    auto& content = *cloud::ContentDataManager::Instance();
    const auto* progress = engine::World::Get().FindObject("ui/ToastDialog/edge/slide/progress");
    for (bool isStartup : {true, false}) {
        isStartup ? signals.SubscribeToastProgress.Raise() : signals.UnsubscribeToastProgress.Raise();
        content.OnContentLoadProgressMainInit.Raise({100}, {"part"}, 100, false);
        content.OnContentLoadProgressSecond.Raise("part", 0.5f);
        RunFrames(30);
        EXPECT_EQ(progress->IsActive(), isStartup);
        EXPECT_EQ(progress->FindChild("percent")->Get<widgets::Label>()->text, "50 % ");
        content.OnContentLoadProgressMain.Raise("part", 1);
        RunFrames(30);
        EXPECT_FALSE(progress->IsActive());
    }
}

/// For example, a failed sign-in or start-up must show its reason.
TEST_F(ShellTest, ErrorsOfOtherPartsAppearAsToasts) {
    Start();
    auto& signals = framework::ApplicationSignals::Instance();
    signals.ShowMessage.Raise(framework::ToastMsgType::Error, "Wrong password");
    signals.ToastOnNetworkFailover.Raise("No network", "", {});
    RunFrames(30);
    for (const auto& [path, text] :
         {std::pair("edge/slide/message/text", "Wrong password"), {"lowerEdge/failover/panel/reason", "No network"}}) {
        const auto* label = engine::World::Get().FindObject("ui/ToastDialog/" + std::string(path));
        EXPECT_TRUE(label->IsActiveInHierarchy()) << path;
        EXPECT_EQ(label->Get<widgets::Label>()->text, text);
    }
}

/// Taps at random positions or presses the back key, a hundred times on each screen. Afterwards, exactly one screen
/// must be visible, and it must accept touches.
TEST_F(ShellTest, ScreensStayUsableAfterQuickTaps) {
    std::set<const Way*> open;
    for (auto& way : ways)
        open.insert(&way);
    std::mt19937 random(1);
    Start();
    cloud::ContentDataManager::Instance()->LoadAllFromBuildIn(false);
    SelectGame(); // without a selected game, the game's page closes at once
    for (int starts = 0; !open.empty();) {
        auto* way = NextWay(Current(), open);
        if (!way) {
            ASSERT_LT(++starts, 40) << "the test finds no path to " << (*open.begin())->signal;
            StartElsewhere();
            continue;
        }
        SCOPED_TRACE(engine::EnumName(way->to));
        BiofeedbackUISignals::Find(way->signal)->Raise();
        if (!open.contains(way)) {
            RunFrames(30);
            continue;
        }
        std::erase_if(open, [&](auto* each) { return each->to == way->to; });
        for (int i = 0; i < 100; ++i) {
            framework::RuntimeAppContext::Instance().SelectedGameInfoId = 0; // prevents taps from starting a game
            i % 5 ? TapAt({random() % 1080, random() % 1920}, int(random() % 3)) : PressBack();
        }
        PopupDialog::Instance()->Hide();
        RunFrames(60);
        ExpectOnlyCurrentShows();
    }
}

/// Raises signals that open other screens, even signals of hidden screens, and even during transitions. Afterwards,
/// only one screen may be visible.
TEST_F(ShellTest, RandomNavigationLeavesOneScreenVisible) {
    Start();
    for (int i = 0; i < 600; ++i) {
        BiofeedbackUISignals::Find(ways[size_t(i * 7) % ways.size()].signal)->Raise();
        RunFrames(i % 4);
    }
    RunFrames(30);
    ExpectOnlyCurrentShows();
}

} // namespace ui::shell
