#pragma once

#include "ui/shell/developers/ContentReleaseSelector.h"

namespace ui::shell {

/// Opens the selection of a content release after three fingers have rested on the screen. Requires the setting
/// `developerMenus`.
class ContentReleaseSelectorHandler : public engine::Component {
public:
    static constexpr size_t TOUCH_COUNT_TO_SHOW = 3;
    static constexpr float TIME_TO_SHOW = 10; ///< seconds

    engine::Ref<engine::Object> dialog; ///< a template

    void OnClick(); ///< opens the selection at once

    void OnCreated() override;
    void OnFrame(float seconds) override;

private:
    void Open();

    engine::Ref<ContentReleaseSelector> crSelector;
    float touchTime = 0; ///< seconds with three fingers on the screen

    BOOST_DESCRIBE_CLASS(ContentReleaseSelectorHandler, (Component), (dialog, OnClick), (), ())
};

} // namespace ui::shell
