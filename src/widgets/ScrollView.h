#pragma once

#include "engine/core/Event.h"
#include "widgets/InputListener.h"
#include "widgets/Panel.h"
#include "widgets/ProgressBar.h"

namespace widgets {

enum class Movement { Vertical, Horizontal, Both };
BOOST_DESCRIBE_ENUM(Movement, Vertical, Horizontal, Both)

/// Pushes what its panel shows along by dragging it, with momentum and soft ends. The panel's object moves one way
/// and the panel's clip offset the other, by the same amount.
///
/// Until something moves it, it stays at the beginning of its content, however that changes.
class ScrollView : public engine::Component, public InputListener {
public:
    Movement movement = Movement::Vertical;
    engine::Ref<ProgressBar> verticalBar, horizontalBar; ///< 0 at the beginning of the content, 1 at its end
    engine::Event<> onMomentumMove; ///< it moves on by itself

    Panel& GetPanel() const { return *Get<Panel>(); }
    bool IsDragging() const { return isDragging; }
    bool IsMoving() const { return isDragging || velocity != glm::vec2(0); }
    void ResetPosition(); ///< to the content's beginning
    void UpdatePosition(); ///< back between the ends, at once, after the content has changed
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
    glm::vec2 ToBeginning() const; ///< how far it has to move to stand there
    glm::vec2 Overshoot() const; ///< how far it has to move to stand between its ends
    glm::vec2 Allowed(glm::vec2 delta) const;
    void MoveByItself(float seconds);
    void FollowBar(ProgressBar* bar, int axis, float& shownValue);

    bool isNew = false; ///< nobody has seen it since it was switched on
    bool staysAtBeginning = true;
    bool isDragging = false;
    glm::vec2 velocity{0}; ///< units a second
    glm::vec2 dragged{0}; ///< since the last frame
    float shownVertical = 0, shownHorizontal = 0;

    BOOST_DESCRIBE_CLASS(ScrollView, (Component), (movement, verticalBar, horizontalBar, onMomentumMove), (), ())
};

} // namespace widgets
