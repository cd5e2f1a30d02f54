#pragma once

#include "engine/core/DateTime.h"
#include "records/AchieveResultData.h"
#include "ui/training/charts/DeviceValueChartsContainer.h"
#include "widgets/Image.h"
#include "widgets/Table.h"

namespace ui::training {

/// Shows the results of a game: stars, a comment, new achievements and a doughnut chart. The chart shows the
/// percentages of time that the player's value was in the range that it must reach, near this range and far from it.
class GameResultsScreenUIManager : public engine::Component {
public:
    /// `Perfect` and `Good` are the percentages of time that the player's value was in the range that it must reach,
    /// and near this range. `GameTime` is in milliseconds.
    void UpdateInformation(const std::string& NameGame, const engine::DateTime& start, int Perfect, int Good,
                           int64_t GameTime);
    void UpdateAchieveList(const std::vector<records::AchieveResultData>& achieves);
    void SetInfoUpdating(bool updating);
    /// Reserves space for the session's charts for one second. Either parameter may be null.
    void ShowChartsLoadingBriefly(const records::StatisticChart* main, const records::StatisticChart* additional);
    void OnHide();

    static int StarCount(int Perfect);
    /// Returns the text key of the comment on this result.
    static std::string ScoreTextKey(int Perfect, int Good, int Bad);
    static std::string TimeText(int64_t milliseconds); ///< formats a duration as "HH:mm:ss"; omits whole days

private:
    engine::Routine HideChartsLater();
    void UpdateChartsVisibility();
    void UpdateRing(int Perfect, int Good, int Bad);
    void UpdateStars(int Perfect);

    // Set in the scene file.

    engine::Ref<widgets::Label> Name, Date, Time, GameTimeLabel;
    engine::Ref<widgets::Label> scoreLabel; ///< comment on the result
    engine::Ref<widgets::Label> PerfectPercentLabel; ///< number in the centre of the doughnut chart
    engine::Ref<widgets::Label> PerfectProgressLabel, GoodProgressLabel, BadProgressLabel; ///< legend of the chart
    engine::Ref<widgets::Image> PerfectProgressTexture, GoodProgressTexture, BadProgressTexture; ///< arcs of the chart
    engine::Ref<widgets::Widget> Star1, Star2, Star3;
    engine::Ref<engine::Object> achieveloadingBackgroundGO;
    /// Widgets below the achievements. They stay hidden until the achievements are loaded; otherwise, they would
    /// suddenly move down.
    engine::Ref<engine::Object> belowAchievements;
    engine::Ref<engine::Object> achieveItem; ///< template of the widget that shows one achievement
    engine::Ref<widgets::Table> achieveGrid;
    engine::Ref<widgets::Table> contentTable;
    engine::Ref<widgets::ScrollView> achieveScrollView;
    engine::Ref<DeviceValueChartsContainer> deviceValueChartsContainer;

    BOOST_DESCRIBE_CLASS(GameResultsScreenUIManager, (Component), (), (),
                         (Name, Date, Time, GameTimeLabel, scoreLabel, PerfectPercentLabel, PerfectProgressLabel,
                          GoodProgressLabel, BadProgressLabel, PerfectProgressTexture, GoodProgressTexture,
                          BadProgressTexture, Star1, Star2, Star3, achieveloadingBackgroundGO, belowAchievements,
                          achieveItem, achieveGrid, contentTable, achieveScrollView, deviceValueChartsContainer))
};

} // namespace ui::training
