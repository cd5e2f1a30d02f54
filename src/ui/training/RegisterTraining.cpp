#include "ui/training/RegisterTraining.h"

#include "ui/training/AchieveResultGameScrollItem.h"
#include "ui/training/AchievmentsScreen.h"
#include "ui/training/BannerHeader.h"
#include "ui/training/DeviceValueChartsContainer.h"
#include "ui/training/GameResultsScreen.h"
#include "ui/training/GameSelectionScreen.h"
#include "ui/training/GameStartedScreen.h"
#include "ui/training/GameStartScreen.h"
#include "ui/training/MethodsDetailsScreen.h"
#include "ui/training/MethodsSelectionScreen.h"
#include "ui/training/MuscleActivityGraph.h"
#include "ui/training/SessionSwipe.h"
#include "ui/training/StatisticsScreen.h"
#include "ui/training/TableHeight.h"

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
