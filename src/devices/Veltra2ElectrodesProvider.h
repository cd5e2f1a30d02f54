#pragma once

#include "device_sdk/SDKRecords.h"
#include "devices/VeltraElectrodesProviderBase.h"

#include <mutex>

namespace devices {

/// Converts the electrode resistances of second-generation headbands to electrode states, such as Normal or Lost. Call
/// UpdateChInfo() first, to set each electrode's index in the list of resistances.
class Veltra2ElectrodesProvider : public VeltraElectrodesProviderBase<device_sdk::ResistRefChannelsData> {
public:
    void UpdateChInfo(Vl2EegChannelsInfo value) {
        std::lock_guard lock(mutex);
        chInfo = value;
    }

    /// Returns true if the record contains the resistances of all four electrodes.
    bool HasAllElectrodes(const device_sdk::ResistRefChannelsData& data) const {
        auto info = ChInfo();
        return size_t(std::max({info.O1, info.O2, info.T3, info.T4})) < data.Samples.size();
    }

    States CalcElectrodeStates(const device_sdk::ResistRefChannelsData& data,
                               ResistanceStateData& rawResist) const override {
        auto info = ChInfo();
        rawResist = {data.Samples.at(size_t(info.O1)), data.Samples.at(size_t(info.O2)),
                     data.Samples.at(size_t(info.T3)), data.Samples.at(size_t(info.T4))};
        return CalcStates(rawResist);
    }

private:
    Vl2EegChannelsInfo ChInfo() const {
        std::lock_guard lock(mutex);
        return chInfo;
    }

    mutable std::mutex mutex;
    Vl2EegChannelsInfo chInfo;
};

} // namespace devices
