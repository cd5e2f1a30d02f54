#pragma once

#include <string>
#include <vector>

/// Desktop services. If there is no desktop, as in tests, requests are only logged.
namespace engine {

void SetDesktopServicesEnabled(bool enabled);

/// Opens a web page (http, https), an e-mail (mailto) or a store page (market) in the desktop's default program.
/// Returns false for any other URL. If the desktop has no program for the URL, Phone::onOpenUrlFailed is raised later.
bool OpenUrlIfAllowed(const std::string& url);

void ShowDesktopNotification(const std::string& title, const std::string& text);

void SetClipboardText(const std::string& text);
std::string ClipboardText();

/// Starts watching for a lock screen or screen saver.
void WatchDesktopLock();
bool IsDesktopLocked(); ///< may be called on any thread; false if the lock screen doesn't report its state

} // namespace engine
