#include "engine/core/Json.h"
#include "records/AchieveDesc.h"
#include "records/DeviceWhiteListSettings.h"
#include "records/EnableableArrayData.h"
#include "records/FrameDesc.h"
#include "records/GameInfoEntry.h"
#include "records/GroupMethodologesModel.h"
#include "records/RelaxSettings.h"
#include "records/SearchBlockList.h"
#include "records/SorelWhiteList.h"
#include "records/TrainingLockList.h"

#include <gtest/gtest.h>

using engine::ParseJson;
using namespace records;

TEST(Catalogue, MissingKeysKeepTheDefaults) {
    const auto method = ParseJson<MethodologyArray>(R"({"methodologies":[{"id":7}]})").methodologies.at(0);
    EXPECT_EQ(method.id, 7u);
    EXPECT_EQ(method.icTopAnchorAbsolute, 50);
    EXPECT_EQ(method.columnDefault, 85);
    EXPECT_EQ(method.orangeZone, 15);
    EXPECT_EQ(method.frameTopDefault, 100);
    EXPECT_EQ(method.frameBottomDefault, 80);

    EXPECT_EQ(ParseJson<FrameStage>("{}").repeatCount, 1);
    const auto game = ParseJson<GameInfo>(R"({"descs":[{}]})");
    EXPECT_EQ(game.additionalLoader, EAddGameLoaderType::None);
    EXPECT_EQ(game.screenOrientation, EGameScreenOrientation::Default);
    EXPECT_EQ(game.descs.at(0).frameStageChangeMultiplier, -1);
    EXPECT_EQ(game.descs.at(0).frameStageDurationMultiplier, -1);
}

TEST(Catalogue, ReadsNestedRecordsAndMisspeltKeys) {
    const auto groups = ParseJson<GroupArray>(R"({"groups":[{"id":1,"child":[{"id":2,"child":[{"id":3}]}]}]})");
    EXPECT_EQ(groups.groups.at(0).child.at(0).child.at(0).id, 3u);

    const auto games = ParseJson<GameInfoArray>(
        R"({"gameInfos":[{"descs":[{"localization":[{"locLanguage":2,"locLanguageOtherKey":"CH"}]}]}],
            "frameInTensionLevels":[{"level":2,"value":0.5}]})");
    EXPECT_EQ(games.gameInfos.at(0).descs.at(0).localization.at(0).locLanguage, LocalizationLanguage::OTHER);
    EXPECT_EQ(games.frameInTensionLevels.at(0).level, EDifficultyLevel::HARD);
    EXPECT_EQ(games.frameInTensionLevels.at(0).value, 0.5);

    const auto achieve = ParseJson<AchieveDesc>(R"({"achiveParams":[{"time":60000}],"achieveParams":[{},{}]})");
    ASSERT_TRUE(achieve.achiveParams);
    EXPECT_EQ(achieve.achiveParams->size(), 1u);
}

TEST(Catalogue, DistinguishesMissingListsFromEmptyOnes) {
    const auto achieve = ParseJson<AchieveDesc>(R"({"id":1,"methodIds":[]})");
    ASSERT_TRUE(achieve.methodIds);
    EXPECT_TRUE(achieve.methodIds->empty());
    EXPECT_FALSE(achieve.gameIds);

    const auto relax = ParseJson<RelaxGameSettingsArray>(R"({"gameSettings":[]})");
    EXPECT_TRUE(relax.gameSettings);
    EXPECT_FALSE(relax.imageGameSettings);
    EXPECT_FALSE(relax.vAVControlSettings);
}

TEST(RelaxSettings, MissingKeysOfAMediumKeepItsDefaults) {
    const auto video = ParseJson<FControlSettings>(R"({"GameID":4,"Video":{"IsControlable":true,"MaxValue":2}})");
    EXPECT_EQ(video.GameID, 4);
    EXPECT_TRUE(video.ShouldControlVideoSpeed());
    EXPECT_FALSE(video.ShouldControlVideoSound());
    EXPECT_EQ(video.Video.MinValue, 1);
    EXPECT_EQ(video.Video.MaxValue, 2);
    EXPECT_EQ(video.Video.MaxValueTargetByFrame, 0.5f);
    EXPECT_TRUE(video.AmbiantSoundTwo.IsDisabled);
}

TEST(RelaxSettings, DisabledSoundDoesNotFollowTheValue) {
    const auto video = ParseJson<FControlSettings>(R"({"AmbiantSoundTwo":{"IsControlable":true}})");
    EXPECT_FALSE(video.ShouldControlAmbiantSoundTwo());
}

TEST(RemoteLists, MissingEnabledFlagsAreFalse) {
    const auto white = ParseJson<SorelWhiteList>(R"({"snList":["0"]})");
    EXPECT_FALSE(white.isEnabled);
    EXPECT_EQ(white.snList, std::vector<std::string>{"0"});
    const auto locks = ParseJson<TrainingLockList>(R"({"isEnabledGroups":true,"lockedGroupIds":[3]})");
    EXPECT_TRUE(locks.isEnabledGroups);
    EXPECT_FALSE(locks.isEnabledMethods);
    EXPECT_EQ(locks.lockedGroupIds, std::vector<uint32_t>{3});
    EXPECT_FALSE(locks.lockedMethodIds) << "if the list is missing, the catalogue decides";
    EXPECT_TRUE(ParseJson<TrainingLockList>(R"({"lockedMethodIds":[]})").lockedMethodIds)
        << "an empty list locks nothing";
}
