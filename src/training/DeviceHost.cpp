#include "training/DeviceHost.h"

#include "devices/DeviceProvider.h"
#include "devices/DeviceSignals.h"
#include "engine/core/EnumNames.h"
#include "engine/core/Format.h"
#include "engine/core/MainQueue.h"
#include "framework/IUserDialogs.h"
#include "framework/texts/GetString.h"
#include "signal/DeviceChannels.h"

namespace training {

using devices::DeviceDataSignals;
using engine::Log::Info;

DeviceHost::DeviceHost(engine::Component& component, SignalEvents& events, const Services& services)
    : component(component), events(events), services(services),
      data(std::make_shared<DataProvider>(SessionServices{services.content, services.store, *this})),
      eegCalibration(std::make_shared<signals::EegCalibration>(*this, *this)) {
    auto channels = std::make_unique<signals::DeviceChannels>(*this, *this, *eegCalibration);
    mathConfigurator = &channels->MathConfig();
    device = std::make_unique<devices::DeviceProvider>(*this, *data, std::move(channels), *eegCalibration);
}

void DeviceHost::OnValuePackReceived(const std::vector<double>& pack) {
    lastRawSignal = pack.back();
    events.OnReceivedSignalChanged.Raise(pack.back());
    events.OnReceivedSignalPackChanged.Raise(pack);
    data->DataPackReceived(pack);
}

void DeviceHost::OnMusclePowerReceived(double value) {
    lastAdditionalRawSignal = value;
    events.OnAdditionalSignalChanged.Raise(value);
}

void DeviceHost::OnArtifactChanged(bool isActive) {
    if (artifactIsActive.exchange(isActive) != isActive)
        engine::Post([this, lifetime = Lifetime()] {
            if (lifetime.expired())
                return;
            bool latest = artifactIsActive;
            Info(engine::Format("[DeviceManager] ArtifactIsActive changed to {0}", latest));
            DeviceDataSignals::Instance().DeviceArtifactIsActiveChanged.Raise(latest);
        });
    device->OnArtifactChangedReceived(isActive);
}

void DeviceHost::OnQualityChanged(devices::ESignalState state) {
    if (signalState.exchange(state) == state)
        return;
    engine::Post([this, lifetime = Lifetime()] {
        if (lifetime.expired())
            return;
        auto latest = signalState.load();
        Info("[DeviceManager] DeviceSignalState changed to " + engine::EnumName(latest));
        DeviceDataSignals::Instance().DeviceSignalQualityChanged.Raise(latest);
    });
}

void DeviceHost::StartSignalFor(const std::vector<records::MethodType>& methods, int additionalWindowSize) {
    device->InitChannels(methods, additionalWindowSize);
    device->StartElectrodesConnectionIfCan();
    device->StartSignal(true);
}

void DeviceHost::StartSignalForDeviceTest() {
    if (auto methodology = data->ActiveMethodology())
        StartSignalFor(methodology->methodTypes, 0);
    else
        engine::Log::Error(
            "[DeviceManager][StartSignalForDeviceTest] The signal isn't started, because no methodology is selected");
}

void DeviceHost::StopSignalForDeviceTest() {
    if (!device->IsConnected())
        return;
    device->StopSignal(true);
    device->StopElectrodesConnection();
    device->UnsignChannels();
}

engine::RoutineHandle DeviceHost::StartRoutine(engine::Routine routine) {
    return component.StartRoutine(std::move(routine));
}

void DeviceHost::ShowVerifyDevicePopup(std::function<void()> onDone) {
    using framework::GetString;
    framework::IUserDialogs::Get().ShowOneButtonsDialog(GetString("dev_whitelist_header"),
                                                        GetString("dev_whitelist_text"), GetString("btn_ok"),
                                                        engine::Callback<>(std::move(onDone)));
}

} // namespace training
