#pragma once

#include "engine/scene/Component.h"
#include "widgets/InputListener.h"
#include "widgets/Widget.h"

namespace widgets {

/// Changes between on and off with each tap. Turning on a toggle turns off all others with the same `group`.
class Toggle : public engine::Component, public InputListener {
public:
    engine::Ref<Widget> mark; ///< shown while the toggle is on
    engine::Ref<Widget> thumb; ///< moves by `travel` when the toggle is turned on
    glm::vec2 travel{0};
    float duration = 0.15f; ///< seconds from off to on
    int group = 0; ///< 0 for none
    bool canBeNone = false; ///< the user may turn off the toggle that is on in its group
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
    void Change(bool on, bool tell);
    void Show();

    bool value = false;
    float shown = 0; ///< 0..1, from off to on, while it is animated
    glm::vec3 thumbPlace{0};

    BOOST_DESCRIBE_CLASS(Toggle, (Component), (mark, thumb, travel, duration, group, canBeNone, onChange), (), (value))
};

} // namespace widgets
