#pragma once

#include "records/Statistic.h"
#include "ui/training/charts/DeviceValueChartsContainer.h"
#include "ui/training/statistics/QualityGameBar.h"
#include "ui/training/statistics/RowElement.h"
#include "ui/training/statistics/TrainingTrend.h"

#include <map>

namespace ui::training {

/// Shows the sessions of one training method as a bar chart, and the selected session in detail.
class StatisticScreenUIManager : public engine::Component {
public:
    using Points = std::map<std::string, int64_t>; ///< points by session id

    void PreShow(); ///< shows a spinner instead of the sessions
    /// Sets the sessions to show, oldest first. Don't call this if there are none.
    void SetGameData(std::vector<records::Statistic> sessions);
    void SetScores(Points scores) { points = std::move(scores); }
    void OnShow(); ///< shows the sessions, or a text if SetGameData() wasn't called
    void OnShowEmpty(const char* textKey); ///< shows the text with this key instead of the sessions
    void RefreshSessions(); ///< call after a change of language

    // UpdateChartIfNeed() is called when a chart has been read, HideChartLoadIfWaiting() when reading a chart has
    // failed. Both ignore charts of sessions that aren't selected.

    void UpdateChartIfNeed(const records::StatisticChart& chart);
    void HideChartLoadIfWaiting(const std::string& id);
    void PreHide();

    // These functions select another session. NextRow() and PreviousRow() select the next or previous session,
    // NextDate() and PreviousDate() the first session of the next or previous day. All four wrap around at both ends of
    // the list, and do nothing unless at least two sessions have scores.

    void NextRow();
    void PreviousRow();
    void NextDate();
    void PreviousDate();
    void OnRowTap(int id); ///< selects the session with this index
    /// Scrolls by this number of sessions: to newer ones if it is positive, to older ones if it is negative. If the
    /// selected session is no longer visible, selects the nearest visible one.
    void ScrollSessions(int sessions);

    void OnCreated() override;

private:
    int Count() const { return int(datas.size()); }
    bool HasData() const { return rowCount > 1 && points.size() > 1; }
    bool IsSessionVisible(int id) const {
        return id >= firstElementOnScreenId && id < firstElementOnScreenId + rowCount;
    }
    int64_t DateOf(int id) const;
    int FirstSessionOfDay(int id) const;
    void ShowSessionsFrom(int firstElementId);
    void SetDatesGroup(int start, int end, bool background);
    void ScrollAndSelect(int id, int firstElementId);
    void Select(int id);
    void ReadCharts(const records::Statistic& session);
    void UpdateChartsVisibility();

    // Set in the scene file.

    engine::Ref<engine::Object> content, emptyStatistic, loadingSpinerTextureGO;
    engine::Ref<engine::Object> grid; ///< contains the bars, from left to right
    engine::Ref<TrainingTrend> trend;
    engine::Ref<engine::Object> steps; ///< buttons that select another session
    engine::Ref<widgets::Label> gameDate, gameName, beginGameTime, durationGameTime, gameScore;
    engine::Ref<QualityGameBar> greenPercent, yellowPercent, redPercent;
    engine::Ref<widgets::ScrollView> scrollView; ///< contains the details; scrolls only if there are charts below them
    engine::Ref<DeviceValueChartsContainer> deviceValueChartsContainer;

    std::vector<RowElement*> rows;
    std::vector<records::Statistic> datas;
    Points points;
    int rowCount = 0; ///< number of bars that show a session
    int currentGameId = 0; ///< despite its name, the index of the selected session in `datas`
    int firstElementOnScreenId = 0; ///< index in `datas` of the session that the first bar shows

    BOOST_DESCRIBE_CLASS(StatisticScreenUIManager, (Component), (NextRow, PreviousRow, NextDate, PreviousDate), (),
                         (content, emptyStatistic, loadingSpinerTextureGO, grid, trend, steps, gameDate, gameName,
                          beginGameTime, durationGameTime, gameScore, greenPercent, yellowPercent, redPercent,
                          scrollView, deviceValueChartsContainer))
};

} // namespace ui::training
