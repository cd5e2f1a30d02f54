#pragma once

#include "engine/core/DateTime.h"
#include "widgets/WheelPicker.h"

namespace ui::shell {

/// Two wheels to select an hour and a minute. OnStarted() sets them to the initial time.
class TimeCompoundPicker : public engine::Component {
public:
    /// Both wheels need initInAwake="false" in the scene file, because OnStarted() initialises them.
    engine::Ref<widgets::WheelPicker> hourPicker, minutesPicker;
    bool initAtNow = false; ///< if true, the initial time is the current time instead of initHour and initMinute
    int initHour = 0, initMinute = 0;

    bool IsMoving() const { return hourPicker->IsMoving() || minutesPicker->IsMoving(); }
    int Hour() const { return hourPicker->CurrentValue(); }
    int Minute() const { return minutesPicker->CurrentValue(); }

    /// Treats the selected hours and minutes as a duration, and returns the current time plus this duration.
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
