#pragma once

#include "framework/Signal.h"
#include "framework/Singleton.h"

#include <boost/describe.hpp>

#include <string_view>

namespace ui::shell {

/// Signals that trigger transitions between screens. The prefix of a signal names the screen that the transition
/// leaves. Screens never show or hide each other directly. Main thread only.
class BiofeedbackUISignals : public framework::Singleton<BiofeedbackUISignals> {
public:
    using Signal = framework::Signal<>;

    /// Returns the signal with this name, or null. Also finds "AppBack", which belongs to ApplicationSignals.
    static Signal* Find(std::string_view name);

    Signal WS_WelcomeToLoginButtonPressed;
    Signal WS_WelcomeToSelectDeviceButtonPressed;
    Signal WS_WelcomeToMethodSelectButtonPressed;

    Signal LS_RegistrationButtonPressed;
    Signal LS_LoginToEmailLoginPressed;
    Signal LS_LoginToSelectDeviceButtonPressed;
    Signal LS_LoginToMethodSelectButtonPressed;

    Signal ELS_RegistrationButtonPressed;
    Signal ELS_EmailLoginToLoginPressed;
    Signal ELS_LoginToSelectDeviceButtonPressed;
    Signal ELS_LoginToMethodSelectButtonPressed;

    Signal DS_DeviceSelectToMethodSelectButtonPressed;

    Signal RS_RegistrationEnded;
    Signal RS_LoginButtonPressed;
    Signal RS_EmailLoginButtonPressed;

    Signal MDS_BackToSelectionOneButtonPressed;
    Signal MDS_BackToSelectionTwoButtonPressed;
    Signal MDS_StatisticButtonPressed;
    Signal MDS_DownloadButtonPressed;
    Signal MDS_UpdateButtonPressed;
    Signal MDS_SelectButtonPressed;

    Signal GSelection_Downloaded;

    Signal GStart_AchivementButtonClick;
    Signal GStart_StartButtonClick;
    Signal GStart_StartGameButtonClick;

    Signal MSS_MethodEntryToSelectionOnePressed;
    Signal MSS_MethodEntryToSelectionTwoPressed;
    Signal MSS_MethodEntryToDetailPressed;
    Signal MSS_ProfileButtonPressed;

    Signal PS_BackToSelectionOneButtonPressed;
    Signal PS_BackToSelectionTwoButtonPressed;
    Signal PS_LogoutButtonPressed;
    Signal PS_SelectDeviceButtonPressed;
    Signal PS_StartTestWithSeachButtonPressed;
    Signal PS_StartTestWithoutSeachButtonPressed;

    Signal DSS_DeviceSelectedComplete;
    Signal DSS_DeviceTestCanceled;
    Signal DSS_GameCalibrationCanceled;

    Signal DCS_DeviceCalibrationComplete;
    Signal DCS_DeviceTestComplete;

    Signal DPS_StartMonitoringPressed;
    Signal DPS_StartCalibrationPressed;
    Signal DPS_OtherDevicePressed;
    Signal DPS_DeviceTestCanceled;
    Signal DPS_GameCalibrationCanceled;

    Signal GRS_ClosePressed;

private:
    BOOST_DESCRIBE_CLASS(
        BiofeedbackUISignals, (),
        (WS_WelcomeToLoginButtonPressed, WS_WelcomeToSelectDeviceButtonPressed, WS_WelcomeToMethodSelectButtonPressed,
         LS_RegistrationButtonPressed, LS_LoginToEmailLoginPressed, LS_LoginToSelectDeviceButtonPressed,
         LS_LoginToMethodSelectButtonPressed, ELS_RegistrationButtonPressed, ELS_EmailLoginToLoginPressed,
         ELS_LoginToSelectDeviceButtonPressed, ELS_LoginToMethodSelectButtonPressed,
         DS_DeviceSelectToMethodSelectButtonPressed, RS_RegistrationEnded, RS_LoginButtonPressed,
         RS_EmailLoginButtonPressed, MDS_BackToSelectionOneButtonPressed, MDS_BackToSelectionTwoButtonPressed,
         MDS_StatisticButtonPressed, MDS_DownloadButtonPressed, MDS_UpdateButtonPressed, MDS_SelectButtonPressed,
         GSelection_Downloaded, GStart_AchivementButtonClick, GStart_StartButtonClick, GStart_StartGameButtonClick,
         MSS_MethodEntryToSelectionOnePressed, MSS_MethodEntryToSelectionTwoPressed, MSS_MethodEntryToDetailPressed,
         MSS_ProfileButtonPressed, PS_BackToSelectionOneButtonPressed, PS_BackToSelectionTwoButtonPressed,
         PS_LogoutButtonPressed, PS_SelectDeviceButtonPressed, PS_StartTestWithSeachButtonPressed,
         PS_StartTestWithoutSeachButtonPressed, DSS_DeviceSelectedComplete, DSS_DeviceTestCanceled,
         DSS_GameCalibrationCanceled, DCS_DeviceCalibrationComplete, DCS_DeviceTestComplete, DPS_StartMonitoringPressed,
         DPS_StartCalibrationPressed, DPS_OtherDevicePressed, DPS_DeviceTestCanceled, DPS_GameCalibrationCanceled,
         GRS_ClosePressed),
        (), ())
};

} // namespace ui::shell
