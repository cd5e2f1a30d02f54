#pragma once

#include <string>

/// Switches the only monitor of an X server on or off.
void SwitchMonitor(const std::string& server, bool isOn);

/// Returns whether a window is open on the X server.
bool HasOpenWindow(const std::string& server);
