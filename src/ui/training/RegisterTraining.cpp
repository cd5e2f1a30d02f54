#include "ui/training/RegisterTraining.h"

#include "ui/training/achievements/AchievmentsScreen.h"
#include "ui/training/charts/DeviceValueChartsContainer.h"
#include "ui/training/charts/MuscleActivityGraph.h"
#include "ui/training/game_download/GameSelectionScreen.h"
#include "ui/training/game_start/GameStartedScreen.h"
#include "ui/training/game_start/GameStartScreen.h"
#include "ui/training/method_details/MethodsDetailsScreen.h"
#include "ui/training/method_menu/MethodsSelectionScreen.h"
#include "ui/training/page_parts/BannerHeader.h"
#include "ui/training/page_parts/TableHeight.h"
#include "ui/training/results/AchieveResultGameScrollItem.h"
#include "ui/training/results/GameResultsScreen.h"
#include "ui/training/statistics/SessionSwipe.h"
#include "ui/training/statistics/StatisticsScreen.h"

namespace ui::training {

void RegisterTraining() {
    engine::RegisterComponents<MethodsSelectionScreen, MethodsScrollView, MethodsScrollViewEntry, ContentPicture,
                               TableHeight, MethodsDetailsScreen, MethodsDetailScreenUIManager, GameInfoUI,
                               DescViewUIProvider, BannerHeader, GameStartScreen, GameStartScreenUIManager,
                               GameDifficultyLevelSelectorView, PopupListArrow, GameStartedScreen, GameResultsScreen,
                               GameResultsScreenUIManager, AchieveResultGameScrollItem, GameSelectionScreen,
                               GameSelectionScreenUIManager, AchievmentsScreen, AchievementsScrollViewItem,
                               StatisticsScreen, StatisticScreenUIManager, RowElement, QualityGameBar, TrainingTrend>();
    engine::RegisterComponents<DeviceValueChartsContainer, DeviceValueChartController, GraphParameterChanges,
                               MuscleActivityGraph, SessionSwipe, ProgressBarWidget, MovingToggle>();
}

} // namespace ui::training
