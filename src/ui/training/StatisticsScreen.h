#pragma once

#include "ui/training/ListReading.h"
#include "ui/training/StatisticScreenUIManager.h"
#include "ui/training/TrainingScreen.h"

namespace ui::training {

/// Statistics of all sessions with the selected method, read again at each visit.
class StatisticsScreen : public TrainingScreen {
public:
    static constexpr double COUNTDOWN_DURATION = 15; ///< seconds until the user is told that reading takes long

    engine::Ref<StatisticScreenUIManager> statisticScreenUIManager;

    void Show(framework::ScreenShowAnimationDir moveFromScreenSide) override;
    void Hide(framework::ScreenShowAnimationDir moveToScreenSide) override;

protected:
    void Fill() override { statisticScreenUIManager->UpdateTexts(); }
    void OnBackPressed() override;

private:
    /// A list that is being read. A late result is still shown. After an error, `isActive` stays true, so that the
    /// error isn't replaced.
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
