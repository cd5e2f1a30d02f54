#pragma once

#include <boost/describe.hpp>

#include <cstdint>

namespace ui::shell {

/// The screens of the main scene. InitScreen means that no screen has been shown yet.
enum class EUIScreens : int32_t {
    InitScreen = 0,
    WelcomScreen = 1,
    LoginScreen = 2,
    EmailLoginScreen = 3,
    RegistrationScreen = 4,
    DeviceSelectionScreen = 5,
    MethodsSelectionScreenOne = 6,
    MethodsSelectionScreenTwo = 7,
    MethodsDetailsScreen = 8,
    StatisticsScreen = 9,
    ProfileScreen = 10,
    DeviceSearchScreen = 11,
    DeviceCalibrationScreen = 12,
    VeltraPreparationScreen = 13,
    MiotraPreparationScreen = 14,
    GameStartedScreen = 15,
    GameSelectionScreen = 16,
    GameStartScreen = 17,
    AchivementsScreen = 18,
    GameResultsScreen = 19
};
BOOST_DESCRIBE_ENUM(EUIScreens, InitScreen, WelcomScreen, LoginScreen, EmailLoginScreen, RegistrationScreen,
                    DeviceSelectionScreen, MethodsSelectionScreenOne, MethodsSelectionScreenTwo, MethodsDetailsScreen,
                    StatisticsScreen, ProfileScreen, DeviceSearchScreen, DeviceCalibrationScreen,
                    VeltraPreparationScreen, MiotraPreparationScreen, GameStartedScreen, GameSelectionScreen,
                    GameStartScreen, AchivementsScreen, GameResultsScreen)

} // namespace ui::shell
