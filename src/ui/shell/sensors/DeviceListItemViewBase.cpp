#include "ui/shell/sensors/DeviceListItemViewBase.h"

#include "devices/DeviceSignals.h"
#include "engine/core/EnumNames.h"
#include "engine/core/Format.h"
#include "engine/core/Log.h"
#include "engine/core/SetSubscribed.h"
#include "training/DeviceManager.h"
#include "ui/shell/navigation/BiofeedbackHUD.h"
#include "ui/shell/texts/Texts.h"

namespace ui::shell {

using records::EDeviceType;
using widgets::Palette;

static EDeviceListType ListTypeOf(EDeviceType type) {
    switch (type) {
    case EDeviceType::LEVeltra:
    case EDeviceType::LEVeltraBlack:
    case EDeviceType::LEVeltra2:
    case EDeviceType::LEVeltraPro:
    case EDeviceType::LEVeltraSorel:
        return EDeviceListType::Veltra;
    default:
        return EDeviceListType::Miotra;
    }
}

DeviceListItem DeviceListItemViewBase::GetItemConfig(EDeviceType type) {
    auto* display = dynamic_cast<BiofeedbackHUD*>(framework::HUD::Find());
    const auto themes = display ? display->DeviceIconsThemes : std::vector<DeviceListItem>();
    auto found = std::ranges::find(themes, ListTypeOf(type), &DeviceListItem::device);
    if (found != themes.end())
        return *found;
    engine::Log::Error("[DeviceListItemViewBase][GetItemConfig] Can't find for " + engine::EnumName(type));
    return themes.empty() ? DeviceListItem() : themes.front();
}

void DeviceListItemViewBase::SetDeviceIconFor(EDeviceType type) {
    const DeviceListItem look = GetItemConfig(type);
    iconNotSelectedColor = look.overrideNotSelected ? look.overrideNotSelectedColor : Palette::lightGrayColor;
    DeviceIcon->SetSprite(look.icon);
    DeviceAddIcon->GetObject().SetActive(look.addIcon != nullptr);
    DeviceAddIcon->SetSprite(look.addIcon);
    if (!look.addIcon)
        return;
    auto [lower, upper] = std::minmax({DeviceIcon->depth, DeviceAddIcon->depth});
    DeviceIcon->depth = look.setAddIconToTop ? lower : upper;
    DeviceAddIcon->depth = look.setAddIconToTop ? upper : lower;
}

void DeviceListItemViewBase::UpdateIconColor(bool isSelected) {
    DeviceIcon->color = isIconColorChangeNeeded && isSelected ? Palette::ColorVeltra : iconNotSelectedColor;
    DeviceAddIcon->color = engine::Color(1);
}

void DeviceListItemViewBase::SetSensorEventsSubscribed(bool subscribed) {
    engine::SetSubscribed(devices::DeviceDataSignals::Instance().DeviceConnectionStateChanged,
                          {this, &DeviceListItemViewBase::OnConnectionChanged}, subscribed);
    engine::SetSubscribed(
        devices::DeviceSignals::Instance().DevicePowerValueChanged,
        engine::RelayToMainThread(engine::Callback<int>(this, &DeviceListItemViewBase::OnBatteryChanged)), subscribed);
}

widgets::LocalizedText DeviceListItemViewBase::BatteryOrDisconnectedText(bool isConnected) {
    if (!isConnected)
        return GetString("device_disconnected");
    return [charge = training::DeviceManager::Instance()->BatteryValue()] {
        return engine::Format(GetString("battery_value"), charge);
    };
}

} // namespace ui::shell
