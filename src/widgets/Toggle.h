#pragma once

#include "engine/scene/Component.h"
#include "widgets/InputListener.h"
#include "widgets/Widget.h"

namespace widgets {

/// An on/off switch that changes when it is tapped. Turning on a toggle turns off all others in its group.
class Toggle : public engine::Component, public InputListener {
public:
    engine::Ref<Widget> mark; ///< shown while the toggle is on
    engine::Ref<Widget> thumb; ///< moves by `travel` when the toggle is turned on
    glm::vec2 travel{0};
    float duration = 0.15f; ///< duration of the animation from off to on, in seconds
    int group = 0; ///< toggles with the same number belong together; 0 for no group
    engine::Event<> onChange;

    bool Value() const { return value; }
    void SetValue(bool on) { Change(on, true); }
    void SetValueSilently(bool on) { Change(on, false); }

    /// Returns the toggle whose onChange is being raised, or null.
    static Toggle* Current();

    void OnCreated() override;
    void OnEnabled() override {
        shown = value;
        Show();
    }
    void OnFrame(float seconds) override;
    void OnClick() override;
    bool CountsDoubleTapOnce() const override { return true; }

private:
    void Change(bool on, bool notify);
    void Show();

    bool value = false;
    float shown = 0; ///< the displayed state: 0 is off, 1 is on; during the animation, a value in between
    std::optional<glm::vec3> thumbPositionWhenOff; ///< nullopt until the first Show()

    BOOST_DESCRIBE_CLASS(Toggle, (Component), (mark, thumb, travel, duration, group, onChange, OnClick), (), (value))
};

} // namespace widgets
