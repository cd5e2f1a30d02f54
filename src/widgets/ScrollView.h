#pragma once

#include "engine/core/Event.h"
#include "widgets/InputListener.h"
#include "widgets/Panel.h"
#include "widgets/ProgressBar.h"

namespace widgets {

enum class Movement { Vertical, Horizontal, Both };
BOOST_DESCRIBE_ENUM(Movement, Vertical, Horizontal, Both)

/// Scrolls its panel's content by dragging, with momentum and elastic ends. Moves the panel's object in one direction
/// and the panel's clip offset by the same amount in the other.
///
/// Until it is scrolled, it stays at the beginning of its content, even if the content changes.
class ScrollView : public engine::Component, public InputListener {
public:
    Movement movement = Movement::Vertical;
    engine::Ref<ProgressBar> verticalBar, horizontalBar; ///< 0 at the beginning of the content, 1 at its end
    engine::Event<> onMomentumMove; ///< raised when it moves without a finger

    Panel& GetPanel() const { return *Get<Panel>(); }
    bool IsDragging() const { return isDragging; }
    bool IsMoving() const { return isDragging || velocity != glm::vec2(0); }
    void ResetPosition(); ///< scrolls to the beginning of the content
    void UpdatePosition(); ///< scrolls back between the ends at once; call after the content has changed
    void MoveRelative(glm::vec2 delta); ///< in the panel's parent's units

    void OnCreated() override;
    void OnEnabled() override { isNew = true; }
    void OnFrame(float seconds) override;
    void OnLateFrame(float) override;
    void OnDisabled() override;
    bool OnTouch() override;
    bool WantsDrag(glm::vec2 direction) const override;
    void OnDragStart() override;
    void OnDrag(glm::vec3 from, glm::vec3 to) override;
    void OnDragEnd() override { isDragging = false; }
    bool OnScroll(float notches) override;

private:
    engine::Rect ContentRect() const;
    void Shift(glm::vec2 delta);
    glm::vec2 ToBeginning() const; ///< distance to move to the beginning of the content
    glm::vec2 Overshoot() const; ///< distance to move back between the ends
    glm::vec2 Allowed(glm::vec2 delta) const;
    void MoveByItself(float seconds);
    void FollowBar(ProgressBar* bar, int axis, float& shownValue);

    bool isNew = false; ///< enabled, but not shown yet
    bool staysAtBeginning = true;
    bool isDragging = false;
    glm::vec2 velocity{0}; ///< units per second
    glm::vec2 dragged{0}; ///< since the last frame
    float shownVertical = 0, shownHorizontal = 0;

    BOOST_DESCRIBE_CLASS(ScrollView, (Component), (movement, verticalBar, horizontalBar, onMomentumMove), (), ())
};

} // namespace widgets
