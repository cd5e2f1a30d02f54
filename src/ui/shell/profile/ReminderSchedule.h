#pragma once

namespace ui::shell {

/// Asks for the days and the time at which to remind the user of the training, and schedules the reminders.
void ShowReminderSchedule();

} // namespace ui::shell
