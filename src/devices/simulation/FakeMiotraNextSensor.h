#pragma once

#include "device_sdk/IMiotraNextSensor.h"
#include "devices/simulation/FakeMiotraSensorAll.h"

namespace devices::simulation {

/// A simulated second-generation body sensor. Its amplifier mode changes when the signal starts or stops.
class FakeMiotraNextSensor : public FakeMiotraSensorAll, public device_sdk::IMiotraNextSensor {
public:
    FakeMiotraNextSensor(engine::Guid id, const device_sdk::SensorInfo& info) : FakeMiotraSensorAll(id, info, false) {}

    device_sdk::SensorAmpMode AmpMode() const override { return sensorAmpMode; }
    device_sdk::SensorAmpModeChanged& EventSensorAmpModeChanged() override { return ampModeChanged; }
    device_sdk::MiotraNextChannelDataRecived& EventMiotraNextEnvelopeDataRecived() override {
        return envelopeDataRecived;
    }
    std::vector<device_sdk::MiotraNextChCfg> ChannelCfg() const override {
        std::lock_guard lock(channelMutex);
        return channelCfg;
    }
    void SetChannelCfg(const std::vector<device_sdk::MiotraNextChCfg>& setup) override {
        std::lock_guard lock(channelMutex);
        channelCfg = setup;
    }

protected:
    void ChangeAmpMode(device_sdk::SensorAmpMode value) override {
        sensorAmpMode = value;
        ampModeChanged(shared_from_this(), value);
    }

private:
    std::atomic<device_sdk::SensorAmpMode> sensorAmpMode = device_sdk::SensorAmpMode::Idle;
    mutable std::mutex channelMutex;
    std::vector<device_sdk::MiotraNextChCfg> channelCfg{device_sdk::MiotraNextChCfg::ChCfgUnknown};
    device_sdk::SensorAmpModeChanged ampModeChanged;
    device_sdk::MiotraNextChannelDataRecived envelopeDataRecived;
};

} // namespace devices::simulation
