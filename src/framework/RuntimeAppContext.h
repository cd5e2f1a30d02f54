#pragma once

#include "framework/ApplicationConstants.h"
#include "framework/Singleton.h"
#include "records/AchieveState.h"
#include "records/Statistic.h"
#include "records/StatisticChart.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace framework {

/// The user's choices and the results of the last game, kept while the application runs. Signing out resets them.
class RuntimeAppContext : public Singleton<RuntimeAppContext> {
public:
    std::string EnteredEmail; ///< fills the sign-in forms, so that users needn't type it again after signing up
    bool MenuDirection = false; ///< true if the user last went back in the menu of training methods
    int32_t SelectedMenuGroupId = -1;
    int32_t SelectedMethodologyIndex = 0;
    int32_t SelectedGroupMethodologyTypeIndex = -1;
    uint32_t SelectedGameInfoId = 0;
    float MethodPageScroll = 0; ///< distance by which the page of the last method was scrolled, in layout units
    int32_t SelectedGameTime = 0; ///< minutes; 0 if the game has no time limit, -1 if not selected
    /// Scene that opens after a game and its results.
    std::string HomeScene = ApplicationConstants::BIOFEEDBACK_SCENE_NAME_MAIN_WINDOW;
    bool IsSoundMuted = false; ///< true if the user muted the last game. This also mutes its results and the next game
    bool IsLoadFromGame = false; ///< true if the main scene was opened from a game
    bool HasGameStartFailed = false;

    std::shared_ptr<records::Statistic> CurrentStatistic; ///< null if there is no result to show
    std::shared_ptr<records::StatisticChart> CurrentStatisticChart;
    std::shared_ptr<records::StatisticChart> CurrentAdditionalStatisticChart;
    std::shared_ptr<std::vector<records::AchieveState>> CurrentGameAchieves;
};

} // namespace framework
