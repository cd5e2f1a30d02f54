#include "ui/shell/profile/ReminderSchedule.h"

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "framework/phone/INotificationProvider.h"
#include "ui/shell/dialogs/PopupDialog.h"
#include "ui/shell/texts/Texts.h"

namespace ui::shell {

static constexpr std::array<std::string_view, 7> days = {"sunday",   "monday", "tuesday", "wednesday",
                                                         "thursday", "friday", "saturday"};

/// By the habits of the language; Sunday where its texts don't say.
static size_t FirstDayOfWeek() {
    const std::string first = engine::ToLower(GetString("day_start_of_week"));
    const auto found = std::ranges::find(days, first);
    return found == days.end() ? 0 : size_t(found - days.begin());
}

void ShowReminderSchedule() {
    const size_t firstDay = FirstDayOfWeek();
    std::vector<std::string> names;
    for (size_t i = 0; i < days.size(); ++i)
        names.push_back(GetString("name_day_" + std::string(days[(firstDay + i) % days.size()])));
    const PopupDialog::ScheduleDone save([firstDay](int hour, int minute, std::vector<int> chosen) {
        engine::Log::Info("[ProfileScreen][OnNotifyScheduleResultClicked] save schedule");
        for (int& day : chosen)
            day = int((firstDay + size_t(day)) % days.size());
        auto& reminders = *framework::INotificationProvider::Current;
        if (!chosen.empty())
            reminders.RequirePermissionIfNeed();
        reminders.SetScheduledWeek(GetString("title_notify"), GetString("text_notify"), hour, minute, chosen, true);
    });
    PopupDialog::Instance()->ShowNotifyScheduleDialog(GetString("title_notify_schedule"),
                                                      GetString("title_notify_schedule_time"),
                                                      GetString("title_notify_schedule_days"), names, save);
}

} // namespace ui::shell
