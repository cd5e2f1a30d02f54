#pragma once

#include "records/EFrameZoneType.h"
#include "records/ParsedData.h"

#include <boost/describe.hpp>

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace records {

/// Whether a speed or volume rises or falls with the player's value.
enum class EBFBGameToDeviceValueCorrelation : int32_t {
    Forward = 0,
    Backward = 1,
};
BOOST_DESCRIBE_ENUM(EBFBGameToDeviceValueCorrelation, Forward, Backward)

/// The medium whose end also ends the session.
enum class EBFBGameExitCondition : int32_t {
    Standart = 0, ///< no medium: only the session's time or the user ends it
    OnVideoEnded = 1,
    OnAmbiantSoundOneEnded = 2,
    OnAmbiantSoundTwoEnded = 3,
};
BOOST_DESCRIBE_ENUM(EBFBGameExitCondition, Standart, OnVideoEnded, OnAmbiantSoundOneEnded, OnAmbiantSoundTwoEnded)

/// A fixed speed or volume while the player's value is in this zone.
struct ValueByFrameZoneType {
    EFrameZoneType zoneType = EFrameZoneType::RED_DOWN;
    float value = 0;
};
BOOST_DESCRIBE_STRUCT(ValueByFrameZoneType, (), (zoneType, value))

/// How the player's value controls the speed or volume of one medium.
struct FMultimediaControlSettings {
    bool IsDisabled = false;
    bool IsControlable = false;
    bool IsLooping = false;
    EBFBGameToDeviceValueCorrelation ValueCorrelation = EBFBGameToDeviceValueCorrelation::Forward;
    float ValueMultiplayer = 0;
    float MinValue = 0;
    float MaxValue = 0;
    float MaxValueTargetByFrame = 0; ///< fraction of the target frame at which the far end of the range is reached
    float CurrentValue = 0; ///< value when the scene starts
    std::vector<ValueByFrameZoneType> FixedValueConds;
};
BOOST_DESCRIBE_STRUCT(FMultimediaControlSettings, (),
                      (IsDisabled, IsControlable, IsLooping, ValueCorrelation, ValueMultiplayer, MinValue, MaxValue,
                       MaxValueTargetByFrame, CurrentValue, FixedValueConds))

/// Settings that the relax games share.
struct FBFBControlSettings {
    float TopTargetZone = 0.7f;
    float BottomTargetZone = 0.5f;
    float DataSyncTime = 0.4f; ///< seconds between two samples of the value; the frame is sampled half as often
};
BOOST_DESCRIBE_STRUCT(FBFBControlSettings, (), (TopTargetZone, BottomTargetZone, DataSyncTime))

/// Settings of one video game.
struct FControlSettings : ParsedData {
    int32_t GameID = 0;
    float ControlFrameRate = 0.1f; ///< seconds between two updates of the media
    float ProgressInterpolationSpeed = 0.01f; ///< largest change in one update
    bool EnableAudioMuteFromDevice = false; ///< mutes the sound while the device reports an artifact
    FMultimediaControlSettings Video{.IsLooping = true,
                                     .ValueMultiplayer = 1,
                                     .MinValue = 1,
                                     .MaxValue = 3,
                                     .MaxValueTargetByFrame = 0.5f,
                                     .CurrentValue = 1,
                                     .FixedValueConds = {}};
    uint16_t VideoSoundTrackIndexRU = 0;
    uint16_t VideoSoundTrackIndexEN = 0; ///< for every language but Russian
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
    bool IsGameExitWithDialog = true; ///< shows a dialog at the end instead of leaving at once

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

/// Settings of one picture game.
struct FImageGameSettings : ParsedData {
    struct GameDifficultySettings {
        float MinTimer = 10; ///< shortest time for a picture, in seconds
        float MaxTimer = 20;
        std::string LevelAudio; ///< music of the level; always taken from the scene, not from the content

        BOOST_DESCRIBE_CLASS(GameDifficultySettings, (), (MinTimer, MaxTimer, LevelAudio), (), ())
    };

    int32_t GameID = 0;
    float ControlFrameRate = 0.1f; ///< seconds between two updates of the volume
    float ProgressInterpolationSpeed = 0.01f; ///< largest change in one update
    bool EnableAudioMuteFromDevice = false; ///< mutes the sound while the device reports an artifact
    FMultimediaControlSettings Sound{.IsControlable = true,
                                     .IsLooping = true,
                                     .ValueCorrelation = EBFBGameToDeviceValueCorrelation::Backward,
                                     .ValueMultiplayer = 1,
                                     .MaxValue = 1,
                                     .CurrentValue = 1,
                                     .FixedValueConds = {}};
    bool IsSoundsInCalibrationEnabled = true;
    std::vector<GameDifficultySettings> GameDifficultyLevels; ///< one per level

    BOOST_DESCRIBE_CLASS(FImageGameSettings, (ParsedData),
                         (GameID, ControlFrameRate, ProgressInterpolationSpeed, EnableAudioMuteFromDevice, Sound,
                          IsSoundsInCalibrationEnabled, GameDifficultyLevels),
                         (), ())
};

/// The file "relax-gamesettings.json". A missing section keeps the values loaded before.
struct RelaxGameSettingsArray {
    std::optional<FBFBControlSettings> vAVControlSettings;
    std::optional<std::vector<FImageGameSettings>> imageGameSettings;
    std::optional<std::vector<FControlSettings>> gameSettings;
};
BOOST_DESCRIBE_STRUCT(RelaxGameSettingsArray, (), (vAVControlSettings, imageGameSettings, gameSettings))

} // namespace records
