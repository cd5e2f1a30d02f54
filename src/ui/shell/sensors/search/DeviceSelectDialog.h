#pragma once

#include "ui/shell/sensors/search/DevicesListDialog.h"

namespace ui::shell {

/// A dialog that lists the sensors found by the search. While it is open, the search screen still handles the back key.
class DeviceSelectDialog : public engine::Component {
public:
    static constexpr float WAIT_UI_PREPARE_DELAY = 0.1f;

    bool IsShowing() const { return dialogContent->IsActive(); }
    void Show(const widgets::LocalizedText& title, const std::vector<records::DeviceInfo>& devices,
              engine::Callback<> onStartDeviceSearch, engine::Callback<records::DeviceInfo> onDeviceSelected);
    void Hide();
    void UnselectAll() { devicesListDialog->UnselectAll(); }
    void SetSelectedWithoutNotify(const std::string& deviceName, const std::string& deviceAddr, bool value,
                                  bool withError) {
        devicesListDialog->SetSelectedWithoutNotify(deviceName, deviceAddr, value, withError);
    }

    void OnSearchAgain() { onSearchAgain(); } ///< called by the button beside the title
    void OnCreated() override { Hide(); }

private:
    engine::Routine Appear();

    engine::Ref<engine::Object> dialogContent;
    engine::Ref<widgets::Widget> rootContainerWidget; ///< the visible part of the dialog
    engine::Ref<engine::Object> shield; ///< blocks touches until the dialog is visible
    engine::Ref<widgets::Widget> centerTexture; ///< contains the list of sensors
    engine::Ref<widgets::Label> titleLabel;
    engine::Ref<DevicesListDialog> devicesListDialog;
    engine::Callback<> onSearchAgain;
    engine::RoutineHandle appearing;

    BOOST_DESCRIBE_CLASS(DeviceSelectDialog, (Component), (OnSearchAgain), (),
                         (dialogContent, rootContainerWidget, shield, centerTexture, titleLabel, devicesListDialog))
};

} // namespace ui::shell
