#pragma once

#include "devices/simulation/FakeElectrodeSignals.h"
#include "devices/simulation/FakeRepeatSignal.h"
#include "devices/simulation/FakeSensorBase.h"

namespace devices::simulation {

/// Base class of the simulated headbands. TResistSignal simulates the resistances of the electrodes. TSample is the
/// type of one signal sample. Both types depend on the headband's generation.
template <class TResistSignal, class TSample>
class FakeHeadbandSensorBase : public FakeSensorBase {
public:
    using Resist = typename TResistSignal::Value;
    using Data = std::vector<TSample>;
    using DataSignal = FakeRepeatSignalBase<Data>;

    ~FakeHeadbandSensorBase() override { FakeHeadbandSensorBase::StopAllSignals(); }

    void SetResist(const Resist& resist) { resistSignal->Set(resist); }
    void UpSignal() override { dataSignal->UpValue(); }
    void DownSignal() override { dataSignal->DownValue(); }

protected:
    FakeHeadbandSensorBase(engine::Guid id, const device_sdk::SensorInfo& info, const FakeSensorModel& model,
                           std::shared_ptr<DataSignal> dataSignal)
        : FakeSensorBase(id, info, model), dataSignal(std::move(dataSignal)) {}

    /// Returns the commands, features and channels that all headbands have.
    static FakeSensorModel HeadbandModel(const SensorMainSettings& settings) {
        using enum device_sdk::SensorCommand;
        return {.commands = {CommandStartSignal, CommandStopSignal, CommandStartResist, CommandStopResist},
                .features = {device_sdk::SensorFeature::FeatureSignal, device_sdk::SensorFeature::FeatureResist},
                .parameters = {},
                .parameterInfos = {},
                .channelsCount = 4,
                .settings = settings};
    }

    virtual void OnResist(const Resist& resist) = 0;

    void SignSources() override {
        FakeSensorBase::SignSources();
        auto self = Self<FakeHeadbandSensorBase>();
        resistSignal->OnSignalChanged.Add({self, &FakeHeadbandSensorBase::OnResist});
        dataSignal->OnSignalChanged.Add({self, &FakeHeadbandSensorBase::OnData});
    }

    void OnCustomCommandExecuted(device_sdk::SensorCommand command) override {
        switch (command) {
        case device_sdk::SensorCommand::CommandStartSignal:
            return dataSignal->Start();
        case device_sdk::SensorCommand::CommandStopSignal:
            return dataSignal->Stop();
        case device_sdk::SensorCommand::CommandStartResist:
            return resistSignal->Start();
        case device_sdk::SensorCommand::CommandStopResist:
            return resistSignal->Stop();
        default:
            ThrowCommandNotImplemented(command);
        }
    }

    void StopAllSignals() override {
        resistSignal->Stop();
        dataSignal->Stop();
    }

    device_sdk::SensorEvent<const Data&> signalDataRecived;

private:
    void OnData(const Data& data) { signalDataRecived(shared_from_this(), data); }

    const std::shared_ptr<TResistSignal> resistSignal = std::make_shared<TResistSignal>();
    const std::shared_ptr<DataSignal> dataSignal;
};

} // namespace devices::simulation
