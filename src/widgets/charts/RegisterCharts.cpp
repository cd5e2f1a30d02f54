#include "widgets/charts/RegisterCharts.h"

#include "widgets/charts/LineChart.h"

namespace widgets {

void RegisterCharts() {
    engine::RegisterComponents<LineChart>();
}

} // namespace widgets
