#pragma once

#include "ui/shell/developers/ContentReleaseSelector.h"

namespace ui::shell {

/// Opens the choice of a content release after three fingers have rested on the screen. Only with the setting for
/// developers.
class ContentReleaseSelectorHandler : public engine::Component {
public:
    static constexpr size_t TOUCH_COUNT_TO_SHOW = 3;
    static constexpr float TIME_TO_SHOW = 10; ///< seconds

    engine::Ref<engine::Object> dialog; ///< a template

    void OnClick(); ///< the shorter way

    void OnCreated() override;
    void OnFrame(float seconds) override;

private:
    void Open();

    engine::Ref<ContentReleaseSelector> crSelector;
    float touchTime = 0; ///< of three fingers, in seconds

    BOOST_DESCRIBE_CLASS(ContentReleaseSelectorHandler, (Component), (dialog, OnClick), (), ())
};

} // namespace ui::shell
