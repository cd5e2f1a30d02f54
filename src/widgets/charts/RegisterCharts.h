#pragma once

namespace widgets {

/// Makes the charts known to scene files.
void RegisterCharts();

} // namespace widgets
