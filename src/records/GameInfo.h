#pragma once

#include "records/DifficultyLevel.h"
#include "records/LocalizationLanguage.h"

#include <boost/describe.hpp>

#include <cstdint>
#include <string>
#include <vector>

namespace records {

/// Determines which loader starts a game.
enum class EAddGameLoaderType : int32_t {
    None = -1, ///< no loader: the game's scene is loaded directly
    AppManager = 0,
    Relax = 1,
};
BOOST_DESCRIBE_ENUM(EAddGameLoaderType, None, AppManager, Relax)

/// The screen orientation while a game runs.
enum class EGameScreenOrientation : int32_t {
    Default = -1,
    Portrait = 1,
    LandscapeLeft = 3,
};
BOOST_DESCRIBE_ENUM(EGameScreenOrientation, Default, Portrait, LandscapeLeft)

/// The calibration texts of a game in one language.
struct GameDescLocalization {
    LocalizationLanguage locLanguage = LocalizationLanguage::EN;
    std::string locLanguageOtherKey; ///< language key, used if `locLanguage` is OTHER
    bool isLocalizationKeys = false; ///< true if the fields below contain text keys instead of text
    std::vector<std::string> calibrationRequests;
    std::string calibration;
};
BOOST_DESCRIBE_STRUCT(GameDescLocalization, (),
                      (locLanguage, locLanguageOtherKey, isLocalizationKeys, calibrationRequests, calibration))

/// Additional settings of a game, as JSON.
struct GameDescConfigInfo {
    std::string type; ///< name of the record type that `json` contains
    std::string json;
};
BOOST_DESCRIBE_STRUCT(GameDescConfigInfo, (), (type, json))

/// The settings of a game for one training method.
struct GameDesc {
    std::string descId;
    uint32_t methodId = 0;
    double recommendedGameTime = 0;
    bool IsTimerEnabled = false;
    /// Factor by which FramePhase::changeTime is multiplied in this game. Ignored if it is 0 or less.
    float frameStageChangeMultiplier = -1;
    /// Factor by which FramePhase::duration is multiplied in this game. Ignored if it is 0 or less.
    float frameStageDurationMultiplier = -1;
    std::vector<GameDescLocalization> localization;
    std::vector<GameDescConfigInfo> additionalConfigInfos;
};
BOOST_DESCRIBE_STRUCT(GameDesc, (),
                      (descId, methodId, recommendedGameTime, IsTimerEnabled, frameStageChangeMultiplier,
                       frameStageDurationMultiplier, localization, additionalConfigInfos))

/// A game in the catalogue.
struct GameInfo {
    uint32_t id = 0;
    std::string nameId;
    std::string icId;
    std::string icIdBig;
    EAddGameLoaderType additionalLoader = EAddGameLoaderType::None;
    EGameScreenOrientation screenOrientation = EGameScreenOrientation::Default;
    std::string sceneName;
    std::string contentBundle; ///< base name of the bundles with the game's scenes and assets
    std::vector<GameDesc> descs;
};
BOOST_DESCRIBE_STRUCT(GameInfo, (),
                      (id, nameId, icId, icIdBig, additionalLoader, screenOrientation, sceneName, contentBundle, descs))

/// Contents of the file "game_info.json".
struct GameInfoArray {
    std::vector<GameInfo> gameInfos;
    std::vector<DifficultyLevel<double>> frameInTensionLevels;
};
BOOST_DESCRIBE_STRUCT(GameInfoArray, (), (gameInfos, frameInTensionLevels))

} // namespace records
