#pragma once

#include "records/AchieveSeen.h"
#include "records/DeviceDesc.h"
#include "records/EDifficultyLevel.h"
#include "records/EGameDeviceType.h"
#include "records/IPersistentData.h"

#include <boost/describe.hpp>

#include <vector>

namespace records {

/// The application's settings on this computer, shared by all users. Changes made through the references that
/// DeviceList() and AchieveSeen() return aren't saved until the corresponding setter is called.
class AppContextPersistentData : public IPersistentData {
public:
    bool IsBase64Encoded() const override { return true; }

    EGameDeviceType SelectedDeviceType() const { return selectedDeviceType; }
    /// Selects a device type. Throws std::invalid_argument if the type isn't available.
    void SetSelectedDeviceType(EGameDeviceType value);
    const std::vector<EGameDeviceType>& AvailableDeviceTypes() const { return availableDeviceTypes; }
    void SetAvailableDeviceTypes(std::vector<EGameDeviceType> value);

    DevicesList& DeviceList() { return deviceList; }
    void SetDeviceList(DevicesList value);

    records::AchieveSeen& AchieveSeen() { return achieveSeen; }
    void SetAchieveSeen(records::AchieveSeen value);

    EDifficultyLevel SelectedGameDifficultyLevel() const { return selectedGameDifficultyLevel; }
    void SetSelectedGameDifficultyLevel(EDifficultyLevel value);

private:
    EGameDeviceType selectedDeviceType = EGameDeviceType::Veltra;
    std::vector<EGameDeviceType> availableDeviceTypes{EGameDeviceType::Veltra};
    DevicesList deviceList;
    records::AchieveSeen achieveSeen;
    EDifficultyLevel selectedGameDifficultyLevel = EDifficultyLevel::MEDIUM;

    BOOST_DESCRIBE_CLASS(AppContextPersistentData, (), (), (),
                         (selectedDeviceType, availableDeviceTypes, deviceList, achieveSeen,
                          selectedGameDifficultyLevel))
};

} // namespace records
