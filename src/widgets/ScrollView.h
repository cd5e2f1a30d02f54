#pragma once

#include "engine/core/Event.h"
#include "widgets/FlickListener.h"
#include "widgets/Panel.h"
#include "widgets/ProgressBar.h"

namespace widgets {

/// Lets the user scroll the content of the Panel on the same object up and down, with momentum and elastic ends.
/// Scrolling moves the panel's object, and moves the panel's clip offset by the same distance in the opposite
/// direction, so that the visible rectangle stays in place.
///
/// Shows the beginning of the content until it is scrolled, even if the content changes.
class ScrollView : public engine::Component, public FlickListener {
public:
    engine::Ref<ProgressBar> verticalBar; ///< optional scroll bar; 0 is the beginning of the content, 1 its end
    engine::Event<> onMomentumMove; ///< raised in each frame in which the content moves by momentum or springs back

    Panel& GetPanel() const { return *Get<Panel>(); }
    void ResetPosition(); ///< scrolls to the beginning of the content
    float ScrolledDistance() const; ///< returns the distance from the beginning of the content, in layout units
    /// Moves the content back at once if it is scrolled beyond its ends. Call this after the content has changed.
    void UpdatePosition();
    void MoveRelative(float delta); ///< moves the content up by this distance, in layout units

    void OnCreated() override;
    void OnEnabled() override { wasJustEnabled = true; }
    void OnFrame(float seconds) override;
    void OnLateFrame(float) override;
    void OnDisabled() override;
    bool OnTouch() override;
    bool WantsDrag(glm::vec2 direction) const override;
    void OnDrag(glm::vec3 from, glm::vec3 to) override;
    bool OnScroll(float notches) override;

private:
    engine::Rect ContentRect() const;
    void Shift(float delta);
    float Overshoot() const; ///< distance to move the content back after scrolling beyond its ends
    void ApplyMomentum(float seconds);
    void SyncScrollBar();

    bool wasJustEnabled = false; ///< true from OnEnabled() until the next OnLateFrame()
    bool isPinnedToBeginning = true;
    float lastBarValue = 0;

    BOOST_DESCRIBE_CLASS(ScrollView, (Component), (verticalBar, onMomentumMove), (), ())
};

} // namespace widgets
