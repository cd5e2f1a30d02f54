#include "ui/training/statistics/StatisticScreenUIManager.h"

#include "cloud/data/RealtimeDatabaseManager.h"
#include "engine/core/DateTime.h"
#include "engine/core/Format.h"
#include "engine/core/Log.h"
#include "engine/core/Rounding.h"
#include "ui/shell/texts/Texts.h"
#include "ui/training/queries/FindGame.h"

namespace ui::training {

using records::Statistic;
using shell::GetString;
using shell::GetStringOr;

/// Returns the percentage of the session during which the player's value was in the green zone. Keep single precision,
/// because double precision would change the percentages of some saved sessions by 1.
static int GreenPercent(Statistic& session) {
    if (session.timeSession() <= 0)
        return 0;
    return engine::RoundHalfEven(100 / float(session.timeSession()) * float(session.timeGreen()));
}

void StatisticScreenUIManager::OnCreated() {
    rows = grid->GetAllInSubtree<RowElement>(true);
    for (auto* row : rows)
        row->onRowTap.Add({this, &StatisticScreenUIManager::OnRowTap});
}

void StatisticScreenUIManager::PreShow() {
    datas.clear();
    points.clear();
    rowCount = currentGameId = firstElementOnScreenId = 0;
    content->SetActive(false);
    emptyStatistic->SetActive(false);
    loadingSpinerTextureGO->SetActive(true);
    deviceValueChartsContainer->Init(scrollView.Get(), nullptr);
}

void StatisticScreenUIManager::SetGameData(std::vector<Statistic> sessions) {
    datas = std::move(sessions);
    rowCount = std::min(Count(), int(rows.size()));
    currentGameId = Count() - 1;
    ShowSessionsFrom(Count() - rowCount);
}

void StatisticScreenUIManager::OnShow() {
    if (datas.empty())
        return OnShowEmpty("title_chart_empty");
    loadingSpinerTextureGO->SetActive(false);
    content->SetActive(true);
    steps->SetActive(HasData());
    RefreshSessions();
}

void StatisticScreenUIManager::OnShowEmpty(const char* textKey) {
    loadingSpinerTextureGO->SetActive(false);
    // If only the scores couldn't be loaded, the sessions may already be visible, with 0 points each. Hide them.
    content->SetActive(false);
    emptyStatistic->GetInSubtree<widgets::Label>(true)->SetTextKey(textKey);
    emptyStatistic->SetActive(true);
}

void StatisticScreenUIManager::RefreshSessions() {
    if (datas.empty())
        return;
    std::vector<int> greens;
    for (auto& session : datas)
        if (session.timeSession() > 0)
            greens.push_back(session.scoreGreen());
    trend->Show(greens);
    ScrollAndSelect(currentGameId, firstElementOnScreenId);
}

void StatisticScreenUIManager::ShowSessionsFrom(int firstElementId) {
    firstElementOnScreenId = firstElementId;
    int groupStart = 0;
    bool background = false;
    for (int i = 0; i < int(rows.size()); ++i) {
        rows[size_t(i)]->GetObject().SetActive(i < rowCount);
        if (i >= rowCount)
            continue;
        const int id = firstElementId + i;
        if (i > 0 && DateOf(id) != DateOf(id - 1)) {
            SetDatesGroup(groupStart, i - 1, background);
            groupStart = i;
            background = !background;
        }
        auto& session = datas[size_t(id)];
        rows[size_t(i)]->SetData(id, float(GreenPercent(session)), session.timeSessionStart);
    }
    SetDatesGroup(groupStart, rowCount - 1, background);
}

void StatisticScreenUIManager::SetDatesGroup(int start, int end, bool background) {
    for (int i = start; i <= end; ++i)
        rows[size_t(i)]->SetDayLabelSpan(i == end ? end - start + 1 : 0, background);
}

void StatisticScreenUIManager::ScrollAndSelect(int id, int firstElementId) {
    ShowSessionsFrom(firstElementId);
    Select(id);
}

void StatisticScreenUIManager::Select(int id) {
    currentGameId = id;
    auto& session = datas[size_t(id)];
    const bool lasted = session.timeSession() > 0;
    greenPercent->SetData(lasted ? session.scoreGreen() : 0);
    yellowPercent->SetData(lasted ? session.scoreOrange() : 0);
    redPercent->SetData(lasted ? std::max(session.scoreRed(), 0) : 0);
    const engine::DateTime start(session.timeSessionStart);
    const auto duration = engine::DateTime(session.timeSession() * engine::DateTime::ticksPerMillisecond);
    beginGameTime->text = start.Format(GetStringOr("begin_game_time_format", "HH:mm"));
    durationGameTime->text = duration.Format(GetStringOr("full_game_time_format", "HH:mm:ss"));
    gameDate->text = start.Format(GetStringOr("start_game_time_format", "dd MMM yyyy"),
                                  framework::SLocalizationManager::Instance().CurrentCultureInfo());
    const auto found = points.find(session.id);
    gameScore->text = std::to_string(found == points.end() ? 0 : found->second);
    gameName->text = engine::Format(GetString("title_stat_game_name"), GameNameOf(session));
    rows[size_t(id - firstElementOnScreenId)]->SetHighlighted(true);
    ReadCharts(session);
}

/// Reads the charts of a session. Shows the spinners first, because cached charts arrive before
/// ReadStatisticChartItem() returns.
void StatisticScreenUIManager::ReadCharts(const Statistic& session) {
    deviceValueChartsContainer->ShowLoadingFor(session.chartId, session.additionalChartId);
    UpdateChartsVisibility();
    scrollView->ResetPosition();
    auto read = [](const std::string& id, const char* message) {
        if (id.empty())
            return;
        engine::Log::Info(std::string("[StatisticScreenUIManager][Select] ") + message);
        cloud::RealtimeDatabaseManager::Instance().ReadStatisticChartItem(id);
    };
    read(session.chartId, "need load chart");
    read(session.additionalChartId, "need additional load chart");
}

void StatisticScreenUIManager::UpdateChartIfNeed(const records::StatisticChart& chart) {
    deviceValueChartsContainer->ShowChartIfNeed(chart);
    UpdateChartsVisibility();
}

void StatisticScreenUIManager::HideChartLoadIfWaiting(const std::string& id) {
    deviceValueChartsContainer->HideChartLoadIfWaiting(id);
    UpdateChartsVisibility();
}

void StatisticScreenUIManager::UpdateChartsVisibility() {
    const bool isShownOrLoading = deviceValueChartsContainer->IsShownOrLoading();
    deviceValueChartsContainer->GetObject().SetActive(isShownOrLoading);
    scrollView->SetEnabled(isShownOrLoading);
    if (!isShownOrLoading)
        scrollView->ResetPosition();
}

void StatisticScreenUIManager::PreHide() {
    deviceValueChartsContainer->Deinint();
    UpdateChartsVisibility();
}

void StatisticScreenUIManager::OnRowTap(int id) {
    ScrollAndSelect(id, firstElementOnScreenId);
}

void StatisticScreenUIManager::ScrollSessions(int sessions) {
    const int first = std::clamp(firstElementOnScreenId + sessions, 0, Count() - rowCount);
    if (first != firstElementOnScreenId)
        ScrollAndSelect(std::clamp(currentGameId, first, first + rowCount - 1), first);
}

void StatisticScreenUIManager::NextRow() {
    if (!HasData())
        return;
    const int id = (currentGameId + 1) % Count();
    ScrollAndSelect(id, IsSessionVisible(id) ? firstElementOnScreenId : std::max(id - rowCount + 1, 0));
}

void StatisticScreenUIManager::PreviousRow() {
    if (!HasData())
        return;
    const int id = (currentGameId + Count() - 1) % Count();
    ScrollAndSelect(id, IsSessionVisible(id) ? firstElementOnScreenId : std::min(id, Count() - rowCount));
}

int64_t StatisticScreenUIManager::DateOf(int id) const {
    return datas[size_t(id)].timeSessionStart / engine::DateTime::ticksPerDay;
}

int StatisticScreenUIManager::FirstSessionOfDay(int id) const {
    while (id > 0 && DateOf(id - 1) == DateOf(id))
        --id;
    return id;
}

void StatisticScreenUIManager::NextDate() {
    if (!HasData())
        return;
    int id = currentGameId;
    while (id < Count() && DateOf(id) == DateOf(currentGameId))
        ++id;
    id %= Count();
    ScrollAndSelect(id, IsSessionVisible(id) ? firstElementOnScreenId : std::min(id, Count() - rowCount));
}

void StatisticScreenUIManager::PreviousDate() {
    if (!HasData())
        return;
    const int id = FirstSessionOfDay((FirstSessionOfDay(currentGameId) + Count() - 1) % Count());
    ScrollAndSelect(id, IsSessionVisible(id) ? firstElementOnScreenId : std::min(id, Count() - rowCount));
}

} // namespace ui::training
