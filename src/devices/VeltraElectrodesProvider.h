#pragma once

#include "device_sdk/SDKRecords.h"
#include "devices/VeltraElectrodesProviderBase.h"

namespace devices {

/// Converts electrode resistances to states, for headbands that report the resistances as VeltraResistData.
class VeltraElectrodesProvider : public VeltraElectrodesProviderBase<device_sdk::VeltraResistData> {
public:
    States CalcElectrodeStates(const device_sdk::VeltraResistData& data,
                               ResistanceStateData& rawResist) const override {
        rawResist = {data.O1, data.O2, data.T3, data.T4};
        return CalcStates(rawResist);
    }
};

} // namespace devices
