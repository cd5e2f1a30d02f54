#pragma once

namespace game_host {

/// Connects the host to sensor, session and content, and lets the application start games. Call once, at start-up.
void BindGameHost();

} // namespace game_host
