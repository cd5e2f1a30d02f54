#include "ui/training/statistics/StatisticsScreen.h"

#include "cloud/content/ContentDataManager.h"
#include "framework/ApplicationSignals.h"

namespace ui::training {

static uint32_t SelectedMethodId() {
    auto method = cloud::ContentDataManager::Instance()->GetSelectedMethodology();
    return method ? method->id : 0;
}

void StatisticsScreen::Show(framework::ScreenShowAnimationDir moveFromScreenSide) {
    statisticScreenUIManager->PreShow();
    TrainingScreen::Show(moveFromScreenSide);
    auto& database = cloud::RealtimeDatabaseManager::Instance();
    auto* ui = statisticScreenUIManager.Get();
    database.ReadStatisticChartItemOnCompleted.AddUnique({ui, &StatisticScreenUIManager::UpdateChartIfNeed});
    database.ReadStatisticChartItemOnFaulted.AddUnique({ui, &StatisticScreenUIManager::HideChartLoadIfWaiting});
    engine::Log::Info("[StatisticsScreen] Read statistic list");
    Read(statistics, &StatisticsScreen::OnStatisticsRead);
    engine::Log::Info("[StatisticsScreen] Read game score list");
    Read(scores, &StatisticsScreen::OnScoresRead);
}

void StatisticsScreen::Hide(framework::ScreenShowAnimationDir moveToScreenSide) {
    Unsubscribe(statistics);
    Unsubscribe(scores);
    auto& database = cloud::RealtimeDatabaseManager::Instance();
    auto* ui = statisticScreenUIManager.Get();
    database.ReadStatisticChartItemOnCompleted.Remove({ui, &StatisticScreenUIManager::UpdateChartIfNeed});
    database.ReadStatisticChartItemOnFaulted.Remove({ui, &StatisticScreenUIManager::HideChartLoadIfWaiting});
    ui->PreHide();
    TrainingScreen::Hide(moveToScreenSide);
}

template <class T>
void StatisticsScreen::Read(RequestWithDelayWarning<T>& request,
                            void (StatisticsScreen::*onRead)(const std::vector<T>&)) {
    Unsubscribe(request);
    request.isActive = true;
    request.countdown = StartRoutine(CountdownTimer());
    request.list.Start(
        [this, &request, onRead](const std::vector<T>& items) {
            Unsubscribe(request);
            (this->*onRead)(items);
            request.isActive = false;
            CallUiOnShowIfCan();
        },
        [this, &request] {
            Unsubscribe(request);
            statisticScreenUIManager->OnShowEmpty("backend_error_DatabaseRead");
        });
}

template <class T>
void StatisticsScreen::Unsubscribe(RequestWithDelayWarning<T>& request) {
    request.countdown.Stop();
    request.list.Stop();
}

engine::Routine StatisticsScreen::CountdownTimer() {
    co_await engine::Seconds(COUNTDOWN_DURATION);
    ShowReadError("error_wait_network");
}

void StatisticsScreen::OnStatisticsRead(const std::vector<records::Statistic>& items) {
    engine::Log::Info("[StatisticsScreen] GetStatisticListOnCompleted");
    std::vector<records::Statistic> sessions;
    std::ranges::copy_if(items, std::back_inserter(sessions), [method = SelectedMethodId()](auto& item) {
        return item.methodId == method && !item.channelList.empty();
    });
    std::ranges::sort(sessions, {}, &records::Statistic::timeSessionStart);
    if (!sessions.empty())
        statisticScreenUIManager->SetGameData(std::move(sessions));
}

void StatisticsScreen::OnScoresRead(const std::vector<records::ScoreGame>& items) {
    engine::Log::Info("[StatisticsScreen] ReadScoreGameListOnCompleted");
    StatisticScreenUIManager::Points points;
    for (auto& item : items) {
        if (item.methodId != SelectedMethodId())
            continue;
        for (auto& session : item.gameScoreLst) {
            if (session.statPoints < 0)
                engine::Log::Error("[StatisticScreen][ReadScoreGameListOnCompleted] timeScore < 0!!!");
            if (!points.try_emplace(session.sessionId, std::max<int64_t>(session.statPoints, 0)).second)
                engine::Log::Error("[StatisticScreen][ReadScoreGameListOnCompleted] Several scores for session " +
                                   session.sessionId);
        }
    }
    statisticScreenUIManager->SetScores(std::move(points));
}

/// Called when the list of sessions or the list of scores has been read. Shows the sessions, unless the other list is
/// still being read.
void StatisticsScreen::CallUiOnShowIfCan() {
    if (!statistics.isActive && !scores.isActive)
        statisticScreenUIManager->OnShow();
}

void StatisticsScreen::OnBackPressed() {
    framework::ApplicationSignals::Instance().AppBack.Raise();
}

} // namespace ui::training
