#pragma once

#include "ui/training/page_parts/TrainingScreen.h"
#include "ui/training/queries/ListRequest.h"
#include "ui/training/statistics/StatisticScreenUIManager.h"

namespace ui::training {

/// Shows statistics of all sessions of the selected training method. Reloads them whenever the screen opens.
class StatisticsScreen : public TrainingScreen {
public:
    /// If the statistics haven't been loaded after this many seconds, a message says that there is no connection.
    static constexpr double COUNTDOWN_DURATION = 15;

    engine::Ref<StatisticScreenUIManager> statisticScreenUIManager;

    void Show(framework::ScreenShowAnimationDir moveFromScreenSide) override;
    void Hide(framework::ScreenShowAnimationDir moveToScreenSide) override;

protected:
    void Fill() override { statisticScreenUIManager->RefreshSessions(); }
    void OnBackPressed() override;

private:
    /// Reads a list from the database. If this takes longer than COUNTDOWN_DURATION seconds, `countdown` shows a
    /// message, but reading continues.
    template <class T>
    struct RequestWithDelayWarning {
        ListRequest<T> list;
        engine::RoutineHandle countdown;
        /// True until the requested list has arrived. Stays true after an error, so that the sessions don't replace the
        /// error message.
        bool isActive = false;
    };
    template <class T>
    void Read(RequestWithDelayWarning<T>& request, void (StatisticsScreen::*onRead)(const std::vector<T>&));
    template <class T>
    void Unsubscribe(RequestWithDelayWarning<T>& request);
    engine::Routine CountdownTimer();

    void OnStatisticsRead(const std::vector<records::Statistic>& items);
    void OnScoresRead(const std::vector<records::ScoreGame>& items);
    void CallUiOnShowIfCan();

    RequestWithDelayWarning<records::Statistic> statistics;
    RequestWithDelayWarning<records::ScoreGame> scores;

    BOOST_DESCRIBE_CLASS(StatisticsScreen, (TrainingScreen), (statisticScreenUIManager), (), ())
};

} // namespace ui::training
