#pragma once

#include "engine/scene/Component.h"
#include "widgets/InputListener.h"
#include "widgets/Widget.h"

namespace widgets {

/// Stays on or off; a tap changes it. Those of one group on a screen switch each other off.
class Toggle : public engine::Component, public InputListener {
public:
    engine::Ref<Widget> mark; ///< shows while it is on
    engine::Ref<Widget> thumb; ///< slides by `travel` when it is switched on
    glm::vec2 travel{0};
    float duration = 0.15f; ///< seconds from off to on
    int group = 0; ///< 0 for none
    bool canBeNone = false; ///< the group's last one may be switched off
    engine::Event<> onChange;

    bool Value() const { return value; }
    void SetValue(bool on) { Change(on, true); }
    void SetValueSilently(bool on) { Change(on, false); }

    /// The toggle whose change is being told.
    static Toggle* Current();

    void OnCreated() override;
    void OnEnabled() override {
        shown = value;
        Show();
    }
    void OnFrame(float seconds) override;
    void OnClick() override;

private:
    void Change(bool on, bool tell);
    void Show();

    bool value = false;
    float shown = 0; ///< from off to on
    glm::vec3 thumbPlace{0};

    BOOST_DESCRIBE_CLASS(Toggle, (Component), (mark, thumb, travel, duration, group, canBeNone, onChange), (), (value))
};

} // namespace widgets
