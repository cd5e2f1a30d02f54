#pragma once

namespace widgets {

/// Makes the widgets known to scene files.
void RegisterWidgets();

} // namespace widgets
