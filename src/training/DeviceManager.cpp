#include "training/DeviceManager.h"

#include "devices/DeviceProvider.h"
#include "devices/DeviceSignals.h"
#include "engine/core/EnumNames.h"
#include "engine/core/Format.h"
#include "framework/ApplicationReports.h"
#include "framework/IUserDialogs.h"
#include "framework/phone/AndroidNativeManager.h"
#include "framework/RuntimeAppContext.h"
#include "framework/texts/SLocalizationManager.h"
#include "framework/TimeUtils.h"
#include "signal/DeviceChannels.h"

namespace training {

using devices::DeviceDataSignals;
using devices::DeviceToAppState;
using engine::EnumName;
using engine::Format;
using engine::Log::Info;
using framework::AndroidNativeManager;
using framework::SLocalizationManager;
using records::EDeviceSignalFilterType;

void DeviceManager::SetServices(ISessionContent& content, ISessionStore& store, IDeviceSettings& settings) {
    services.emplace(Services{content, store, settings});
}

void DeviceManager::Init() {
    if (!services)
        throw std::logic_error("[DeviceManager][Init] SetServices comes first");
    _data = std::make_shared<DataProvider>(SessionServices{services->content, services->store, *this});
    _eegCalibration = std::make_shared<signals::EegCalibration>(*this, *this);
    auto channels = std::make_unique<signals::DeviceChannels>(*this, *_eegCalibration);
    mathConfigurator = &channels->MathConfig();
    _device = std::make_unique<devices::DeviceProvider>(*this, *_data, std::move(channels), *_eegCalibration);
}

void DeviceManager::Destroy() {
    try {
        dataProviderRoutine.Stop();
        _device->Deinit();
        _data->OnDestroy();
    } catch (const std::exception& error) {
        framework::ApplicationReports::CrashReportLogException(error);
    }
}

void DeviceManager::OnFrame(float) {
    _device->Update();
    _data->Update();
}

// Sessions. What happens in which order is relied on by the parts of device management.

void DeviceManager::GameStarted() {
    _eegCalibration->SaveResults();
    SetTrainingModeIsActive(false);
    deviceTestEnabled = false;
    framework::TimeUtils::Init();
    _device->RemoveDeviceToAppState(DeviceToAppState::ElectrodesConnectionNeeded);
    _data->SetActiveMethodologyWithGame();
    Info("[DeviceManager] GameStarted");
    _data->GameStarted(_eegCalibration->ResultData());
    dataProviderRoutine.Stop();
    dataProviderRoutine = StartRoutine(_data->StatisticRoutine());

    auto methodology = *_data->ActiveMethodology();
    _device->UnsignChannels();
    _device->InitChannels(methodology.methodTypes, methodology.additionalWindow);
    _device->ResetReCalibration();
    _data->SetGamePlayed(true);
    _device->StartElectrodesConnectionIfCan();
    _device->StartSignal(true);
    artifactIsActive = false;
}

void DeviceManager::GameStopped() {
    deviceTestEnabled = false;
    Info("[DeviceManager] GameStopped");
    framework::RuntimeAppContext::Instance().SelectedGameTime = -1;
    _device->UnsignChannels();
    if (_device->IsConnected() && Type() != records::EGameDeviceType::Miotra)
        _device->StopSignal(true);
    _device->RemoveDeviceToAppState(DeviceToAppState::NeedToStartSignal);
    if (_device->SensorNotNull())
        _device->StopElectrodesConnection();
    else
        engine::Log::Error("[DeviceManager][GameStopped] CurrentDevice is null!");
    _device->CloseChannels();
    _data->SetGamePlayed(false);
    dataProviderRoutine.Stop();
    _data->SaveStatisticsData();
    _data->GameStopped();
}

void DeviceManager::StartSignalFor(const std::vector<records::MethodType>& methods, int additionalWindowSize) {
    _device->InitChannels(methods, additionalWindowSize);
    _device->StartElectrodesConnectionIfCan();
    _device->StartSignal(true);
}

void DeviceManager::StartSignalForDeviceTest() {
    if (auto methodology = _data->ActiveMethodology())
        StartSignalFor(methodology->methodTypes, 0);
    else
        engine::Log::Error("[DeviceManager][StartSignalForDeviceTest] no methodology");
}

void DeviceManager::StopSignalForDeviceTest() {
    if (!IsConnected())
        return;
    _device->StopSignal(true);
    _device->StopElectrodesConnection();
    _device->UnsignChannels();
}

// Signal

void DeviceManager::UpdateCurrentReceivedSignal(double value) {
    currentReceivedSignal = value;
    OnReceivedSignalChanged.Raise(value);
    if (OnReceivedSignalPackChanged.HasHandlers())
        OnReceivedSignalPackChanged.Raise({value});
}

void DeviceManager::UpdateAdditionalReceivedSignal(double value) {
    additionalReceivedSignal = value;
    OnAdditionalSignalChanged.Raise(value);
}

void DeviceManager::SetSignalArtifactIsActive(bool newValue) {
    if (artifactIsActive.exchange(newValue) == newValue)
        return;
    engine::Post([this, lifetime = Lifetime()] {
        if (lifetime.expired())
            return;
        bool isActive = artifactIsActive;
        Info(Format("[DeviceManager] ArtifactIsActive changed to {0}", isActive));
        DeviceDataSignals::Instance().DeviceArtifactIsActiveChanged.Raise(isActive);
    });
}

void DeviceManager::SetSignalQuality(devices::ESignalState newState) {
    if (deviceSignalState.exchange(newState) == newState)
        return;
    engine::Post([this, lifetime = Lifetime()] {
        if (lifetime.expired())
            return;
        auto state = deviceSignalState.load();
        Info("[DeviceManager] DeviceSignalState changed to " + EnumName(state));
        DeviceDataSignals::Instance().DeviceSignalQualityChanged.Raise(state);
    });
}

void DeviceManager::ResetMathConfigOverrides() {
    Info("[DeviceManager][ResetConfigOverrides]");
    mathConfigurator->ResetMathConfigOverrides();
}

void DeviceManager::SetMathConfigOverrides(const records::MathConfigOverrides& value) {
    Info(Format("[DeviceManager][SetConfigOverrides] Value not empty {0}", value.IsAnyEnabled()));
    mathConfigurator->SetMathConfigOverrides(value);
}

// Filter

EDeviceSignalFilterType DeviceManager::GetDeviceFilterType() const {
    return services->settings.SelectedDeviceSignalFilterType();
}

void DeviceManager::SetDeviceFilterType(EDeviceSignalFilterType type) {
    Info("[DeviceManager][SetDeviceFilterType] " + EnumName(type));
    services->settings.SetSelectedDeviceSignalFilterType(type);
    _device->SetSignalFilter(type);
}

/// From the filter that runs: the chosen one is not kept.
void DeviceManager::SwitchDeviceFilterTypeBy50_60() {
    bool is50 = _device->SignalFilterType() == EDeviceSignalFilterType::BS_HZ50;
    SetDeviceFilterType(is50 ? EDeviceSignalFilterType::BS_HZ60 : EDeviceSignalFilterType::BS_HZ50);
}

// Messages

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

void DeviceManager::ShowVerifyDevicePopup(std::function<void()> onDone) {
    auto& texts = SLocalizationManager::Instance();
    services->settings.ShowOneButtonsDialog(texts.GetString("dev_whitelist_header"),
                                            texts.GetString("dev_whitelist_text"), texts.GetString("btn_ok"),
                                            std::move(onDone));
}

bool DeviceManager::CheckMusic(float passPercent) const {
    try {
        float volume = services->settings.MusicVolume();
        Info(Format("[DeviceCalibrationScreen][CheckMusic] vol. % {0}", volume));
        return volume < 0 || passPercent <= volume;
    } catch (...) {
        Info("[DeviceCalibrationScreen][CheckMusic] ex.msg: " + engine::ErrorText());
        return true;
    }
}

// Permissions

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

// Developers' simulation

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

// What others ask

engine::RoutineHandle DeviceManager::StartRoutine(engine::Routine routine) {
    return Component::StartRoutine(std::move(routine));
}
std::vector<records::EGameDeviceType> DeviceManager::AvailableDeviceTypes() const {
    return services->settings.AvailableDeviceTypes();
}
records::EGameDeviceType DeviceManager::SelectedDeviceType() const {
    return services->settings.SelectedDeviceType();
}
void DeviceManager::SetSelectedDeviceType(records::EGameDeviceType type) {
    services->settings.SetSelectedDeviceType(type);
}
records::DevicesList DeviceManager::RememberedDevices() const {
    return services->settings.RememberedDevices();
}
void DeviceManager::SetRememberedDevices(const records::DevicesList& list) {
    services->settings.SetRememberedDevices(list);
}
std::string DeviceManager::UserId() const {
    return services->store.UserId();
}
std::optional<records::Methodology> DeviceManager::SelectedMethodology() const {
    return services->content.SelectedMethodology();
}
records::DeviceWhiteListSettings DeviceManager::WhiteListSettings() const {
    return services->settings.WhiteListSettings();
}
records::SorelWhiteList DeviceManager::SorelWhiteList() const {
    return services->settings.SorelWhiteList();
}
records::SearchBlockList DeviceManager::SearchBlockList() const {
    return services->settings.SearchBlockList();
}

} // namespace training
