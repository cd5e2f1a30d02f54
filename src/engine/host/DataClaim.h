#pragma once

/// Lets only one instance of the application use the data folder, because two would overwrite each other's data.
namespace engine {

/// Locks the data folder until this process ends, even if it crashes. If another instance has locked the folder, asks
/// that instance to raise its window, and returns false. If the folder can't be written yet, returns true, and
/// TakeActivationRequest() locks it later.
bool ClaimDataFolder();

/// Returns true once after another instance of the application has asked this one to raise its window. Call this once
/// per frame.
///
/// If ClaimDataFolder() couldn't lock the folder, this function also tries again to lock it. If another instance has
/// locked it in the meantime, quits the application.
bool TakeActivationRequest();

} // namespace engine
