#pragma once

#include "engine/scene/Component.h"
#include "widgets/Image.h"

namespace widgets {

/// Shows a value from 0 to 1 by how much of a picture is there.
class ProgressBar : public engine::Component {
public:
    engine::Ref<Image> foreground; ///< a filled image by its amount, any other by its width or height
    engine::Ref<Widget> thumb; ///< stands at the value
    bool upright = false;
    engine::Event<> onChange;

    float Value() const { return value; }
    void SetValue(float newValue) { Change(newValue, true); }
    void SetValueSilently(float newValue) { Change(newValue, false); }

    /// The bar whose change is being told.
    static ProgressBar* Current();

    void OnCreated() override { Show(); }
    void OnEnabled() override { Show(); }

protected:
    void Change(float newValue, bool tell);
    void Show();
    Widget* Track() const; ///< along which the value runs

private:
    Within<float, 0.f, 1.f> value = 0;

    BOOST_DESCRIBE_CLASS(ProgressBar, (Component), (foreground, thumb, upright, onChange), (), (value))
};

} // namespace widgets
