#pragma once

#include "ui/shell/sensors/preparation/DevicePreparationProviderBase.h"

namespace ui::shell {

/// Has one provider for each product line.
class DevicePreparationProviderSelector : public engine::Component {
public:
    DevicePreparationProviderBase* GetProvider() const; ///< for the selected product line; null if there is none

private:
    std::vector<engine::Ref<DevicePreparationProviderBase>> preparationProviders;

    BOOST_DESCRIBE_CLASS(DevicePreparationProviderSelector, (Component), (), (), (preparationProviders))
};

} // namespace ui::shell
