#pragma once

namespace game_host {

/// Registers the components that games share, so that scene files can use them.
void RegisterGameHost();

} // namespace game_host
