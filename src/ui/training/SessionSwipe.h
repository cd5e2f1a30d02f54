#pragma once

#include "engine/core/Rounding.h"
#include "ui/training/StatisticScreenUIManager.h"
#include "widgets/InputListener.h"

namespace ui::training {

/// Scrolls through the sessions when the user drags the bars sideways.
class SessionSwipe : public engine::Component, public widgets::InputListener {
public:
    bool WantsDrag(glm::vec2 direction) const override { return std::abs(direction.x) > std::abs(direction.y); }
    void OnDragStart() override { dragged = 0; }
    void OnDrag(glm::vec3 from, glm::vec3 to) override {
        const float barWidth = Get<widgets::Widget>()->LocalSize().x / float(GetObject().ChildCount());
        dragged += (GetTransform().PointToLocal(from) - GetTransform().PointToLocal(to)).x / barWidth;
        const int bars = engine::Truncate(dragged);
        dragged -= float(bars);
        GetObject().GetAbove<StatisticScreenUIManager>()->MoveWindow(bars);
    }

private:
    float dragged = 0; ///< distance that was dragged but not yet scrolled, in bars

    BOOST_DESCRIBE_CLASS(SessionSwipe, (Component), (), (), ())
};

} // namespace ui::training
