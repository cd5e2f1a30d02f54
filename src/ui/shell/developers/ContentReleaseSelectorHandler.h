#pragma once

#include "ui/shell/developers/ContentReleaseSelector.h"

namespace ui::shell {

/// Opens the selection of a content release when three fingers are lifted after ten seconds on the screen. Requires the
/// setting `developerMenus`.
class ContentReleaseSelectorHandler : public engine::Component {
public:
    static constexpr size_t TOUCH_COUNT_TO_SHOW = 3;
    static constexpr float TIME_TO_SHOW = 10; ///< minimum seconds that the fingers stay on the screen

    engine::Ref<engine::Object> dialog; ///< template of the selection dialog

    void OnClick(); ///< opens the selection without the three-finger gesture

    void OnCreated() override;
    void OnFrame(float seconds) override;

private:
    void Open();

    engine::Ref<ContentReleaseSelector> crSelector;
    float touchTime = 0; ///< seconds that three fingers have been on the screen

    BOOST_DESCRIBE_CLASS(ContentReleaseSelectorHandler, (Component), (dialog, OnClick), (), ())
};

} // namespace ui::shell
