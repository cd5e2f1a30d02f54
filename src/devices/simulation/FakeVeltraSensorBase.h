#pragma once

#include "device_sdk/IVeltraSensor.h"
#include "devices/simulation/FakeElectrodeSignals.h"
#include "devices/simulation/FakeRepeatSignal.h"
#include "devices/simulation/FakeSensorBase.h"

namespace devices::simulation {

/// A simulated headband of the first generation, whatever its signal.
class FakeVeltraSensorBase : public FakeSensorBase, public virtual device_sdk::IVeltraSensor {
public:
    ~FakeVeltraSensorBase() override { FakeVeltraSensorBase::StopAllSignals(); }

    device_sdk::SensorGain Gain() const override { return FakeSensorBase::Gain(); }
    void SetGain(device_sdk::SensorGain gain) override; ///< ignored unless it can be written
    device_sdk::VeltraResistDataRecived& EventVeltraResistDataRecived() override { return resistDataRecived; }
    device_sdk::VeltraSignalDataRecived& EventVeltraSignalDataRecived() override { return signalDataRecived; }

    void SetResist(const device_sdk::VeltraResistData& resist) { resistSignal->Set(resist); }
    void UpSignal() override { _dataSignal->UpValue(); }
    void DownSignal() override { _dataSignal->DownValue(); }

protected:
    using Data = std::vector<device_sdk::VeltraSignalData>;
    using DataSignal = FakeRepeatSignalBase<Data>;

    FakeVeltraSensorBase(engine::Guid id, const device_sdk::SensorInfo& info, const FakeSensorModel& model,
                         std::shared_ptr<DataSignal> dataSignal)
        : FakeSensorBase(id, info, model), _dataSignal(std::move(dataSignal)) {}

    /// The commands, features and channels of every headband.
    static FakeSensorModel HeadbandModel(const SensorMainSettings& settings);

    void SignSources() override;
    void OnCustomCommandExecuted(device_sdk::SensorCommand command) override;
    void StopAllSignals() override;

private:
    void OnResist(const device_sdk::VeltraResistData& data) { resistDataRecived(shared_from_this(), data); }
    void InvokeDataSignalReceived(const Data& data) { signalDataRecived(shared_from_this(), data); }

    const std::shared_ptr<FakeVeltraResistSignal> resistSignal = std::make_shared<FakeVeltraResistSignal>();
    const std::shared_ptr<DataSignal> _dataSignal;
    device_sdk::VeltraResistDataRecived resistDataRecived;
    device_sdk::VeltraSignalDataRecived signalDataRecived;
};

} // namespace devices::simulation
