#pragma once

#include "ui/shell/developers/ContentReleaseSelector.h"

namespace ui::shell {

/// Opens a dialog to select a content release. The user can click the version number, or hold three fingers on the
/// screen for ten seconds and then lift them. Only works if the setting `developerMenus` is on.
class ContentReleaseSelectorHandler : public engine::Component {
public:
    /// To open the dialog, the user must hold this number of fingers on the screen for TIME_TO_SHOW seconds.
    static constexpr size_t TOUCH_COUNT_TO_SHOW = 3;
    static constexpr float TIME_TO_SHOW = 10;

    engine::Ref<engine::Object> dialog; ///< template of the dialog

    void OnClick(); ///< opens the dialog; called when the version number on the welcome screen is clicked

    void OnCreated() override;
    void OnFrame(float seconds) override;

private:
    void Open();

    engine::Ref<ContentReleaseSelector> crSelector;
    float touchTime = 0; ///< seconds that three fingers have been on the screen

    BOOST_DESCRIBE_CLASS(ContentReleaseSelectorHandler, (Component), (dialog, OnClick), (), ())
};

} // namespace ui::shell
