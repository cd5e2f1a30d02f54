#pragma once

#include "engine/scene/Component.h"
#include "widgets/Image.h"

namespace widgets {

/// Shows a value from 0 to 1 as the visible part of an image.
class ProgressBar : public engine::Component {
public:
    /// Image that shows the value: by its `fillAmount` if its type is Filled, otherwise by its `drawRegion`.
    engine::Ref<Image> foreground;
    engine::Ref<Widget> thumb; ///< handle shown at the value's position
    bool upright = false;
    engine::Event<> onChange;

    float Value() const { return value; }
    void SetValue(float newValue) { Change(newValue, true); }
    void SetValueSilently(float newValue) { Change(newValue, false); }

    /// Returns the bar whose onChange is being raised, or null.
    static ProgressBar* Current();

    void OnCreated() override { Show(); }
    void OnEnabled() override { Show(); }

protected:
    void Change(float newValue, bool notify);
    void Show();
    Widget* Track() const; ///< the widget along which the thumb moves

private:
    Within<float, 0.f, 1.f> value = 0;

    BOOST_DESCRIBE_CLASS(ProgressBar, (Component), (foreground, thumb, upright, onChange), (), (value))
};

} // namespace widgets
