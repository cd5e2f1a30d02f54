#pragma once

namespace widgets {

/// Registers the charts for scene files.
void RegisterCharts();

} // namespace widgets
