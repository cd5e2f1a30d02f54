#include "ui/shell/profile/ReminderSchedule.h"

#include "cloud/PersistentDataManager.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "framework/phone/INotificationProvider.h"
#include "ui/shell/dialogs/PopupDialog.h"
#include "ui/shell/texts/Texts.h"

namespace ui::shell {

static constexpr std::array<std::string_view, 7> days = {"sunday",   "monday", "tuesday", "wednesday",
                                                         "thursday", "friday", "saturday"};

/// Returns the index of the first day of the week in the user's language. Returns 0, which is Sunday, if the language
/// doesn't define it.
static size_t FirstDayOfWeek() {
    const std::string first = engine::ToLower(GetString("day_start_of_week"));
    const auto found = std::ranges::find(days, first);
    return found == days.end() ? 0 : size_t(found - days.begin());
}

static void SetReminders(int hour, int minute, const std::vector<int>& weekDays) {
    auto& reminders = *framework::INotificationProvider::Current;
    if (!weekDays.empty())
        reminders.RequirePermissionIfNeed();
    reminders.SetScheduledWeek(GetString("title_notify"), GetString("text_notify"), hour, minute, weekDays, true);
    if (auto* userData = cloud::PersistentDataManager::Instance()->UserData())
        userData->SetScheduledNotifications(reminders.Serialize());
}

/// Selects the days and the time of the current reminders in the dialog. When the user confirms the dialog, its
/// selection replaces all reminders.
static void ShowCurrentReminders(size_t firstDay) {
    const auto present = framework::INotificationProvider::Current->GetNotifications();
    if (present.empty())
        return;
    std::vector<int> chosen;
    for (const auto& reminder : present)
        chosen.push_back(int((size_t(reminder.Utc().ToLocal().DayOfWeek()) + days.size() - firstDay) % days.size()));
    const engine::DateTime time = present.front().Utc().ToLocal();
    PopupDialog::Instance()->SetSchedule(time.Hour(), time.Minute(), chosen);
}

void ShowReminderSchedule() {
    const size_t firstDay = FirstDayOfWeek();
    std::vector<PopupDialog::Text> names;
    for (size_t i = 0; i < days.size(); ++i)
        names.push_back(GetString("name_day_" + std::string(days[(firstDay + i) % days.size()])));
    const PopupDialog::ScheduleCallback save([firstDay](int hour, int minute, std::vector<int> chosen) {
        engine::Log::Info("[ProfileScreen][OnNotifyScheduleResultClicked] save schedule");
        for (int& day : chosen)
            day = int((firstDay + size_t(day)) % days.size());
        SetReminders(hour, minute, chosen);
    });
    PopupDialog::Instance()->ShowNotifyScheduleDialog(GetString("title_notify_schedule"),
                                                      GetString("title_notify_schedule_time"),
                                                      GetString("title_notify_schedule_days"), names, save);
    ShowCurrentReminders(firstDay);
}

} // namespace ui::shell
