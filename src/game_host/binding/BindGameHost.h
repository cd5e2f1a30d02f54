#pragma once

namespace game_host {

/// Ties the games' host to sensor, session and content, and lets the application start games through it. Once, at
/// start-up.
void BindGameHost();

} // namespace game_host
