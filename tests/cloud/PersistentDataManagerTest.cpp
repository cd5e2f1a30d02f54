#include "cloud/PersistentDataManager.h"
#include "engine/core/Clock.h"
#include "engine/core/Files.h"
#include "engine/core/MemoryFolder.h"
#include "engine/core/Text.h"
#include "engine/host/LocalNotifications.h"
#include "engine/host/RetryingFileWriter.h"
#include "framework/phone/INotificationProvider.h"

#include <gtest/gtest.h>

#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include <chrono>
#include <thread>

using namespace cloud;
using engine::World;

namespace {

struct PersistentData : testing::Test {
    PersistentData() {
        engine::SetDataFolder(folder);
        PersistentDataManager::Initialize();
    }
    ~PersistentData() override {
        World::Get().UnloadAll();
        engine::Delete(folder);
    }
    PersistentDataManager& Manager() { return *PersistentDataManager::Instance(); }
    std::vector<std::string> FilesThere() const {
        std::vector<std::string> names;
        for (const auto& entry : std::filesystem::directory_iterator(PersistentDataManager::PersistentDataDirPath()))
            names.push_back(entry.path().filename());
        std::ranges::sort(names);
        return names;
    }

    /// The folder is in memory, so that hundreds of saves don't wait for a disk.
    std::filesystem::path folder = MemoryFolder("persistent-data");
};

TEST_F(PersistentData, LoadsOneRecordPerFrameAndWritesDefaults) {
    int loaded = 0;
    Manager().OnPersistentDataLoaded.Add(engine::Callback<>([&] { ++loaded; }));
    Manager().LoadDataAsync();
    for (int frame = 2; frame <= 4; ++frame) {
        EXPECT_EQ(loaded, 0);
        engine::Clock::Get().BeginFrame();
        World::Get().RunFrame();
    }
    EXPECT_EQ(loaded, 1);
    EXPECT_EQ(FilesThere(), (std::vector<std::string>{"AppContextData.json", "UserData.json"}));

    using std::filesystem::perms;
    EXPECT_EQ(std::filesystem::status(PersistentDataManager::PersistentDataDirPath()).permissions(), perms::owner_all);
    EXPECT_EQ(std::filesystem::status(PersistentDataManager::UserDataPath()).permissions(),
              perms::owner_read | perms::owner_write);
}

TEST_F(PersistentData, SettersSaveTheirValues) {
    Manager().LoadDataSync();
    Manager().AppContextData()->SetSelectedGameDifficultyLevel(records::EDifficultyLevel::HARD);
    Manager().UserData()->SetUser({.id = "u1", .name = "Анна"});
    Manager().UserPhotoCacheData()->SetUserCachedPhotoBytes({0, 1, 255});

    Manager().LoadDataSync();
    EXPECT_EQ(Manager().AppContextData()->SelectedGameDifficultyLevel(), records::EDifficultyLevel::HARD);
    EXPECT_EQ(Manager().UserData()->User().name, "Анна");
    EXPECT_EQ(Manager().UserPhotoCacheData()->UserCachedPhotoBytes(), (std::vector<uint8_t>{0, 1, 255}));
}

TEST_F(PersistentData, DamagedFilesLoadDefaultsAndStayUntilTheNextSave) {
    const auto user = PersistentDataManager::UserDataPath();
    for (const std::string& damaged : {std::string("{}"), engine::ToBase64("{\"user\":"), std::string()}) {
        engine::WriteFile(user, damaged);
        engine::WriteFile(PersistentDataManager::UserPhotoCacheDataFilePath(), "\xff\xff\xff\xff");
        engine::LogCapture log;
        Manager().LoadDataSync();
        EXPECT_EQ(log.Count(engine::LogLevel::Error), 2u) << damaged;
        EXPECT_TRUE(log.Contains("[PersistentDataManager] Cant load! err msg: '"));
        EXPECT_EQ(Manager().UserData()->User(), records::User());
        EXPECT_TRUE(Manager().UserPhotoCacheData()->UserCachedPhotoBytes().empty());
        EXPECT_EQ(engine::ReadText(user), damaged);
    }
}

TEST_F(PersistentData, CleanDataDeletesAllUserData) {
    Manager().LoadDataSync();
    Manager().UserData()->SetUser({.id = "u1", .email = "a@b.c"});
    Manager().UserPhotoCacheData()->SetUserCachedPhotoBytes({1, 2});
    PersistentDataManager::SetForcedContentRelease("r7");
    Manager().CleanData();
    EXPECT_EQ(PersistentDataManager::ForcedContentRelease(), "");
    EXPECT_TRUE(Manager().UserPhotoCacheData()->UserCachedPhotoBytes().empty());

    Manager().AppContextData()->SetDeviceList({});
    EXPECT_EQ(FilesThere(), std::vector<std::string>{"AppContextData.json"});

    records::User late = Manager().UserData()->User();
    late.authSystem = records::AuthType::NONE;
    Manager().UserData()->SetUser(late);
    Manager().LoadDataSync();
    EXPECT_EQ(Manager().UserData()->User(), records::User());
}

TEST_F(PersistentData, FailedSaveIsRepeatedUnlessTheUserSignsOut) {
    Manager().LoadDataSync();
    const auto place = PersistentDataManager::PersistentDataDirPath();
    for (const bool signsOut : {false, true}) {
        engine::Delete(place);
        engine::WriteFile(place, "no folder");
        EXPECT_THROW(Manager().UserData()->SetUser({.id = "u2"}), std::filesystem::filesystem_error);
        Manager().LoadDataSync();
        EXPECT_EQ(Manager().UserData()->User().id, "u2");
        if (signsOut)
            Manager().CleanData();
        engine::Delete(place);
        engine::RetryingFileWriter::Get().RetryWrites();
        EXPECT_EQ(std::filesystem::exists(PersistentDataManager::UserDataPath()), !signsOut);
    }
}

TEST_F(PersistentData, LostRemindersAreRestoredOnce) {
    auto& reminders = framework::INotificationProvider::Current;
    auto& phone = engine::LocalNotifications::Get();
    reminders = framework::INotificationProvider::InstantiateForPlatform();
    Manager().LoadDataSync();
    reminders->SetScheduledWeek("t", "x", 9, 0, std::array{1, 3}, true);
    Manager().UserData()->SetScheduledNotifications(reminders->Serialize());
    phone.CancelAll();

    for (int start = 0; start < 3; ++start) {
        reminders = framework::INotificationProvider::InstantiateForPlatform();
        Manager().LoadDataSync();
    }
    int scheduled = 0;
    for (int id = 1; id < 20; ++id)
        scheduled += phone.StatusOf(id) == engine::NotificationStatus::Scheduled;
    EXPECT_EQ(scheduled, 2);
    reminders->RemoveAll();
    reminders = nullptr;
}

TEST_F(PersistentData, LoadsDefaultsIfTheFolderCannotBeRead) {
    std::filesystem::create_directories(folder);
    std::filesystem::create_symlink("PersistentData", folder / "PersistentData");
    int loaded = 0;
    Manager().OnPersistentDataLoaded.Add(engine::Callback<>([&] { ++loaded; }));
    Manager().LoadDataSync();
    EXPECT_EQ(loaded, 1);
    EXPECT_TRUE(Manager().AppContextData() && Manager().UserData() && Manager().UserPhotoCacheData());
}

/// Kills a process during a save, hundreds of times at different moments, and checks the files that it leaves behind.
TEST_F(PersistentData, KilledSaveLeavesTheOldOrTheNewFile) {
    Manager().LoadDataSync();
    const std::string name(50'000, 'n');
    const auto began = std::chrono::steady_clock::now();
    for (int i = 0; i < 10; ++i)
        Manager().UserData()->SetUser({.id = "before", .name = name});
    const auto oneSave = (std::chrono::steady_clock::now() - began) / 10;
    for (int round = 0; round < 200; ++round) {
        int begun[2];
        ASSERT_EQ(pipe(begun), 0);
        const pid_t child = fork();
        ASSERT_GE(child, 0);
        if (child == 0) {
            for (int i = 0;; ++i) {
                Manager().UserData()->SetUser({.id = std::to_string(round), .name = name, .email = std::to_string(i)});
                if (i == 0 && write(begun[1], "x", 1) != 1)
                    exit(1);
            }
        }
        char sign;
        ASSERT_EQ(read(begun[0], &sign, 1), 1);
        std::this_thread::sleep_for(oneSave * (round % 50) / 20);
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);
        close(begun[0]);
        close(begun[1]);

        engine::LogCapture log;
        Manager().LoadDataSync();
        ASSERT_EQ(log.Count(engine::LogLevel::Error), 0u) << "round " << round;
        ASSERT_EQ(Manager().UserData()->User().id, std::to_string(round));
        ASSERT_EQ(Manager().UserData()->User().name, name);
    }
    engine::DeleteInterruptedWrites(engine::DataFolder()); // the application calls this when it starts
    EXPECT_EQ(FilesThere(), (std::vector<std::string>{"AppContextData.json", "UserData.json"}));
}

} // namespace
