#include "cloud/PersistentDataManager.h"

#include "engine/core/Files.h"
#include "engine/core/Json.h"
#include "engine/core/Text.h"
#include "engine/host/Preferences.h"
#include "engine/host/RetryingFileWriter.h"
#include "framework/ApplicationConstants.h"
#include "framework/phone/INotificationProvider.h"
#include "framework/Utility.h"

#include <sstream>

namespace cloud {

using engine::RetryingFileWriter;
using engine::Log::Error;
using framework::ApplicationConstants;

namespace {

void LogDamage(const std::filesystem::path& path, const std::string& outcome) {
    Error("[PersistentDataManager] Cant load! err msg: '" + engine::ErrorText() + "' filepath: '" + path.string() +
          "'." + outcome);
}

template <class Record>
void WriteRecord(const std::filesystem::path& path, const Record& record) {
    const std::string json = engine::ToJson(record);
    RetryingFileWriter::Get().Write(path, record.IsBase64Encoded() ? engine::ToBase64(json) : json);
}

template <class Record>
Record ReadRecord(const std::filesystem::path& path) {
    std::string text = engine::ReadText(path);
    if (Record().IsBase64Encoded()) {
        const auto bytes = engine::FromBase64(text);
        if (!bytes)
            throw std::runtime_error("the file is not valid Base64");
        text.assign(bytes->begin(), bytes->end());
    }
    return engine::ParseJson<Record>(text);
}

/// Also returns false if the path can't be checked, so that loading continues with defaults.
bool PathExists(const std::filesystem::path& path) {
    std::error_code error;
    return std::filesystem::exists(path, error);
}

/// Reads a record from its file. If the file is missing or damaged, returns a default record. Creates the file if it is
/// missing.
template <class Record>
std::unique_ptr<Record> LoadRecordOrDefault(const std::filesystem::path& path, engine::Callback<> save) {
    auto record = std::make_unique<Record>();
    if (PathExists(path)) {
        try {
            *record = ReadRecord<Record>(path);
        } catch (...) {
            LogDamage(path, " Create default.");
        }
    } else {
        engine::Log::Info("[PersistentDataManager] Cant find: '" + path.string() + "'. Create default.");
        engine::RunGuarded("[PersistentDataManager] can't write the defaults", [&] { WriteRecord(path, *record); });
    }
    record->OnSave = std::move(save);
    return record;
}

/// Returns true if the last write has failed, for example because the disk was full. RetryingFileWriter then writes the
/// file later.
template <class Record>
bool HasUnsavedChanges(const std::unique_ptr<Record>& record, const std::filesystem::path& path) {
    return record && RetryingFileWriter::Get().IsWritePending(path);
}

/// If the system has lost some reminders, they are scheduled again and get new ids. The new ids are saved, so that the
/// next start doesn't schedule these reminders a second time.
void RescheduleLostReminders(records::UserPersistentData& user) {
    const auto& reminders = framework::INotificationProvider::Current;
    if (!reminders || user.ScheduledNotifications().empty())
        return;
    reminders->Deserialize(user.ScheduledNotifications());
    if (auto present = reminders->Serialize(); present != user.ScheduledNotifications())
        user.SetScheduledNotifications(std::move(present));
}

} // namespace

void PersistentDataManager::LoadDataAsync() {
    StartRoutine(LoadData());
}

engine::Routine PersistentDataManager::LoadData() {
    co_await engine::NextFrame();
    LoadAppContext();
    co_await engine::NextFrame();
    LoadUserData();
    co_await engine::NextFrame();
    LoadUserPhotoCache();
    OnPersistentDataLoaded.Raise();
}

void PersistentDataManager::LoadDataSync() {
    LoadAppContext();
    LoadUserData();
    LoadUserPhotoCache();
    OnPersistentDataLoaded.Raise();
}

void PersistentDataManager::LoadAppContext() {
    if (HasUnsavedChanges(appContextData, AppContextDataPath()))
        return;
    appContextData = LoadRecordOrDefault<records::AppContextPersistentData>(
        AppContextDataPath(), {this, &PersistentDataManager::SaveAppContextDataCallback});
}

void PersistentDataManager::LoadUserData() {
    if (HasUnsavedChanges(userData, UserDataPath()))
        return;
    userData = LoadRecordOrDefault<records::UserPersistentData>(UserDataPath(),
                                                                {this, &PersistentDataManager::SaveUserDataCallback});
    engine::RunGuarded("[PersistentDataManager] can't restore the reminders",
                       [&] { RescheduleLostReminders(*userData); });
}

void PersistentDataManager::LoadUserPhotoCache() {
    const auto path = UserPhotoCacheDataFilePath();
    if (HasUnsavedChanges(userPhotoCacheData, path))
        return;
    userPhotoCacheData = std::make_unique<records::UserPhotoCachePresistentData>();
    if (PathExists(path)) {
        try {
            std::istringstream reader(engine::ReadText(path));
            userPhotoCacheData->Deserialize(reader);
        } catch (...) {
            LogDamage(path, "");
        }
    }
    userPhotoCacheData->OnSave = {this, &PersistentDataManager::SaveUserPhotoCacheDataCallback};
}

void PersistentDataManager::CleanData() {
    RetryingFileWriter::Get().DiscardWrites(PersistentDataDirPath());
    framework::Utility::DeleteDirectory(PersistentDataDirPath(), true);
    OnPersistentDataLoaded.Clear();

    // Reset the records instead of destroying them, because a sign-in that is still running may access them.
    if (userData) {
        *userData = {};
        userData->OnSave = {this, &PersistentDataManager::SaveUserDataCallback};
    }
    if (userPhotoCacheData) {
        *userPhotoCacheData = {};
        userPhotoCacheData->OnSave = {this, &PersistentDataManager::SaveUserPhotoCacheDataCallback};
    }
    engine::Preferences::Get().Delete(ApplicationConstants::FORCED_CONTENT_RELEASE_PREFS_KEY);
}

void PersistentDataManager::SaveAppContextDataCallback() {
    WriteRecord(AppContextDataPath(), *appContextData);
}

void PersistentDataManager::SaveUserDataCallback() {
    WriteRecord(UserDataPath(), *userData);
}

void PersistentDataManager::SaveUserPhotoCacheDataCallback() {
    std::ostringstream writer;
    userPhotoCacheData->Serialize(writer);
    RetryingFileWriter::Get().Write(UserPhotoCacheDataFilePath(), writer.str());
}

std::string PersistentDataManager::ForcedContentRelease() {
    return ApplicationConstants::ForcedContentRelease();
}

void PersistentDataManager::SetForcedContentRelease(const std::string& release) {
    engine::Preferences::Get().Set(ApplicationConstants::FORCED_CONTENT_RELEASE_PREFS_KEY, release);
}

std::filesystem::path PersistentDataManager::PersistentDataDirPath() {
    return engine::DataFolder() / "PersistentData";
}

std::filesystem::path PersistentDataManager::AppContextDataPath() {
    return PersistentDataDirPath() / "AppContextData.json";
}

std::filesystem::path PersistentDataManager::UserDataPath() {
    return PersistentDataDirPath() / "UserData.json";
}

std::filesystem::path PersistentDataManager::UserPhotoCacheDataFilePath() {
    return PersistentDataDirPath() / "UserPhotoCache.bytes";
}

} // namespace cloud
