#include "ui/training/statistics/TrainingTrend.h"

#include "engine/core/Format.h"
#include "engine/core/Rounding.h"
#include "ui/shell/texts/Texts.h"

#include <cmath>
#include <numeric>
#include <span>

namespace ui::training {

using shell::GetString;

static int Average(std::span<const int> values) {
    return values.empty() ? 0
                          : engine::RoundHalfAway(double(std::accumulate(values.begin(), values.end(), 0)) /
                                                  double(values.size()));
}

/// Returns by how much the average of `sessions` may be off by chance: two standard errors. The variance is estimated
/// from the differences between successive sessions, because steady progress hardly affects these.
static double MarginOfError(std::span<const int> sessions) {
    double squares = 0;
    for (size_t i = 1; i < sessions.size(); ++i)
        squares += std::pow(sessions[i] - sessions[i - 1], 2);
    // Divide by one less than the number of differences, because a few differences are often all small by chance.
    const double variance = squares / double(2 * (sessions.size() - 2));
    return 2 * std::sqrt(variance / double(sessions.size()));
}

void TrainingTrend::Show(const std::vector<int>& greenPercents) {
    constexpr size_t minSessions = 6; ///< for a trend
    constexpr double minChange = 3; ///< in percentage points
    /// In percentage points. A larger change contradicts "Your results are steady", even if it may be due to chance.
    constexpr int visibleChange = 10;
    const std::span all(greenPercents);
    const size_t compared = all.size() < minSessions ? all.size() : std::min(maxComparedSessions, all.size() / 2);
    const int now = Average(all.last(compared));
    percent->text = std::to_string(now) + "%";
    if (all.size() < minSessions) {
        sentence->SetTextKey("title_stat_trend_few");
        comparison->SetTextKey("text_stat_trend_few");
        return;
    }
    const auto latest = all.last(compared), earlier = all.last(2 * compared).first(compared);
    const int before = Average(earlier);
    const int change = std::abs(now - before);
    // Each half has its own margin, because users who are still finding out what helps vary more than afterwards.
    const bool isSame = change < std::max(minChange, MarginOfError(earlier) + MarginOfError(latest));
    const char* sameTitleKey = change < visibleChange ? "title_stat_trend_same" : "title_stat_trend_varies";
    const auto [titleKey, textKey] = isSame         ? std::pair(sameTitleKey, "text_stat_trend_same")
                                     : now > before ? std::pair("title_stat_trend_up", "text_stat_trend_up")
                                                    : std::pair("title_stat_trend_down", "text_stat_trend_down");
    sentence->SetTextKey(titleKey);
    // Slow progress over months often doesn't show in the latest sessions, so compare them with the first ones, too.
    const int first = Average(all.first(compared));
    const bool hasLongProgress = all.size() >= 3 * maxComparedSessions && now - first >= visibleChange;
    comparison->text =
        engine::Format(GetString(hasLongProgress ? "text_stat_trend_long" : textKey), compared, now, before, first);
}

} // namespace ui::training
