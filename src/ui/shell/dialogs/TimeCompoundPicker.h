#pragma once

#include "engine/core/DateTime.h"
#include "widgets/WheelPicker.h"

namespace ui::shell {

/// Two wheels to select hours and minutes. Starting the component resets them to the initial time.
class TimeCompoundPicker : public engine::Component {
public:
    engine::Ref<widgets::WheelPicker> hourPicker, minutesPicker; ///< need initInAwake="false" in the scene file
    bool initAtNow = false; ///< if true, the initial time is the current time instead of initHour and initMinute
    int initHour = 0, initMinute = 0;

    bool IsMoving() const { return hourPicker->IsMoving() || minutesPicker->IsMoving(); }
    int Hour() const { return hourPicker->CurrentValue(); }
    int Minute() const { return minutesPicker->CurrentValue(); }

    /// Returns the current time plus the selected hours and minutes.
    engine::DateTime GetSelectedDateTime() const;
    void SetSelectedDateTime(const engine::DateTime& time) { SetSelectedTime(time.Hour(), time.Minute()); }
    void SetSelectedTime(int hour, int minute); ///< may be called before OnStarted()

    void SetFont(const widgets::FontRef& font);
    void SetFontSize(int size);

    void OnCreated() override;
    void OnStarted() override;

private:
    BOOST_DESCRIBE_CLASS(TimeCompoundPicker, (Component), (hourPicker, minutesPicker, initAtNow, initHour, initMinute),
                         (), ())
};

} // namespace ui::shell
