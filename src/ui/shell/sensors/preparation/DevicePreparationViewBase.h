#pragma once

#include "widgets/Label.h"

#include <optional>

namespace ui::shell {

/// Shows what to do next while the user puts a sensor on, and a button to start the game once the contact is good.
class DevicePreparationViewBase : public engine::Component {
public:
    std::string putOnTextKey = "title_app_site_put_device"; ///< key of the text that explains how to put the sensor on
    /// Key of the text that explains what to do if there is no contact.
    std::string noContactTextKey = "txt_electrode_not_attached";

    virtual void Setup() {} ///< called whenever the screen opens

    // Each function shows one step of the preparation. Calling the same function again has no effect.

    void SwitchToSignalPreparing() { SwitchTo(Step::PutOn); }
    void SwitchToDeviceDisconnect() { SwitchTo(Step::Disconnected); }
    void SwitchToNoBluetooth() { SwitchTo(Step::BluetoothOff); }
    void SwitchToWaitElConnection() { SwitchTo(Step::NoContact); }
    void SwitchToElPreparing() { SwitchTo(Step::Contact); }
    void SwitchToELDone() { SwitchTo(Step::Done); }
    void DisableAll() { SwitchTo(Step::Nothing); }

    // These functions control the sensor's debug text.

    bool IsDeviceDebugVisible() const { return deviceDebugLabel && deviceDebugLabel->GetObject().IsActive(); }
    void SetDeviceDebugVisible(bool isVisible);
    void SetDeviceDebugText(const std::string& text);

    void OnStarted() override;

    // These functions provide and control the instruction video. Some sensors have no video.

    virtual std::string VideoClipKeyPath() const { return {}; }
    virtual std::string AppSiteVidePreviewTextureCacheKey() const { return {}; }
    virtual void EnableVideo() {}
    virtual void DisableVideo() {}

protected:
    enum class Step { Nothing, PutOn, BluetoothOff, Disconnected, NoContact, Contact, Done };
    virtual void OnStepChanged(Step) {}

private:
    void SwitchTo(Step step);
    void ShowStepText(Step step);
    engine::Routine ShowStepTextDelayed(Step step);
    engine::Routine ShowOtherDeviceButtonDelayed();

    engine::Ref<widgets::Label> statusLabel;
    engine::Ref<engine::Object> startButton;
    engine::Ref<engine::Object> otherDeviceButton; ///< searches for another sensor; may be null
    engine::Ref<widgets::Label> deviceDebugLabel; ///< may be null
    std::optional<Step> shown;
    engine::RoutineHandle pendingText, pendingOtherDeviceButton;

    BOOST_DESCRIBE_CLASS(DevicePreparationViewBase, (Component), (putOnTextKey, noContactTextKey), (),
                         (statusLabel, startButton, otherDeviceButton, deviceDebugLabel))
};

} // namespace ui::shell
