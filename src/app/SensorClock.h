#pragma once

namespace app {

/// The simulated sensors live in the application's time, so they keep pace when its clock runs faster.
void UseEngineClockForSensors();

} // namespace app
