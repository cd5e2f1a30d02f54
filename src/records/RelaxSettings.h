#pragma once

#include "records/EFrameZoneType.h"
#include "records/ParsedData.h"

#include <boost/describe.hpp>

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace records {

/// Determines whether the speed of a video or the volume of a sound rises or falls when the player's value rises.
enum class EBFBGameToDeviceValueCorrelation : int32_t {
    Forward = 0,
    Backward = 1,
};
BOOST_DESCRIBE_ENUM(EBFBGameToDeviceValueCorrelation, Forward, Backward)

/// Determines which video or sound ends the session when it has finished playing.
enum class EBFBGameExitCondition : int32_t {
    Standart = 0, ///< only the time limit or the user ends the session
    OnVideoEnded = 1,
    OnAmbiantSoundOneEnded = 2,
    OnAmbiantSoundTwoEnded = 3,
};
BOOST_DESCRIBE_ENUM(EBFBGameExitCondition, Standart, OnVideoEnded, OnAmbiantSoundOneEnded, OnAmbiantSoundTwoEnded)

/// A fixed video speed or sound volume. It applies while the player's value (calculated from the sensor's signal) is in
/// the zone `zoneType`.
struct ValueByFrameZoneType {
    EFrameZoneType zoneType = EFrameZoneType::RED_DOWN;
    float value = 0;
};
BOOST_DESCRIBE_STRUCT(ValueByFrameZoneType, (), (zoneType, value))

/// Determines how the player's value controls the speed of a video or the volume of a sound.
struct FMultimediaControlSettings {
    bool IsDisabled = false;
    bool IsControlable = false;
    bool IsLooping = false;
    EBFBGameToDeviceValueCorrelation ValueCorrelation = EBFBGameToDeviceValueCorrelation::Forward;
    float ValueMultiplayer = 0;
    float MinValue = 0;
    float MaxValue = 0;
    /// A point in the range that the player's value must reach: 0 is the lower edge, 1 the upper edge. From this point
    /// upwards, the video speed or sound volume is MaxValue, or MinValue if ValueCorrelation is Backward.
    float MaxValueTargetByFrame = 0;
    float CurrentValue = 0; ///< video speed or sound volume when the scene starts
    std::vector<ValueByFrameZoneType> FixedValueConds;
};
BOOST_DESCRIBE_STRUCT(FMultimediaControlSettings, (),
                      (IsDisabled, IsControlable, IsLooping, ValueCorrelation, ValueMultiplayer, MinValue, MaxValue,
                       MaxValueTargetByFrame, CurrentValue, FixedValueConds))

/// Settings of a relax game's scene. The ones in relax-gamesettings.json are loaded, but not used.
struct FBFBControlSettings {
    float TopTargetZone = 0.7f;
    float BottomTargetZone = 0.5f;
    /// Seconds between two readings of the player's value. The range that this value must reach is read half as often.
    float DataSyncTime = 0.4f;
};
BOOST_DESCRIBE_STRUCT(FBFBControlSettings, (), (TopTargetZone, BottomTargetZone, DataSyncTime))

/// Settings of one relax game that plays a video.
struct FControlSettings : ParsedData {
    int32_t GameID = 0;
    float ControlFrameRate = 0.1f; ///< seconds between two updates of the video speed and the sound volumes
    float ProgressInterpolationSpeed = 0.01f; ///< maximum change of the video speed or a sound volume per update
    bool EnableAudioMuteFromDevice = false; ///< if true, mutes the sound while the device reports an artifact
    FMultimediaControlSettings Video{.IsLooping = true,
                                     .ValueMultiplayer = 1,
                                     .MinValue = 1,
                                     .MaxValue = 3,
                                     .MaxValueTargetByFrame = 0.5f,
                                     .CurrentValue = 1,
                                     .FixedValueConds = {}};
    uint16_t VideoSoundTrackIndexRU = 0;
    uint16_t VideoSoundTrackIndexEN = 0; ///< index of the sound track for all languages except Russian
    FMultimediaControlSettings VideoSound{
        .ValueMultiplayer = 1, .MaxValue = 1, .MaxValueTargetByFrame = 0.5f, .CurrentValue = 1, .FixedValueConds = {}};
    FMultimediaControlSettings AmbiantSoundOne{.IsLooping = true,
                                               .ValueMultiplayer = 1,
                                               .MaxValue = 1,
                                               .MaxValueTargetByFrame = 0.5f,
                                               .CurrentValue = 1,
                                               .FixedValueConds = {}};
    FMultimediaControlSettings AmbiantSoundTwo{.IsDisabled = true,
                                               .IsLooping = true,
                                               .ValueMultiplayer = 1,
                                               .MaxValue = 1,
                                               .CurrentValue = 1,
                                               .FixedValueConds = {}};
    bool IsSoundsInCalibrationEnabled = true;
    bool IsVideoInCalibrationEnabled = true;
    bool IsVideoPauseAllowed = true;
    EBFBGameExitCondition GameExitCondition = EBFBGameExitCondition::Standart;
    bool IsGameExitWithDialog = true; ///< if true, a dialog at the time limit asks whether to continue

    static bool ShouldControlMultimediaFor(const FMultimediaControlSettings& config) {
        return config.IsControlable && !config.IsDisabled;
    }
    bool ShouldControlVideoSpeed() const { return ShouldControlMultimediaFor(Video); }
    bool ShouldControlVideoSound() const { return ShouldControlMultimediaFor(VideoSound); }
    bool ShouldControlAmbiantSoundOne() const { return ShouldControlMultimediaFor(AmbiantSoundOne); }
    bool ShouldControlAmbiantSoundTwo() const { return ShouldControlMultimediaFor(AmbiantSoundTwo); }

    BOOST_DESCRIBE_CLASS(FControlSettings, (ParsedData),
                         (GameID, ControlFrameRate, ProgressInterpolationSpeed, EnableAudioMuteFromDevice, Video,
                          VideoSoundTrackIndexRU, VideoSoundTrackIndexEN, VideoSound, AmbiantSoundOne, AmbiantSoundTwo,
                          IsSoundsInCalibrationEnabled, IsVideoInCalibrationEnabled, IsVideoPauseAllowed,
                          GameExitCondition, IsGameExitWithDialog),
                         (), ())
};

/// Settings of one relax game that shows images.
struct FImageGameSettings : ParsedData {
    struct GameDifficultySettings {
        float MinTimer = 10; ///< shortest time for an image, in seconds
        float MaxTimer = 20;
        std::string LevelAudio; ///< name of the level's music; always taken from the scene, not from the settings file

        BOOST_DESCRIBE_CLASS(GameDifficultySettings, (), (MinTimer, MaxTimer, LevelAudio), (), ())
    };

    int32_t GameID = 0;
    float ControlFrameRate = 0.1f; ///< seconds between two updates of the sound volume
    float ProgressInterpolationSpeed = 0.01f; ///< largest change of the sound volume in one update
    bool EnableAudioMuteFromDevice = false; ///< if true, mutes the sound while the device reports an artifact
    FMultimediaControlSettings Sound{.IsControlable = true,
                                     .IsLooping = true,
                                     .ValueCorrelation = EBFBGameToDeviceValueCorrelation::Backward,
                                     .ValueMultiplayer = 1,
                                     .MaxValue = 1,
                                     .CurrentValue = 1,
                                     .FixedValueConds = {}};
    bool IsSoundsInCalibrationEnabled = true;
    std::vector<GameDifficultySettings> GameDifficultyLevels;

    BOOST_DESCRIBE_CLASS(FImageGameSettings, (ParsedData),
                         (GameID, ControlFrameRate, ProgressInterpolationSpeed, EnableAudioMuteFromDevice, Sound,
                          IsSoundsInCalibrationEnabled, GameDifficultyLevels),
                         (), ())
};

/// Contents of the file "relax-gamesettings.json". Missing sections keep their previously loaded values.
struct RelaxGameSettingsArray {
    std::optional<FBFBControlSettings> vAVControlSettings;
    std::optional<std::vector<FImageGameSettings>> imageGameSettings;
    std::optional<std::vector<FControlSettings>> gameSettings;
};
BOOST_DESCRIBE_STRUCT(RelaxGameSettingsArray, (), (vAVControlSettings, imageGameSettings, gameSettings))

} // namespace records
