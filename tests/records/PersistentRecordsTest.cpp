#include "engine/core/Json.h"
#include "records/AppContextPersistentData.h"
#include "records/UserPersistentData.h"
#include "records/UserPhotoCachePresistentData.h"

#include <gtest/gtest.h>

#include <sstream>

using namespace records;

TEST(AppContext, WritesItsKeysInDeclarationOrder) {
    EXPECT_EQ(engine::ToJson(AppContextPersistentData()),
              R"({"selectedDeviceType":1,"availableDeviceTypes":[1],"deviceList":{"deviceDescs":[]},)"
              R"("achieveSeen":{"achievesByMethodology":[]},"selectedGameDifficultyLevel":1})");
}

TEST(AppContext, EverySetterSavesAndUnavailableDeviceTypesThrow) {
    AppContextPersistentData data;
    int saves = 0;
    data.OnSave = engine::Callback<>([&] { ++saves; });

    data.SetSelectedDeviceType(EGameDeviceType::Veltra);
    data.DeviceList().deviceDescs.push_back({.address = "AA"});
    EXPECT_EQ(saves, 1);
    data.SetDeviceList(data.DeviceList());
    EXPECT_EQ(saves, 2);
    EXPECT_EQ(data.DeviceList().deviceDescs.size(), 1u);

    try {
        data.SetSelectedDeviceType(EGameDeviceType::Miotra);
        FAIL() << "selecting an unavailable type must throw";
    } catch (const std::invalid_argument& error) {
        EXPECT_STREQ(error.what(), "Miotra not in availableDeviceTypes");
    }
    EXPECT_EQ(saves, 2);
    data.SetSelectedGameDifficultyLevel(EDifficultyLevel::HARD);
    EXPECT_EQ(saves, 3);
    data.SetAvailableDeviceTypes({EGameDeviceType::Veltra});
    EXPECT_EQ(saves, 4);
    data.SetAchieveSeen(data.AchieveSeen());
    EXPECT_EQ(saves, 5);
}

TEST(AchieveSeen, CountsUnseenAchievements) {
    AchieveSeen seen;
    const std::vector<ScoreAchieve> achieves{{.achieveId = 5}, {.achieveId = (1ll << 32) + 6}, {.achieveId = 7}};
    EXPECT_EQ(seen.getCountNotSeen(1, 2, nullptr), 0);
    EXPECT_EQ(seen.getCountNotSeen(1, 2, &achieves), 3);

    EXPECT_TRUE(seen.SetSeen(1, 2, 6));
    EXPECT_FALSE(seen.SetSeen(1, 2, 6));
    EXPECT_TRUE(seen.SetSeen(1, 3, 6));
    EXPECT_EQ(seen.achievesByMethodology.size(), 2u);
    EXPECT_EQ(seen.getCountNotSeen(1, 2, &achieves), 2);

    EXPECT_TRUE(seen.SetNotSeen(1, 2, 6));
    EXPECT_FALSE(seen.IsSeen(1, 2, 6));
    EXPECT_TRUE(seen.IsSeen(1, 3, 6));
}

TEST(UserData, UserAndRemindersAreRestoredFromJson) {
    UserPersistentData data;
    data.SetUser({.id = "u1", .name = "Анна", .authSystem = AuthType::EMAIL});
    data.SetScheduledNotifications(
        {{3, {"Title", "Text", ENotificationType::REPEAT_WEEK, engine::DateTime(2026, 5, 4, 7)}}});

    auto copy = engine::ParseJson<UserPersistentData>(engine::ToJson(data));
    EXPECT_EQ(copy.User(), data.User());
    ASSERT_EQ(copy.ScheduledNotifications().size(), 1u);
    EXPECT_EQ(copy.ScheduledNotifications()[0].id, 3);
    EXPECT_EQ(copy.ScheduledNotifications()[0].data, data.ScheduledNotifications()[0].data);
}

TEST(PhotoCache, KeepsTruncatedPhotosAndRejectsNegativeLengths) {
    using namespace std::string_literals;
    UserPhotoCachePresistentData photo;
    std::ostringstream written;
    photo.Serialize(written);
    EXPECT_EQ(written.str(), "\0\0\0\0"s);

    photo.SetUserCachedPhotoBytes({1, 2, 3});
    written.str({});
    photo.Serialize(written);
    EXPECT_EQ(written.str(), "\3\0\0\0\1\2\3"s);

    std::istringstream cutOff("\xff\xff\xff\x7f\1\2"s);
    photo.Deserialize(cutOff);
    EXPECT_EQ(photo.UserCachedPhotoBytes(), (std::vector<uint8_t>{1, 2}));

    std::istringstream negative("\xff\xff\xff\xff\1"s);
    EXPECT_THROW(photo.Deserialize(negative), std::runtime_error);
}
