#pragma once

#include "widgets/Label.h"

#include <vector>

namespace ui::training {

/// Shows whether the user is improving, by comparing the latest sessions with the sessions before. Differences that may
/// be due to chance count as no change.
class TrainingTrend : public engine::Component {
public:
    static constexpr size_t mostCompared = 14;

    /// Shows the trend. Requires the percentages of all sessions, sorted from old to new.
    void Show(const std::vector<int>& greenPercents);

private:
    // Set in the scene file.

    engine::Ref<widgets::Label> percent, sentence, comparison;

    BOOST_DESCRIBE_CLASS(TrainingTrend, (Component), (), (), (percent, sentence, comparison))
};

} // namespace ui::training
