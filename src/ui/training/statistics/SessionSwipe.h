#pragma once

#include "engine/core/Rounding.h"
#include "ui/training/statistics/StatisticScreenUIManager.h"
#include "widgets/InputListener.h"

namespace ui::training {

/// Scrolls the bar chart of the user's sessions when the user drags it sideways.
class SessionSwipe : public engine::Component, public widgets::InputListener {
public:
    bool WantsDrag(glm::vec2 direction) const override { return std::abs(direction.x) > std::abs(direction.y); }
    void OnDragStart() override { unscrolledBars = 0; }
    void OnDrag(glm::vec3 from, glm::vec3 to) override {
        const float barWidth = Get<widgets::Widget>()->LocalSize().x / float(GetObject().ChildCount());
        unscrolledBars += (GetTransform().PointToLocal(from) - GetTransform().PointToLocal(to)).x / barWidth;
        const int bars = engine::Truncate(unscrolledBars);
        unscrolledBars -= float(bars);
        GetObject().GetInSelfOrParents<StatisticScreenUIManager>()->ScrollSessions(bars);
    }

private:
    float unscrolledBars = 0; ///< dragged distance that hasn't been scrolled yet, as a fraction of a bar's width

    BOOST_DESCRIBE_CLASS(SessionSwipe, (Component), (), (), ())
};

} // namespace ui::training
