#include "ui/training/TrainingTrend.h"

#include "engine/core/Format.h"
#include "engine/core/Rounding.h"
#include "ui/shell/texts/Texts.h"

#include <numeric>
#include <span>

namespace ui::training {

using shell::GetString;

static int Average(std::span<const int> values) {
    return values.empty() ? 0
                          : engine::RoundHalfAway(double(std::accumulate(values.begin(), values.end(), 0)) /
                                                  double(values.size()));
}

void TrainingTrend::Show(const std::vector<int>& greenPercents) {
    constexpr size_t Fewest = 4; ///< less says nothing about a direction
    constexpr int Noticeable = 3; ///< percent
    const std::span all(greenPercents);
    const size_t compared = all.size() < Fewest ? all.size() : std::min(mostCompared, all.size() / 2);
    const int now = Average(all.last(compared));
    percent->text = std::to_string(now) + "%";
    if (all.size() < Fewest) {
        sentence->SetTextKey("title_stat_trend_few");
        comparison->SetTextKey("text_stat_trend_few");
        return;
    }
    const int before = Average(all.last(2 * compared).first(compared));
    const bool isHarder = now <= before - Noticeable;
    sentence->SetTextKey(isHarder                     ? "title_stat_trend_down"
                         : now >= before + Noticeable ? "title_stat_trend_up"
                                                      : "title_stat_trend_same");
    comparison->text =
        engine::Format(GetString(isHarder ? "text_stat_trend_down" : "text_stat_trend"), compared, now, before);
}

} // namespace ui::training
