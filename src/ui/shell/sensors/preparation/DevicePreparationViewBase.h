#pragma once

#include "widgets/Label.h"

#include <optional>

namespace ui::shell {

/// What a person sees while a sensor is put on: what to do now, and a button to start once it sits well.
class DevicePreparationViewBase : public engine::Component {
public:
    std::string putOnTextKey = "title_app_site_put_device"; ///< how this sensor is put on
    std::string noContactTextKey = "txt_electrode_not_attached"; ///< and what helps when it isn't enough

    virtual void Setup() {} ///< whenever the screen is shown

    // Each may be called again and again.

    void SwitchToSignalPreparing() { SwitchTo(Step::PutOn); }
    void SwitchToDeviceDisconnect() { SwitchTo(Step::Disconnected); }
    void SwitchToRadioOff() { SwitchTo(Step::RadioOff); }
    void SwitchToWaitElConnection() { SwitchTo(Step::NoContact); }
    void SwitchToElPreparing() { SwitchTo(Step::Contact); }
    void SwitchToELDone() { SwitchTo(Step::Done); }
    void DisableAll() { SwitchTo(Step::Nothing); }

    // What the sensor tells, for developers.

    bool IsDeviceDebugVisible() const { return deviceDebugLabel && deviceDebugLabel->GetObject().IsActive(); }
    void SetDeviceDebugVisible(bool isVisible);
    void SetDeviceDebugText(const std::string& text);

    void OnStarted() override;

    // An instruction film, for those that have one.

    virtual std::string VideoClipKeyPath() const { return {}; }
    virtual std::string AppSiteVidePreviewTextureCacheKey() const { return {}; }
    virtual void EnableVideo() {}
    virtual void DisableVideo() {}

protected:
    enum class Step { Nothing, PutOn, RadioOff, Disconnected, NoContact, Contact, Done };
    virtual void OnStep(Step) {}

private:
    void SwitchTo(Step step);
    void Tell(Step step); ///< what to do
    engine::Routine TellSoon(Step step);
    engine::Routine OfferOther();

    engine::Ref<widgets::Label> statusLabel;
    engine::Ref<engine::Object> startButton;
    engine::Ref<engine::Object> otherDevice; ///< a way to another one, for who wears that; may be absent
    engine::Ref<widgets::Label> deviceDebugLabel; ///< may be absent
    std::optional<Step> shown;
    engine::RoutineHandle telling, offering;

    BOOST_DESCRIBE_CLASS(DevicePreparationViewBase, (Component), (putOnTextKey, noContactTextKey), (),
                         (statusLabel, startButton, otherDevice, deviceDebugLabel))
};

} // namespace ui::shell
