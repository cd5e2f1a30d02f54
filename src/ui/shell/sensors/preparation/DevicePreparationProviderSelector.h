#pragma once

#include "ui/shell/sensors/preparation/DevicePreparationProviderBase.h"

namespace ui::shell {

/// Selects the component that monitors the user's sensor. There is one component for each product line.
class DevicePreparationProviderSelector : public engine::Component {
public:
    DevicePreparationProviderBase* GetProvider() const; ///< returns null if there is no provider for the sensor

private:
    std::vector<engine::Ref<DevicePreparationProviderBase>> preparationProviders;

    BOOST_DESCRIBE_CLASS(DevicePreparationProviderSelector, (Component), (), (), (preparationProviders))
};

} // namespace ui::shell
