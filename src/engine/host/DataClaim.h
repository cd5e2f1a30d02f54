#pragma once

/// The data folder belongs to one application at a time: another one would write over what the first has in memory.
namespace engine {

/// Takes the folder for this process, until it ends in whatever way. False when another application has it: that one is
/// asked to come forward. A folder that can't be written yet is taken as soon as it can.
bool ClaimDataFolder();

/// True once for each other start that has asked this application to come forward. Asked in every frame.
bool IsCalledForward();

} // namespace engine
