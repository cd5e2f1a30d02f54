#pragma once

/// Lets only one instance of the application use the data folder, as a second one would overwrite the first one's data.
namespace engine {

/// Locks the data folder until this process ends, even by a crash. If another instance has it, asks that one to raise
/// its window, and returns false. Returns true if the folder can't be written yet; TakeActivationRequest() then locks
/// it later.
bool ClaimDataFolder();

/// Returns true once after another start of the application has asked for this one's window. Call in every frame: this
/// also locks a data folder that has become writable, or quits if another instance has locked it first.
bool TakeActivationRequest();

} // namespace engine
