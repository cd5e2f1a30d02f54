#pragma once

#include "ui/shell/developers/ContentReleaseSelector.h"

namespace ui::shell {

/// Opens a dialog to select a content release when three fingers are held on the screen for ten seconds and then
/// lifted. Only works if the setting `developerMenus` is on.
class ContentReleaseSelectorHandler : public engine::Component {
public:
    static constexpr size_t TOUCH_COUNT_TO_SHOW = 3;
    static constexpr float TIME_TO_SHOW = 10; ///< seconds that the fingers must stay on the screen

    engine::Ref<engine::Object> dialog; ///< template of the dialog

    void OnClick(); ///< opens the dialog without the three-finger gesture

    void OnCreated() override;
    void OnFrame(float seconds) override;

private:
    void Open();

    engine::Ref<ContentReleaseSelector> crSelector;
    float touchTime = 0; ///< seconds that three fingers have been on the screen

    BOOST_DESCRIBE_CLASS(ContentReleaseSelectorHandler, (Component), (dialog, OnClick), (), ())
};

} // namespace ui::shell
