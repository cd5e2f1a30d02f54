#pragma once

#include "widgets/Label.h"

#include <vector>

namespace ui::training {

/// Says in one sentence whether somebody gets better: the last sessions beside those before. Good and bad days are none
/// of its business: what they can explain is no change.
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
