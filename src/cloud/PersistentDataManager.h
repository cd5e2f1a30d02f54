#pragma once

#include "engine/core/Event.h"
#include "framework/InitialazableSingletonBehaviour.h"
#include "records/AppContextPersistentData.h"
#include "records/EDeviceSignalFilterType.h"
#include "records/UserPersistentData.h"
#include "records/UserPhotoCachePresistentData.h"

#include <filesystem>
#include <memory>

namespace cloud {

/// Owns the data that persists between runs. After loading, each record writes its file whenever a setter is called;
/// the setter throws if writing fails. Main thread only.
class PersistentDataManager : public framework::InitialazableSingletonBehaviour<PersistentDataManager> {
public:
    /// Loads one record per frame, then raises OnPersistentDataLoaded. Uses defaults for missing or damaged files.
    void LoadDataAsync();
    void LoadDataSync();
    engine::Event<> OnPersistentDataLoaded;

    // These functions return null until the data is loaded for the first time.

    records::AppContextPersistentData* AppContextData() { return appContextData.get(); }
    records::UserPersistentData* UserData() { return userData.get(); }
    records::UserPhotoCachePresistentData* UserPhotoCacheData() { return userPhotoCacheData.get(); }

    /// Returns a copy of the saved profile, or an empty one before the data is loaded.
    records::User CurrentUser() const { return userData ? userData->User() : records::User(); }

    /// Deletes all saved files, and resets the user's records in memory. Also removes all handlers of
    /// OnPersistentDataLoaded, and clears any content release selected by a developer. Call this when the user signs
    /// out. AppContextData() stays in memory, and is saved again when one of its setters is called.
    void CleanData();

    /// Always returns NONE, because the filter isn't saved.
    records::EDeviceSignalFilterType SelectedDeviceSignalFilterType() const {
        return records::EDeviceSignalFilterType::NONE;
    }
    void SetSelectedDeviceSignalFilterType(records::EDeviceSignalFilterType) {}

    /// Returns the content release that a developer has selected, or an empty string if none is selected.
    static std::string ForcedContentRelease();
    static void SetForcedContentRelease(const std::string& release);

    /// Always returns false, because training sessions aren't counted. The user is therefore never asked for a rating.
    bool IncTrainingCount() { return false; }

    static std::filesystem::path PersistentDataDirPath();
    static std::filesystem::path AppContextDataPath();
    static std::filesystem::path UserDataPath();
    static std::filesystem::path UserPhotoCacheDataFilePath();

protected:
    void Init() override {}
    void Destroy() override {}

private:
    engine::Routine LoadData();
    void LoadAppContext();
    void LoadUserData();
    void LoadUserPhotoCache();

    void SaveAppContextDataCallback();
    void SaveUserDataCallback();
    void SaveUserPhotoCacheDataCallback();

    std::unique_ptr<records::AppContextPersistentData> appContextData;
    std::unique_ptr<records::UserPersistentData> userData;
    std::unique_ptr<records::UserPhotoCachePresistentData> userPhotoCacheData;
};

} // namespace cloud
