#pragma once

namespace ui::shell {

/// Asks on which days, and when, the person wants to be reminded of the training, and sets that up.
void ShowReminderSchedule();

} // namespace ui::shell
