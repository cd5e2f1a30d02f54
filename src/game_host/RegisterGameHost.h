#pragma once

namespace game_host {

/// Makes the components that games share known to scene files.
void RegisterGameHost();

} // namespace game_host
