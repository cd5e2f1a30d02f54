#pragma once

#include "ui/shell/sensors/preparation/DevicePreparationProviderBase.h"

namespace ui::shell {

/// Selects the provider for the user's product line.
class DevicePreparationProviderSelector : public engine::Component {
public:
    DevicePreparationProviderBase* GetProvider() const; ///< returns null if there is no provider for the product line

private:
    std::vector<engine::Ref<DevicePreparationProviderBase>> preparationProviders;

    BOOST_DESCRIBE_CLASS(DevicePreparationProviderSelector, (Component), (), (), (preparationProviders))
};

} // namespace ui::shell
