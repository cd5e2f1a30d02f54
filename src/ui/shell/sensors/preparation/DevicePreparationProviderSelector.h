#pragma once

#include "ui/shell/sensors/preparation/DevicePreparationProviderBase.h"

namespace ui::shell {

/// Has one provider for each line of sensors.
class DevicePreparationProviderSelector : public engine::Component {
public:
    DevicePreparationProviderBase* GetProvider() const; ///< for the line that the user chose, or none

private:
    std::vector<engine::Ref<DevicePreparationProviderBase>> preparationProviders;

    BOOST_DESCRIBE_CLASS(DevicePreparationProviderSelector, (Component), (), (), (preparationProviders))
};

} // namespace ui::shell
