#pragma once

#include "ui/training/ListReading.h"
#include "ui/training/StatisticScreenUIManager.h"
#include "ui/training/TrainingScreen.h"

namespace ui::training {

/// Shows statistics of all sessions of the selected training method. Reads them again whenever the screen opens.
class StatisticsScreen : public TrainingScreen {
public:
    static constexpr double COUNTDOWN_DURATION = 15; ///< seconds until a message says that reading takes a long time

    engine::Ref<StatisticScreenUIManager> statisticScreenUIManager;

    void Show(framework::ScreenShowAnimationDir moveFromScreenSide) override;
    void Hide(framework::ScreenShowAnimationDir moveToScreenSide) override;

protected:
    void Fill() override { statisticScreenUIManager->UpdateTexts(); }
    void OnBackPressed() override;

private:
    /// Reads a list from the database. If this takes longer than COUNTDOWN_DURATION seconds, `countdown` shows a
    /// message, but reading continues. After an error, `isActive` stays true, so that the list of sessions doesn't
    /// replace the error message.
    template <class T>
    struct Reading {
        ListReading<T> list;
        engine::RoutineHandle countdown;
        bool isActive = false;
    };
    template <class T>
    void Read(Reading<T>& reading, void (StatisticsScreen::*take)(const std::vector<T>&));
    template <class T>
    void Unsubscribe(Reading<T>& reading);
    engine::Routine CountdownTimer();

    void TakeStatistics(const std::vector<records::Statistic>& items);
    void TakeScores(const std::vector<records::ScoreGame>& items);
    void CallUiOnShowIfCan();

    Reading<records::Statistic> statistics;
    Reading<records::ScoreGame> scores;

    BOOST_DESCRIBE_CLASS(StatisticsScreen, (TrainingScreen), (statisticScreenUIManager), (), ())
};

} // namespace ui::training
