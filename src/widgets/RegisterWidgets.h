#pragma once

namespace widgets {

/// Registers the widgets and the colour names for scene files.
void RegisterWidgets();

} // namespace widgets
