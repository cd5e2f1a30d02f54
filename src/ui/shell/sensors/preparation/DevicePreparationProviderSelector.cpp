#include "ui/shell/sensors/preparation/DevicePreparationProviderSelector.h"

#include "engine/core/Log.h"
#include "training/DeviceManager.h"

namespace ui::shell {

DevicePreparationProviderBase* DevicePreparationProviderSelector::GetProvider() const {
    if (preparationProviders.empty())
        engine::Log::Error("[DevicePreparationProviderSelector] Providers not found!");
    for (auto& provider : preparationProviders)
        if (provider && provider->IsProviderFor() == training::DeviceManager::Instance()->Type())
            return provider;
    return nullptr;
}

} // namespace ui::shell
