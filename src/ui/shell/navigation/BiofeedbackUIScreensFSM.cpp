#include "ui/shell/navigation/BiofeedbackUIScreensFSM.h"

#include "cloud/PersistentDataManager.h"
#include "framework/ApplicationSignals.h"
#include "framework/RuntimeAppContext.h"
#include "ui/shell/navigation/BiofeedbackHUD.h"
#include "ui/shell/navigation/BiofeedbackUISignals.h"

namespace ui::shell {

using enum framework::ScreenShowAnimationDir;
using Screen = EUIScreens;

/// A state of the state machine: the screen that it shows, and the edges of the display where the screen slides in and
/// out.
struct BiofeedbackUIScreensFSM::Page {
    std::string_view name;
    Screen screen;

    Side entrySide; ///< edge from which the screen slides in, unless `entrySideByPrevious` contains the previous screen
    std::map<Screen, Side> entrySideByPrevious;
    Side exitSide; ///< edge to which the screen slides out, unless `exitSideByNext` contains the next state
    std::map<std::string_view, Side> exitSideByNext;
};

static constexpr std::string_view initPageName = "InitScreen";
static constexpr std::string_view preparationPageName = "DevicePreparationScreen";

const std::vector<BiofeedbackUIScreensFSM::Page> BiofeedbackUIScreensFSM::pages = {
    {"WelcomeScreen", Screen::WelcomScreen, None, {}, Top, {}},
    {"LoginScreen",
     Screen::LoginScreen,
     None,
     {{Screen::RegistrationScreen, Left}, {Screen::WelcomScreen, Bottom}},
     None,
     {{"RegistrationScreen", Left}, {"DeviceSelectionScreen", Left}}},
    {"EmailLoginScreen",
     Screen::EmailLoginScreen,
     None,
     {{Screen::WelcomScreen, Bottom}, {Screen::LoginScreen, Left}, {Screen::RegistrationScreen, Left}},
     None,
     {{"RegistrationScreen", Left}, {"LoginScreen", Left}, {"DeviceSelectionScreen", Left}}},
    {"RegistrationScreen",
     Screen::RegistrationScreen,
     None,
     {{Screen::LoginScreen, Right}, {Screen::EmailLoginScreen, Right}},
     Right,
     {}},
    {"DeviceSelectionScreen",
     Screen::DeviceSelectionScreen,
     None,
     {{Screen::LoginScreen, Right}, {Screen::EmailLoginScreen, Right}},
     None,
     {{"ProfileScreen", Right}}},
    {"MethodsSelectionScreenOne",
     Screen::MethodsSelectionScreenOne,
     None,
     {{Screen::WelcomScreen, Bottom},
      {Screen::DeviceSelectionScreen, Bottom},
      {Screen::MethodsDetailsScreen, Left},
      {Screen::MethodsSelectionScreenTwo, Right}},
     None,
     {{"MethodsSelectionScreenTwo", Left}, {"MethodsDetailsScreen", Left}}},
    {"MethodsSelectionScreenTwo",
     Screen::MethodsSelectionScreenTwo,
     None,
     {{Screen::DeviceSelectionScreen, Bottom},
      {Screen::MethodsDetailsScreen, Left},
      {Screen::MethodsSelectionScreenOne, Right}},
     None,
     {{"MethodsSelectionScreenOne", Left}, {"MethodsDetailsScreen", Left}}},
    {"MethodsDetailsScreen",
     Screen::MethodsDetailsScreen,
     None,
     {{Screen::MethodsSelectionScreenOne, Right}, {Screen::MethodsSelectionScreenTwo, Right}},
     Right,
     {{"StatisticsScreen", None}, {"GameSelectionScreen", None}, {"GameStartScreen", None}}},
    {"GameSelectionScreen",
     Screen::GameSelectionScreen,
     Right,
     {{Screen::GameStartScreen, None}},
     Right,
     {{"GameStartScreen", None}}},
    {"GameStartScreen",
     Screen::GameStartScreen,
     None,
     {{Screen::InitScreen, Right},
      {Screen::MethodsDetailsScreen, Right},
      {Screen::GameSelectionScreen, Right},
      {Screen::AchivementsScreen, Left}},
     None,
     {{"MethodsDetailsScreen", Right}, {"GameSelectionScreen", Right}, {"AchivementsScreen", Left}}},
    {"AchivementsScreen", Screen::AchivementsScreen, Right, {}, Right, {}},
    {"StatisticsScreen", Screen::StatisticsScreen, Bottom, {}, Bottom, {}},
    {"ProfileScreen",
     Screen::ProfileScreen,
     Right,
     {{Screen::DeviceSearchScreen, None},
      {Screen::VeltraPreparationScreen, None},
      {Screen::MiotraPreparationScreen, None}},
     Right,
     {}},
    {"DeviceSearchScreen",
     Screen::DeviceSearchScreen,
     Right,
     {{Screen::ProfileScreen, None}, {Screen::VeltraPreparationScreen, Left}, {Screen::MiotraPreparationScreen, Left}},
     Right,
     {{preparationPageName, Left}}},
    {preparationPageName, Screen::VeltraPreparationScreen, Right, {}, Right, {}},
    {"DeviceCalibrationScreen", Screen::DeviceCalibrationScreen, Right, {}, Right, {{"ProfileScreen", Left}}},
    {"GameStartedScreen", Screen::GameStartedScreen, None, {}, None, {}},
    {"GameResultsScreen", Screen::GameResultsScreen, Bottom, {}, Bottom, {}}};

/// The transitions between the states, and the signals that trigger them.
static constexpr struct {
    std::string_view from, to, signal;
} transitions[] = {
    {"WelcomeScreen", "LoginScreen", "WS_WelcomeToLoginButtonPressed"},
    {"WelcomeScreen", "DeviceSelectionScreen", "WS_WelcomeToSelectDeviceButtonPressed"},
    {"WelcomeScreen", "MethodsSelectionScreenOne", "WS_WelcomeToMethodSelectButtonPressed"},
    {"LoginScreen", "RegistrationScreen", "LS_RegistrationButtonPressed"},
    {"LoginScreen", "EmailLoginScreen", "LS_LoginToEmailLoginPressed"},
    {"LoginScreen", "DeviceSelectionScreen", "LS_LoginToSelectDeviceButtonPressed"},
    {"LoginScreen", "MethodsSelectionScreenOne", "LS_LoginToMethodSelectButtonPressed"},
    {"EmailLoginScreen", "RegistrationScreen", "ELS_RegistrationButtonPressed"},
    {"EmailLoginScreen", "LoginScreen", "ELS_EmailLoginToLoginPressed"},
    {"EmailLoginScreen", "DeviceSelectionScreen", "ELS_LoginToSelectDeviceButtonPressed"},
    {"EmailLoginScreen", "MethodsSelectionScreenOne", "ELS_LoginToMethodSelectButtonPressed"},
    {"RegistrationScreen", "LoginScreen", "RS_RegistrationEnded"},
    {"RegistrationScreen", "LoginScreen", "RS_LoginButtonPressed"},
    {"RegistrationScreen", "EmailLoginScreen", "RS_EmailLoginButtonPressed"},
    {"DeviceSelectionScreen", "MethodsSelectionScreenOne", "DS_DeviceSelectToMethodSelectButtonPressed"},
    {"MethodsSelectionScreenOne", "MethodsSelectionScreenTwo", "MSS_MethodEntryToSelectionTwoPressed"},
    {"MethodsSelectionScreenOne", "MethodsDetailsScreen", "MSS_MethodEntryToDetailPressed"},
    {"MethodsSelectionScreenOne", "ProfileScreen", "MSS_ProfileButtonPressed"},
    {"MethodsSelectionScreenTwo", "MethodsSelectionScreenOne", "MSS_MethodEntryToSelectionOnePressed"},
    {"MethodsSelectionScreenTwo", "MethodsDetailsScreen", "MSS_MethodEntryToDetailPressed"},
    {"MethodsSelectionScreenTwo", "ProfileScreen", "MSS_ProfileButtonPressed"},
    {"MethodsDetailsScreen", "MethodsSelectionScreenOne", "MDS_BackToSelectionOneButtonPressed"},
    {"MethodsDetailsScreen", "MethodsSelectionScreenTwo", "MDS_BackToSelectionTwoButtonPressed"},
    {"MethodsDetailsScreen", "StatisticsScreen", "MDS_StatisticButtonPressed"},
    {"MethodsDetailsScreen", "GameSelectionScreen", "MDS_DownloadButtonPressed"},
    {"MethodsDetailsScreen", "GameSelectionScreen", "MDS_UpdateButtonPressed"},
    {"MethodsDetailsScreen", "GameStartScreen", "MDS_SelectButtonPressed"},
    {"GameSelectionScreen", "MethodsDetailsScreen", "AppBack"},
    {"GameSelectionScreen", "GameStartScreen", "GSelection_Downloaded"},
    {"GameStartScreen", "MethodsDetailsScreen", "AppBack"},
    {"GameStartScreen", "AchivementsScreen", "GStart_AchivementButtonClick"},
    {"GameStartScreen", "DeviceSearchScreen", "GStart_StartButtonClick"},
    {"GameStartScreen", preparationPageName, "GStart_StartGameButtonClick"},
    {"AchivementsScreen", "GameStartScreen", "AppBack"},
    {"StatisticsScreen", "MethodsDetailsScreen", "AppBack"},
    {"ProfileScreen", "MethodsSelectionScreenOne", "PS_BackToSelectionOneButtonPressed"},
    {"ProfileScreen", "MethodsSelectionScreenTwo", "PS_BackToSelectionTwoButtonPressed"},
    {"ProfileScreen", "LoginScreen", "PS_LogoutButtonPressed"},
    {"ProfileScreen", "DeviceSelectionScreen", "PS_SelectDeviceButtonPressed"},
    {"ProfileScreen", "DeviceSearchScreen", "PS_StartTestWithSeachButtonPressed"},
    {"ProfileScreen", preparationPageName, "PS_StartTestWithoutSeachButtonPressed"},
    {"DeviceSearchScreen", preparationPageName, "DSS_DeviceSelectedComplete"},
    {"DeviceSearchScreen", "GameStartScreen", "AppBack"},
    {"DeviceSearchScreen", "GameStartScreen", "DSS_GameCalibrationCanceled"},
    {"DeviceSearchScreen", "ProfileScreen", "DSS_DeviceTestCanceled"},
    {preparationPageName, "GameStartedScreen", "DPS_StartMonitoringPressed"},
    {preparationPageName, "DeviceCalibrationScreen", "DPS_StartCalibrationPressed"},
    {preparationPageName, "DeviceSearchScreen", "DPS_OtherDevicePressed"},
    {preparationPageName, "GameStartScreen", "AppBack"},
    {preparationPageName, "GameStartScreen", "DPS_GameCalibrationCanceled"},
    {preparationPageName, "ProfileScreen", "DPS_DeviceTestCanceled"},
    {"DeviceCalibrationScreen", "GameStartedScreen", "DCS_DeviceCalibrationComplete"},
    {"DeviceCalibrationScreen", "ProfileScreen", "DCS_DeviceTestComplete"},
    {"DeviceCalibrationScreen", preparationPageName, "AppBack"},
    {"GameStartedScreen", "GameStartScreen", "AppBack"}, // AppBack is raised if the game can't be loaded
    {"GameResultsScreen", "GameStartScreen", "GRS_ClosePressed"},
};

void BiofeedbackUIScreensFSM::Init() {
    SetName("UIScreensFSM");
    std::map<std::string_view, framework::State*> named;
    auto add = [&](std::string_view name, std::function<void()> onEnter, std::function<void()> onExit) {
        named[name] = AddState(engine::Callback<>(onEnter), engine::Callback<>(onExit))->SetName(std::string(name));
    };
    add(initPageName, [] {}, [this] { CloseUnusedWelcomeScreen(); });
    for (auto& page : pages)
        add(page.name, [this, &page] { Enter(page); }, [this, &page] { Leave(page); });
    InitilalState = named.at(initPageName);

    AddTransition(InitilalState, named.at(FirstPageName()),
                  framework::ApplicationSignals::Instance().AppLoadingComplete);
    for (auto& [from, to, signalName] : transitions) {
        auto* signal = BiofeedbackUISignals::Find(signalName);
        if (!named.contains(from) || !named.contains(to) || !signal)
            throw std::logic_error("unknown screen or signal in the transition {" + std::string(from) + ", " +
                                   std::string(to) + ", " + std::string(signalName) + "}");
        AddTransition(named[from], named[to], *signal);
    }
}

/// Returns the first state. After a game, this is the screen with its results or, if there are none, the game's start
/// screen.
std::string_view BiofeedbackUIScreensFSM::FirstPageName() {
    auto& context = framework::RuntimeAppContext::Instance();
    if (!context.IsLoadFromGame)
        return "WelcomeScreen";
    return context.CurrentStatistic ? "GameResultsScreen" : "GameStartScreen";
}

/// Destroys the welcome screen if the first screen to open is a different one, such as the results of the game that has
/// just ended. The welcome screen isn't needed then, because no other screen leads back to it.
void BiofeedbackUIScreensFSM::CloseUnusedWelcomeScreen() {
    if (NextState && NextState->Name() != "WelcomeScreen")
        hud.CloseScreen(Screen::WelcomScreen);
}

void BiofeedbackUIScreensFSM::Enter(const Page& page) {
    auto after = page.entrySideByPrevious.find(hud.PreviousScreenType);
    auto screen = page.name == preparationPageName ? GetDevicePreparationScreen() : page.screen;
    hud.ShowScreen(screen, after == page.entrySideByPrevious.end() ? page.entrySide : after->second);
}

void BiofeedbackUIScreensFSM::Leave(const Page& page) {
    auto before = page.exitSideByNext.find(NextState ? std::string_view(NextState->Name()) : "");
    hud.HideScreen(hud.CurrentScreenType, before == page.exitSideByNext.end() ? page.exitSide : before->second);
}

records::EGameDeviceType BiofeedbackUIScreensFSM::GetDeviceType() {
    auto* manager = cloud::PersistentDataManager::Instance();
    auto* choices = manager ? manager->AppContextData() : nullptr;
    return choices ? choices->SelectedDeviceType() : records::EGameDeviceType::NotSelected;
}

EUIScreens BiofeedbackUIScreensFSM::GetDevicePreparationScreen() {
    return GetDeviceType() == records::EGameDeviceType::Veltra ? Screen::VeltraPreparationScreen
                                                               : Screen::MiotraPreparationScreen;
}

} // namespace ui::shell
