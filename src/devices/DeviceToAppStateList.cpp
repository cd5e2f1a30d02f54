#include "devices/DeviceToAppStateList.h"

#include "engine/core/EnumNames.h"
#include "engine/core/Log.h"

#include <algorithm>

namespace devices {

bool DeviceToAppStateList::Contains(DeviceToAppState state) const {
    std::lock_guard lock(mutex);
    return std::ranges::find(deviceToAppState, state) != deviceToAppState.end();
}

void DeviceToAppStateList::Add(DeviceToAppState state) {
    std::lock_guard lock(mutex);
    if (std::ranges::find(deviceToAppState, state) != deviceToAppState.end())
        return;
    engine::Log::Info("Add state " + engine::EnumName(state));
    deviceToAppState.push_back(state);
}

void DeviceToAppStateList::Remove(DeviceToAppState state) {
    std::lock_guard lock(mutex);
    if (std::erase(deviceToAppState, state))
        engine::Log::Info("remove state " + engine::EnumName(state));
}

} // namespace devices
