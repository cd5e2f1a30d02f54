#pragma once

#include "devices/DeviceStates.h"
#include "devices/IDeviceProvider.h"
#include "engine/core/Log.h"

#include <array>
#include <atomic>
#include <cmath>

namespace devices {

/// Converts the resistance of each electrode of a headband to a state, such as Normal or Lost. TData is the sensor's
/// resistance record.
template <class TData>
class VeltraElectrodesProviderBase {
public:
    static constexpr int VL_ERROR_RESISTANCE = 2500000; ///< ohms
    static constexpr int VL_WARNING_RESISTANCE = 2000000;
    static constexpr int VLB_WARNING_RESISTANCE = 2000000;
    static constexpr int HEADBAND_WARNING_RESISTANCE = 2000000;
    static constexpr int VL2_WARNING_RESISTANCE = 2000000;

    /// States of the electrodes O1, O2, T3 and T4.
    using States = std::array<EResistanceState, 4>;

    virtual ~VeltraElectrodesProviderBase() = default;

    virtual States CalcElectrodeStates(const TData& data, ResistanceStateData& rawResist) const = 0;
    virtual bool GetUseVlErrorResistance() const { return false; }
    virtual bool GetAllowLostElectrodeState() const { return true; }

    static int GetWarningResistanceFor(bool isVlBlack, bool isHeadband, bool isVl2) {
        return isVlBlack    ? VLB_WARNING_RESISTANCE
               : isHeadband ? HEADBAND_WARNING_RESISTANCE
               : isVl2      ? VL2_WARNING_RESISTANCE
                            : VL_WARNING_RESISTANCE;
    }

    /// Sets the resistance above which an electrode's state is Warning, depending on the connected model.
    void UpdateResistanceTriggers(const IDeviceProvider& device) {
        if (!device.IsConnected())
            engine::Log::Error(
                "[VeltraElectrodesProvider][UpdateWarningResistance] cant update, need connected device!");
        auto info = device.DeviceInfo();
        warningResistance = GetWarningResistanceFor(
            device.IsDeviceInfoForVlBlack(info), device.IsDeviceInfoForHeadband(info), device.IsDeviceInfoForVl2(info));
    }

    EResistanceState CalcElectrodeState(double resistance) const {
        bool isTooHigh = GetUseVlErrorResistance() && resistance > VL_ERROR_RESISTANCE;
        if (GetAllowLostElectrodeState() && (std::isinf(resistance) || isTooHigh))
            return EResistanceState::Lost;
        return resistance > warningResistance ? EResistanceState::Warning : EResistanceState::Normal;
    }

protected:
    States CalcStates(const ResistanceStateData& resist) const {
        return {CalcElectrodeState(resist.ResistO1), CalcElectrodeState(resist.ResistO2),
                CalcElectrodeState(resist.ResistT3), CalcElectrodeState(resist.ResistT4)};
    }

private:
    std::atomic<int> warningResistance = VL_WARNING_RESISTANCE;
};

} // namespace devices
