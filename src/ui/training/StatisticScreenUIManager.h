#pragma once

#include "records/Statistic.h"
#include "ui/training/DeviceValueChartsContainer.h"
#include "ui/training/QualityGameBar.h"
#include "ui/training/RowElement.h"
#include "ui/training/TrainingTrend.h"

#include <map>

namespace ui::training {

/// All sessions with one method: nine of them as bars, and one of these in detail.
class StatisticScreenUIManager : public engine::Component {
public:
    using Points = std::map<std::string, int64_t>; ///< by the session's id

    void PreShow(); ///< empty, and waiting
    void SetGameData(std::vector<records::Statistic> sessions); ///< at least one, the oldest first
    void SetScores(Points scores) { points = std::move(scores); }
    void OnShow(); ///< what there is, else a text
    void OnShowEmpty(const char* textKey);
    void UpdateTexts(); ///< after a change of language

    // What has become of the charts of the selected session; others are ignored.

    void UpdateChartIfNeed(const records::StatisticChart& chart);
    void HideChartLoadIfWaiting(const std::string& id);
    void PreHide();

    // To another session. Beyond an end they go on at the other one. A single session, or one without scores, has no
    // others.

    void NextRow();
    void PreviousRow();
    void NextDate();
    void PreviousDate();
    void OnRowTap(int id);
    void MoveWindow(int sessions); ///< to newer ones; the selected one stays as long as it can be seen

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

    // Set by the scene.

    engine::Ref<engine::Object> content, emptyStatistic, loadingSpinerTextureGO;
    engine::Ref<engine::Object> grid; ///< has the bars, from left to right
    engine::Ref<TrainingTrend> trend;
    engine::Ref<engine::Object> steps; ///< the buttons to other sessions
    engine::Ref<widgets::Label> gameDate, gameName, beginGameTime, durationGameTime, gameScore;
    engine::Ref<QualityGameBar> greenPercent, yellowPercent, redPercent;
    engine::Ref<widgets::ScrollView> scrollView; ///< the details; it moves only when there are charts below them
    engine::Ref<DeviceValueChartsContainer> deviceValueChartsContainer;

    std::vector<RowElement*> rows;
    std::vector<records::Statistic> datas;
    Points points;
    int rowCount = 0; ///< bars with a session
    int currentGameId = 0; ///< these are indices into the sessions
    int firstElementOnScreenId = 0;

    BOOST_DESCRIBE_CLASS(StatisticScreenUIManager, (Component), (NextRow, PreviousRow, NextDate, PreviousDate), (),
                         (content, emptyStatistic, loadingSpinerTextureGO, grid, trend, steps, gameDate, gameName,
                          beginGameTime, durationGameTime, gameScore, greenPercent, yellowPercent, redPercent,
                          scrollView, deviceValueChartsContainer))
};

} // namespace ui::training
