#pragma once

#include "records/DifficultyLevel.h"
#include "records/LocalizationLanguage.h"

#include <boost/describe.hpp>

#include <cstdint>
#include <string>
#include <vector>

namespace records {

/// The additional loader that starts a game.
enum class EAddGameLoaderType : int32_t {
    None = -1, ///< its scene is loaded directly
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
    std::string locLanguageOtherKey; ///< language key when `locLanguage` is OTHER
    bool isLocalizationKeys = false; ///< the texts are keys for the text tables
    std::vector<std::string> calibrationRequests;
    std::string calibration;
};
BOOST_DESCRIBE_STRUCT(GameDescLocalization, (),
                      (locLanguage, locLanguageOtherKey, isLocalizationKeys, calibrationRequests, calibration))

/// An extra section of settings for the session.
struct GameDescConfigInfo {
    std::string type; ///< name of the configuration record
    std::string json;
};
BOOST_DESCRIBE_STRUCT(GameDescConfigInfo, (), (type, json))

/// A game's settings for one method.
struct GameDesc {
    std::string descId;
    uint32_t methodId = 0;
    double recommendedGameTime = 0;
    bool IsTimerEnabled = false;
    float frameStageChangeMultiplier = -1; ///< 0 or less: no change
    float frameStageDurationMultiplier = -1; ///< 0 or less: no change
    std::vector<GameDescLocalization> localization;
    std::vector<GameDescConfigInfo> additionalConfigInfos;
};
BOOST_DESCRIBE_STRUCT(GameDesc, (),
                      (descId, methodId, recommendedGameTime, IsTimerEnabled, frameStageChangeMultiplier,
                       frameStageDurationMultiplier, localization, additionalConfigInfos))

/// A game of the catalogue.
struct GameInfo {
    uint32_t id = 0;
    std::string nameId;
    std::string icId;
    std::string icIdBig;
    EAddGameLoaderType additionalLoader = EAddGameLoaderType::None;
    EGameScreenOrientation screenOrientation = EGameScreenOrientation::Default;
    std::string sceneName;
    std::string contentBundle; ///< base name of the bundles with its scenes and assets
    std::vector<GameDesc> descs;
};
BOOST_DESCRIBE_STRUCT(GameInfo, (),
                      (id, nameId, icId, icIdBig, additionalLoader, screenOrientation, sceneName, contentBundle, descs))

/// The file "game_info.json".
struct GameInfoArray {
    std::vector<GameInfo> gameInfos;
    std::vector<DifficultyLevel<double>> frameInTensionLevels;
};
BOOST_DESCRIBE_STRUCT(GameInfoArray, (), (gameInfos, frameInTensionLevels))

} // namespace records
