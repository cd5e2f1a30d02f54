#pragma once

#include <string>
#include <vector>

/// What the application asks of the desktop around it. Without one, as under the pilot and in tests, it only logs.
namespace engine {

void SetDesktopPresent(bool present);

/// Opens a web page (http, https), a letter (mailto) or a store page (market) in the program that is made for it.
/// False for any other address, which is refused. When there is no such program, the phone tells so a little later.
bool OpenAddress(const std::string& address);

/// A message of the desktop's own, outside the application.
void ShowDesktopMessage(const std::string& title, const std::string& text);

void SetClipboardText(const std::string& text);
std::string ClipboardText();

/// Learns from now on whether a lock screen, or one that saves the screen, covers the desktop.
void FollowDesktopLock();
bool IsDesktopLocked(); ///< any thread; as far as the lock screens of this session tell

} // namespace engine
