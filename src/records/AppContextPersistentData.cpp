#include "records/AppContextPersistentData.h"

#include "engine/core/EnumNames.h"

#include <algorithm>
#include <stdexcept>

namespace records {

void AppContextPersistentData::SetSelectedDeviceType(EGameDeviceType value) {
    if (std::ranges::find(availableDeviceTypes, value) == availableDeviceTypes.end())
        throw std::invalid_argument(engine::EnumName(value) + " not in availableDeviceTypes");
    selectedDeviceType = value;
    OnSave();
}

void AppContextPersistentData::SetAvailableDeviceTypes(std::vector<EGameDeviceType> value) {
    availableDeviceTypes = std::move(value);
    OnSave();
}

void AppContextPersistentData::SetDeviceList(DevicesList value) {
    deviceList = std::move(value);
    OnSave();
}

void AppContextPersistentData::SetAchieveSeen(records::AchieveSeen value) {
    achieveSeen = std::move(value);
    OnSave();
}

void AppContextPersistentData::SetSelectedGameDifficultyLevel(EDifficultyLevel value) {
    selectedGameDifficultyLevel = value;
    OnSave();
}

} // namespace records
