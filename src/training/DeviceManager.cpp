#include "training/DeviceManager.h"

#include "devices/DeviceProvider.h"
#include "engine/core/EnumNames.h"
#include "engine/core/Format.h"
#include "engine/host/Phone.h"
#include "framework/ApplicationReports.h"
#include "framework/IUserDialogs.h"
#include "framework/phone/AndroidNativeManager.h"
#include "framework/RuntimeAppContext.h"
#include "framework/texts/SLocalizationManager.h"
#include "framework/TimeUtils.h"

namespace training {

using devices::DeviceToAppState;
using engine::EnumName;
using engine::Format;
using engine::Log::Info;
using framework::AndroidNativeManager;
using framework::SLocalizationManager;
using records::EDeviceSignalFilterType;

void DeviceManager::SetServices(ISessionContent& content, ISessionStore& store, devices::IDeviceSettings& settings) {
    services.emplace(DeviceHost::Services{content, store, settings});
}

void DeviceManager::Init() {
    if (!services)
        throw std::logic_error("[DeviceManager][Init] Call SetServices() before Initialize()");
    host = std::make_unique<DeviceHost>(*this, *this, *services);
    framework::ApplicationSignals::Instance().AppPause.Add({this, &DeviceManager::OnAppPause});
}

/// Saves the results, because the system may end the application without notice while it is in the background.
void DeviceManager::OnAppPause(framework::AppStatus status) {
    if (status == framework::AppStatus::PAUSED)
        Data().SaveInterimResults();
}

void DeviceManager::Destroy() {
    try {
        dataProviderRoutine.Stop();
        Device().Deinit();
        Data().OnDestroy();
    } catch (const std::exception& error) {
        framework::ApplicationReports::CrashReportLogException(error);
    }
}

void DeviceManager::OnFrame(float) {
    Device().Update();
    Data().Update();
}

// Don't reorder the calls in GameStarted() and GameStopped(), because device management depends on their order.

void DeviceManager::GameStarted() {
    EegCalibration()->SaveResults();
    SetTrainingModeIsActive(false);
    deviceTestEnabled = false;
    framework::TimeUtils::Init();
    Device().RemoveDeviceToAppState(DeviceToAppState::ElectrodesConnectionNeeded);
    Data().SetActiveMethodologyWithGame();
    Info("[DeviceManager] GameStarted");
    Data().GameStarted(EegCalibration()->ResultData());
    dataProviderRoutine.Stop();
    dataProviderRoutine = StartRoutine(Data().StatisticRoutine());

    auto methodology = *Data().ActiveMethodology();
    Device().UnsignChannels();
    Device().InitChannels(methodology.methodTypes, methodology.additionalWindow);
    Device().ResetReCalibration();
    Data().SetGamePlayed(true);
    Device().StartElectrodesConnectionIfCan();
    Device().StartSignal(true);
    host->ResetArtifactState();
}

void DeviceManager::GameStopped() {
    deviceTestEnabled = false;
    Info("[DeviceManager] GameStopped");
    framework::RuntimeAppContext::Instance().SelectedGameTime = -1;
    Device().UnsignChannels();
    if (Device().IsConnected() && Type() != records::EGameDeviceType::Miotra)
        Device().StopSignal(true);
    Device().RemoveDeviceToAppState(DeviceToAppState::NeedToStartSignal);
    if (Device().SensorNotNull())
        Device().StopElectrodesConnection();
    else
        engine::Log::Error("[DeviceManager][GameStopped] CurrentDevice is null!");
    Device().CloseChannels();
    Data().SetGamePlayed(false);
    dataProviderRoutine.Stop();
    Data().SaveStatisticsData();
    Data().GameStopped();
}

void DeviceManager::ResetMathConfigOverrides() {
    Info("[DeviceManager][ResetConfigOverrides]");
    host->MathConfig().ResetMathConfigOverrides();
}

void DeviceManager::SetMathConfigOverrides(const records::MathConfigOverrides& value) {
    Info(Format("[DeviceManager][SetConfigOverrides] Value not empty {0}", value.IsAnyEnabled()));
    host->MathConfig().SetMathConfigOverrides(value);
}

EDeviceSignalFilterType DeviceManager::GetDeviceFilterType() const {
    return services->settings.SelectedDeviceSignalFilterType();
}

void DeviceManager::SetDeviceFilterType(EDeviceSignalFilterType type) {
    Info("[DeviceManager][SetDeviceFilterType] " + EnumName(type));
    services->settings.SetSelectedDeviceSignalFilterType(type);
    Device().SetSignalFilter(type);
}

/// Switches between the 50 Hz and the 60 Hz filter. Doesn't use GetDeviceFilterType(), because that function currently
/// always returns NONE.
void DeviceManager::SwitchDeviceFilterTypeBy50_60() {
    bool is50 = Device().SignalFilterType() == EDeviceSignalFilterType::BS_HZ50;
    SetDeviceFilterType(is50 ? EDeviceSignalFilterType::BS_HZ60 : EDeviceSignalFilterType::BS_HZ50);
}

std::string DeviceManager::GetDeviceNameForUI(const records::DeviceInfo& info) {
    return devices::SensorUtils::GetDeviceNameForUI(info,
                                                    SLocalizationManager::Instance().CurrentLocalizationLanguage());
}

void DeviceManager::ShowConnectingToast(const records::DeviceInfo& info) const {
    Info("Device info: " + info.Name + ", addr " + info.Address + ", sn " + info.SerialNumber);
    if (GameIsPlayed())
        return;
    auto text = SLocalizationManager::Instance().GetString("dev_start_connecting_formated");
    framework::IUserDialogs::Get().ShowToast(framework::ToastMsgType::Info, Format(text, info.Name, info.SerialNumber),
                                             3);
}

bool DeviceManager::CheckMusic(float passPercent) const {
    float volume = float(engine::Phone::Get().musicVolume) / engine::Phone::maxMusicVolume;
    Info(Format("[DeviceCalibrationScreen][CheckMusic] vol. % {0}", volume));
    return passPercent <= volume;
}

bool DeviceManager::NeedLocationForDevices() const {
    return AndroidNativeManager::Instance().NeedLocationForDevices();
}

bool DeviceManager::HasLocationPermWithToastAndRequireIfNeed() {
    return AndroidNativeManager::Instance().Permission().HasLocationPermissionWithToast(
        {this, [](auto* self) { self->RequireLocationPermissionWithDialog({}, {}); }});
}

bool DeviceManager::HasBluetoothPermWithToastAndRequireIfNeed() {
    return AndroidNativeManager::Instance().Permission().HasBluetoothPermissionWithToast(
        {this, &DeviceManager::RequireBluetoothPermission});
}

bool DeviceManager::AllEnabledWithToastAndRequireIfNeed() {
    return AndroidNativeManager::Instance().AllEnabledWithToast({this, [](auto* self) {
                                                                     self->EnableLocationWithDialog({}, {});
                                                                     self->EnableBluetoothIfNeed();
                                                                 }});
}

void DeviceManager::RequireLocationPermissionWithDialog(engine::Callback<> onDialogApply,
                                                        engine::Callback<> onDialogCancel) {
    AndroidNativeManager::Instance().Permission().RequireLocationPermissionWithDialog(std::move(onDialogApply),
                                                                                      std::move(onDialogCancel));
}

void DeviceManager::EnableLocationWithDialog(engine::Callback<> onDialogApply, engine::Callback<> onDialogCancel) {
    AndroidNativeManager::Instance().EnableLocationWithDialog(std::move(onDialogApply), std::move(onDialogCancel));
}

void DeviceManager::RequireBluetoothPermission() {
    AndroidNativeManager::Instance().Permission().RequireBluetoothPermission();
}

void DeviceManager::EnableBluetoothIfNeed() {
    if (!AndroidNativeManager::Instance().BluetoothEnabled())
        AndroidNativeManager::Instance().EnableBluetooth();
}

engine::Routine DeviceManager::FakeResistValueChangeRoutine(float stepDelay) {
    constexpr double open = std::numeric_limits<double>::infinity(), unusable = 2'500'001;
    double weak = 1 + devices::VeltraElectrodesProvider::GetWarningResistanceFor(
                          IsDeviceInfoForVlBlack(), IsDeviceInfoForHeadband(), IsDeviceInfoForVl2());
    double good = weak * 0.5;
    const devices::ResistanceStateData steps[] = {{open, open, open, open}, {unusable, unusable, unusable, unusable},
                                                  {open, weak, open, weak}, {weak, open, weak, open},
                                                  {good, weak, weak, good}, {good, good, good, good}};
    for (auto& [o1, o2, t3, t4] : steps) {
        co_await engine::Seconds(stepDelay);
        Simulator().SetResistState(o1, o2, t3, t4);
    }
}

} // namespace training
