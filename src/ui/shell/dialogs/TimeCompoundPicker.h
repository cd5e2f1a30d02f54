#pragma once

#include "engine/core/DateTime.h"
#include "widgets/WheelPicker.h"

namespace ui::shell {

/// Two wheels, for hours and minutes. Once set up, they stay where the user leaves them.
class TimeCompoundPicker : public engine::Component {
public:
    engine::Ref<widgets::WheelPicker> hourPicker, minutesPicker; ///< with initInAwake="false"
    bool initAtNow = false; ///< in place of the two below
    int initHour = 0, initMinute = 0;

    bool IsMoving() const { return hourPicker->IsMoving() || minutesPicker->IsMoving(); }
    int Hour() const { return hourPicker->CurrentValue(); }
    int Minute() const { return minutesPicker->CurrentValue(); }

    /// As far from now as the wheels say.
    engine::DateTime GetSelectedDateTime() const;
    void SetSelectedDateTime(const engine::DateTime& time) { SetSelectedTime(time.Hour(), time.Minute()); }
    void SetSelectedTime(int hour, int minute); ///< also before it starts

    void SetFont(const widgets::FontRef& font);
    void SetFontSize(int size);

    void OnCreated() override;
    void OnStarted() override;

private:
    BOOST_DESCRIBE_CLASS(TimeCompoundPicker, (Component), (hourPicker, minutesPicker, initAtNow, initHour, initMinute),
                         (), ())
};

} // namespace ui::shell
