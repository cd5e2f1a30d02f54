#pragma once

#include "widgets/Label.h"

#include <vector>

namespace ui::training {

/// Says in one sentence whether the user is improving, by comparing the last sessions with those before. Differences
/// that may be due to chance count as no change.
class TrainingTrend : public engine::Component {
public:
    static constexpr size_t mostCompared = 14;

    void Show(const std::vector<int>& greenPercents); ///< of all sessions, the oldest first

private:
    // Set by the scene.

    engine::Ref<widgets::Label> percent, sentence, comparison;

    BOOST_DESCRIBE_CLASS(TrainingTrend, (Component), (), (), (percent, sentence, comparison))
};

} // namespace ui::training
