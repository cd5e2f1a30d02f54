#pragma once

#include "game_host/settings/AerostatConfigData.h"
#include "game_host/settings/CarConfigData.h"
#include "game_host/settings/DefenseConfigData.h"
#include "game_host/settings/PlanesConfigData.h"
#include "game_host/settings/SoundData.h"
#include "game_host/settings/SpaceshipConfigData.h"

namespace game_host {

struct GameConfigs {
    PlanesConfigContainer Planes;
    CarConfigData Cars;
    SpaceshipConfigData Spaceships;
    AerostatConfigData Aerostat;
    DefenseConfigData MageDefense;
    DefenseConfigData ForestDefense;
    DragonHuntConfigData DragonHunt;

    BOOST_DESCRIBE_CLASS(GameConfigs, (), (Planes, Cars, Spaceships, Aerostat, MageDefense, ForestDefense, DragonHunt),
                         (), ())
};

/// Settings that all games share.
struct CommonConfigData {
    bool ShowDebug = false;
    bool UseDefaultMusic = false; ///< if false, GameAudioControl::source plays `BackgroundSound`
    bool IsSoundsInCalibrationEnabled = false;
    SoundData BackgroundSound;

    BOOST_DESCRIBE_CLASS(CommonConfigData, (),
                         (ShowDebug, UseDefaultMusic, IsSoundsInCalibrationEnabled, BackgroundSound), (), ())
};

/// Contents of the file "plane-gamesettings.json".
struct ConfigData : records::ParsedData {
    GameConfigs Game;
    CommonConfigData Common;
    std::string Version;

    /// Reads the settings from JSON. Missing values come from the application's built-in settings.
    static ConfigData Read(const std::string& text);

    BOOST_DESCRIBE_CLASS(ConfigData, (ParsedData), (Game, Common, Version), (), ())
};

} // namespace game_host
