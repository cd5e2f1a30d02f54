#pragma once

#include "records/EGameDeviceType.h"
#include "records/MethodType.h"

#include <boost/describe.hpp>

#include <algorithm>
#include <cstdint>
#include <string>
#include <vector>

namespace records {

/// Determines how a training session adapts to the user. In the names, COLUMN means the player's value, and FRAME the
/// range that this value must reach.
enum class AdaptationType : int32_t {
    NOT_USED = 0,
    COLUMN = 1, ///< requests a new calibration if the player's value stays far outside the range for too long
    FRAME = 2, ///< moves the lower limit of the range, based on how often the value is in the range
    COLUMN_AND_FRAME = 3, ///< moves the lower limit of the range, based on the player's average value
};
BOOST_DESCRIBE_ENUM(AdaptationType, NOT_USED, COLUMN, FRAME, COLUMN_AND_FRAME)

/// The type of a training method's target frame (the range that the player's value must reach). Read from
/// methodology.json, but not used by this application.
enum class FrameType : int32_t {
    STATIC = 0,
    TEMPLATE = 1,
    PHYSICAL = 2,
};
BOOST_DESCRIBE_ENUM(FrameType, STATIC, TEMPLATE, PHYSICAL)

/// A difficulty level of a training method. Read from methodology.json, but not used by this application.
struct MethodDifficulty {
    std::string nameId;
    float frameSizeMultiplyer = 0;
};
BOOST_DESCRIBE_STRUCT(MethodDifficulty, (), (nameId, frameSizeMultiplyer))

/// Selects the instructions for putting on a sensor of the type `forType`. `appSiteId` is the ID of the AppSite that
/// contains them.
struct AppSitePerDevice {
    EGameDeviceType forType = EGameDeviceType::NotSelected;
    uint32_t appSiteId = 0;
};
BOOST_DESCRIBE_STRUCT(AppSitePerDevice, (), (forType, appSiteId))

/// A training method, as described in methodology.json. Times are in seconds. The player's value and its limits range
/// from 0 to 100.
struct Methodology {
    uint32_t id = 0;
    std::string nameId;
    std::string nameCaptionId;
    std::string descId;
    std::string icId;
    std::string icScrollId; ///< icon in the list; if empty, `icId` is used
    bool listIcDisabled = false;
    std::string listIcCustomId;
    int32_t icTopAnchorAbsolute = 50;
    bool listItemDefaultLock = false; ///< true to lock the method if TrainingLockList::lockedMethodIds is nullopt
    std::string descFullyId;
    int32_t groupId = 0; ///< id of the group; 0 if the method is at the top level of the list
    int32_t orderId = 0;
    double defaultTime = 0;
    double minTime = 0;
    std::vector<MethodType> methodTypes;
    std::vector<EGameDeviceType> devTypes;
    /// Selects the input of the body sensor: 1 for SensorExternalSwitchInput::ExtSwInElectrodes, otherwise ExtSwInUSB.
    int32_t devConfigureId = 0;
    AdaptationType adaptationType = AdaptationType::NOT_USED;
    int32_t frameId = 0; ///< 1-based position of the method's FrameDesc in FrameDescArray
    std::vector<MethodDifficulty> difficulty;
    int32_t calibrationWindow = 0; ///< number of valid signal values that a calibration needs
    int32_t calibrationScaleStart = 0;
    int32_t columnDefault = 85;
    /// Number of signal values that must arrive before the player's value is computed. The value is then computed from
    /// their average. For MethodType::EEG_ALPHA and EEG_BETA, it is computed from the latest one only.
    int32_t columnWindow = 0;
    int32_t additionalWindow = 0;
    /// Width of each orange zone, directly above and below the range that the player's value must reach. The red zones
    /// are farther away.
    int32_t orangeZone = 15;
    std::vector<AppSitePerDevice> appSites;
    int32_t frameTopDefault = 100;
    int32_t frameBottomDefault = 80;
    FrameType frameType = FrameType::STATIC;
    int32_t frameIndex = 0;

    /// Returns true if concentrating raises the player's value and relaxing lowers it.
    bool TrainsFocus() const { return std::ranges::count(methodTypes, MethodType::EEG_BETA) > 0; }
};
BOOST_DESCRIBE_STRUCT(Methodology, (),
                      (id, nameId, nameCaptionId, descId, icId, icScrollId, listIcDisabled, listIcCustomId,
                       icTopAnchorAbsolute, listItemDefaultLock, descFullyId, groupId, orderId, defaultTime, minTime,
                       methodTypes, devTypes, devConfigureId, adaptationType, frameId, difficulty, calibrationWindow,
                       calibrationScaleStart, columnDefault, columnWindow, additionalWindow, orangeZone, appSites,
                       frameTopDefault, frameBottomDefault, frameType, frameIndex))

/// Contents of the file "methodology.json".
struct MethodologyArray {
    std::vector<Methodology> methodologies;
};
BOOST_DESCRIBE_STRUCT(MethodologyArray, (), (methodologies))

} // namespace records
