#pragma once

namespace widgets {

/// Registers the chart components for scene files.
void RegisterCharts();

} // namespace widgets
