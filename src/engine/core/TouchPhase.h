#pragma once

namespace engine {

enum class TouchPhase { Began, Moved, Stationary, Ended, Cancelled };

} // namespace engine
