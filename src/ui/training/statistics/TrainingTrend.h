#pragma once

#include "widgets/Label.h"

#include <vector>

namespace ui::training {

/// Shows whether the user is improving. Compares the latest sessions with the same number of sessions before them.
/// Differences that may be due to chance count as no change. After months, also shows how much better the user has
/// become since the first sessions.
class TrainingTrend : public engine::Component {
public:
    static constexpr size_t maxComparedSessions = 14;

    /// Shows the trend. `greenPercents` contains the percentage of time that the player's value was in the green zone
    /// in each session, oldest first.
    void Show(const std::vector<int>& greenPercents);

private:
    // Set in the scene file.

    engine::Ref<widgets::Label> percent, sentence, comparison;

    BOOST_DESCRIBE_CLASS(TrainingTrend, (Component), (), (), (percent, sentence, comparison))
};

} // namespace ui::training
