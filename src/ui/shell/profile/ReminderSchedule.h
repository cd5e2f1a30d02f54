#pragma once

namespace ui::shell {

/// Opens a dialog in which the user schedules weekly reminders to train.
void ShowReminderSchedule();

} // namespace ui::shell
