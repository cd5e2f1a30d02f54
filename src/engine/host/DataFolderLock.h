#pragma once

/// Prepares the data folder, and lets only one instance of the application use it, because two would overwrite each
/// other's data.
namespace engine {

/// Creates the data folder if it is missing. Otherwise, makes it writable for the user and inaccessible to others. Call
/// this before TryLockDataFolder().
void PrepareDataFolder();

/// Locks the data folder until UnlockDataFolder() is called or this process ends. Returns false if another instance has
/// already locked it. Otherwise, also deletes the temporary files of interrupted writes.
///
/// Returns true even if the folder isn't writable, for example because the disk is full. The application can then start
/// and report this problem.
bool TryLockDataFolder();

/// If the data folder wasn't writable during TryLockDataFolder(), tries again to lock it. Returns false if another
/// instance has locked it in the meantime. Call this once per frame.
bool RetryDataFolderLock();

/// Lets another instance use the data folder. Call this only after the application has written all its data.
void UnlockDataFolder();

/// Asks the instance that has locked the data folder to raise its window. Returns false if this is impossible, because
/// that instance runs in a container, or on another machine that shares the folder. Call this only after one of the
/// functions above has returned false.
bool RequestWindowActivation();

/// Returns true if another instance of the application has asked this one to raise its window since the last call.
bool TakeWindowActivationRequest();

} // namespace engine
