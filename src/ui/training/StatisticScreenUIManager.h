#pragma once

#include "records/Statistic.h"
#include "ui/training/DeviceValueChartsContainer.h"
#include "ui/training/QualityGameBar.h"
#include "ui/training/RowElement.h"
#include "ui/training/TrainingTrend.h"

#include <map>

namespace ui::training {

/// Shows the sessions of one training method: several sessions as bars, and the selected session in detail.
class StatisticScreenUIManager : public engine::Component {
public:
    using Points = std::map<std::string, int64_t>; ///< points by session id

    void PreShow(); ///< shows a spinner instead of the sessions
    /// Sets the sessions to show. Requires at least one session, sorted from old to new.
    void SetGameData(std::vector<records::Statistic> sessions);
    void SetScores(Points scores) { points = std::move(scores); }
    void OnShow(); ///< shows the sessions, or a text if there are none
    void OnShowEmpty(const char* textKey);
    void UpdateTexts(); ///< call after a change of language

    // UpdateChartIfNeed() is called when a chart has been read, HideChartLoadIfWaiting() when reading a chart has
    // failed. Both ignore charts of sessions that aren't selected.

    void UpdateChartIfNeed(const records::StatisticChart& chart);
    void HideChartLoadIfWaiting(const std::string& id);
    void PreHide();

    // These functions select another session. The Next and Previous functions wrap around at both ends of the list, and
    // do nothing unless at least two sessions have scores.

    void NextRow();
    void PreviousRow();
    void NextDate();
    void PreviousDate();
    void OnRowTap(int id);
    /// Scrolls by this number of sessions, to newer ones if positive. Changes the selection only to keep it visible.
    void MoveWindow(int sessions);

    void OnCreated() override;

private:
    int Count() const { return int(datas.size()); }
    bool HasData() const { return rowCount > 1 && points.size() > 1; }
    bool IsInWindow(int id) const { return id >= firstElementOnScreenId && id < firstElementOnScreenId + rowCount; }
    int64_t DateOf(int id) const;
    int FirstOfDate(int id) const;
    void SetRows(int firstElementId);
    void SetDatesGroup(int start, int end, bool background);
    void GoTo(int id, int firstElementId);
    void Select(int id);
    void ReadCharts(const records::Statistic& session);
    void ShowChartsRoom();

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
    int currentGameId = 0; ///< index of the selected session in `datas`
    int firstElementOnScreenId = 0;

    BOOST_DESCRIBE_CLASS(StatisticScreenUIManager, (Component), (NextRow, PreviousRow, NextDate, PreviousDate), (),
                         (content, emptyStatistic, loadingSpinerTextureGO, grid, trend, steps, gameDate, gameName,
                          beginGameTime, durationGameTime, gameScore, greenPercent, yellowPercent, redPercent,
                          scrollView, deviceValueChartsContainer))
};

} // namespace ui::training
