#pragma once

/// Lets only one instance of the application use the data folder, as a second one would overwrite the first one's data.
namespace engine {

/// Locks the data folder until this process ends, even by a crash. If another instance has it, asks that one to raise
/// its window, and returns false. A folder that can't be written yet is locked as soon as it can be.
bool ClaimDataFolder();

/// Returns true once after another start of the application has asked for this one's window. Call in every frame.
bool IsCalledForward();

} // namespace engine
