#pragma once

#include "devices/IDeviceHost.h"
#include "devices/IDeviceProvider.h"
#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "signal/EegCalibration.h"
#include "signal/IDeviceMathConfigurator.h"
#include "signal/ISignalOutput.h"
#include "training/DataProvider.h"

#include <atomic>

namespace training {

/// Events for the incoming signal. They are raised on the sensor's thread.
struct SignalEvents {
    engine::Event<double> OnReceivedSignalChanged;
    engine::Event<const std::vector<double>&> OnReceivedSignalPackChanged;
    engine::Event<double> OnAdditionalSignalChanged; ///< muscle activity, measured in addition to the player's value
};

/// Connects device management, signal processing and the session. Implements the interfaces through which they access
/// the application. Main thread only, unless an interface allows other threads.
class DeviceHost final : public signals::ISignalHost,
                         public signals::ISignalOutput,
                         public signals::ICalibrationHost,
                         public devices::IDeviceHost,
                         public ISessionSensor,
                         public engine::LifetimeTracked {
public:
    struct Services {
        ISessionContent& content;
        ISessionStore& store;
        devices::IDeviceSettings& settings;
    };

    /// `component` runs the coroutines that device management starts.
    DeviceHost(engine::Component& component, SignalEvents& events, const Services& services);

    DataProvider& Data() const { return *data; }
    devices::IDeviceProvider& Device() const { return *device; }
    signals::IDeviceMathConfigurator& MathConfig() const { return *mathConfigurator; }
    const std::shared_ptr<signals::EegCalibration>& EegCalibration() const { return eegCalibration; }

    // The latest state of the signal. These functions can be called on any thread.

    devices::ESignalState SignalState() const { return signalState; }
    double LastRawSignal() const { return lastRawSignal; }
    double LastAdditionalRawSignal() const { return lastAdditionalRawSignal; } ///< muscle activity, not a raw signal
    void ResetArtifactState() { artifactIsActive = false; }

    // Implementation of ISessionSensor.

    records::EGameDeviceType Type() const override { return SelectedDeviceType(); }
    bool IsElectrodeNormal() const override { return device && device->IsElectrodeNormal(); }

    // Implementation of ISignalHost.

    records::EGameDeviceType SelectedDeviceType() const override { return services.settings.SelectedDeviceType(); }
    bool ArtifactIsActive() const override { return artifactIsActive; }
    bool EegIsCalibrated() const override { return eegCalibration->IsComplete(); }

    // Implementation of ISignalOutput.

    void OnValuePackReceived(const std::vector<double>& pack) override;
    void OnMusclePowerReceived(double value) override;
    void OnArtifactChanged(bool isActive) override;
    void OnQualityChanged(devices::ESignalState state) override;
    void OnCalibrationProgress(devices::CalibrationStatusData status) override {
        data->CalibrationDataReceived(status);
    }

    // Implementation of ICalibrationHost.

    records::EDeviceType CurrentDeviceType() const override { return device->DeviceInfo().Type; }
    int DeviceFreq() const override { return device->DeviceFreq(); }
    void UpdateEmgTrigger() override {}
    void StartSignalFor(const std::vector<records::MethodType>& methods, int additionalWindowSize) override;
    void StartSignalForDeviceTest() override;
    void StopSignalForDeviceTest() override;

    // Implementation of IDeviceHost.

    bool GameIsPlayed() const override { return data->GameIsPlayed(); }
    engine::RoutineHandle StartRoutine(engine::Routine routine) override;
    void ShowVerifyDevicePopup(std::function<void()> onDone) override;
    devices::IDeviceSettings& Settings() override { return services.settings; }
    std::string UserId() const override { return services.store.UserId(); }
    std::optional<records::Methodology> SelectedMethodology() const override {
        return services.content.SelectedMethodology();
    }

private:
    engine::Component& component;
    SignalEvents& events;
    const Services services;
    std::atomic<devices::ESignalState> signalState = devices::ESignalState::SIGNAL_QUALITY_NORMAL;
    std::atomic<bool> artifactIsActive = false;
    std::atomic<double> lastRawSignal = 0;
    std::atomic<double> lastAdditionalRawSignal = 0;
    const std::shared_ptr<DataProvider> data;
    const std::shared_ptr<signals::EegCalibration> eegCalibration;
    signals::IDeviceMathConfigurator* mathConfigurator = nullptr; ///< owned by `device`
    std::unique_ptr<devices::IDeviceProvider> device;
};

} // namespace training
