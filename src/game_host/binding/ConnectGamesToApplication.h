#pragma once

namespace game_host {

/// Connects the game host to the sensor, the session and the content, so that the application can start games. Call
/// once at start-up.
void ConnectGamesToApplication();

} // namespace game_host
