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

/// Owns what is kept on this phone between runs. Once loaded, a record writes its file anew whenever one of its setters
/// is called; an error in writing reaches the setter's caller. Main thread only.
class PersistentDataManager : public framework::InitialazableSingletonBehaviour<PersistentDataManager> {
public:
    /// Loads one record a frame, then raises OnPersistentDataLoaded. What is missing or damaged starts with defaults.
    void LoadDataAsync();
    void LoadDataSync();
    engine::Event<> OnPersistentDataLoaded;

    // None before the first load.

    records::AppContextPersistentData* AppContextData() { return appContextData.get(); }
    records::UserPersistentData* UserData() { return userData.get(); }
    records::UserPhotoCachePresistentData* UserPhotoCacheData() { return userPhotoCacheData.get(); }

    /// Signing out: deletes the files and the forced release, and forgets the user. The rest stays in memory.
    void CleanData();

    /// Always the default: the filter is not kept.
    records::EDeviceSignalFilterType SelectedDeviceSignalFilterType() const {
        return records::EDeviceSignalFilterType::NONE;
    }
    void SetSelectedDeviceSignalFilterType(records::EDeviceSignalFilterType) {}

    /// The content release chosen by hand; empty when there is none.
    static std::string ForcedContentRelease();
    static void SetForcedContentRelease(const std::string& release);

    /// True when it is time to ask for a rating. No trainings are counted, so it never is.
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
