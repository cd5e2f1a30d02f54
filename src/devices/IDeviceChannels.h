#pragma once

#include "devices/DeviceStates.h"
#include "devices/ProviderTempBase.h"
#include "records/MethodType.h"

#include <vector>

namespace devices {

/// Interface to the signal processing, which computes the player's value from the sensor's signal.
class IDeviceChannels : public ProviderTempBase {
public:
    virtual void InitChannelsMath(const std::vector<records::MethodType>& forMethods, int additionalWindowSize) = 0;
    virtual void SignChannelsSignal(const std::vector<records::MethodType>& forMethods) = 0;
    virtual void SignChannelsMath(const std::vector<records::MethodType>& forMethods) = 0;
    virtual void UnsignAll() = 0;
    virtual void DeinitAll() = 0;
    virtual void UpdateProgramSignalFilterType(bool onlyForInited) = 0;
    virtual void UpdateVl2ChannelsInfo(Vl2EegChannelsInfo info) = 0; ///< callable from any thread
    virtual void SetSignalDataSkipCount(EDeviceConnectionState newConnectionState) = 0;
    virtual void ServerCalibrationAction() = 0;

    virtual int ChannelsFreq() const = 0;
    virtual bool GetSignalWindowFilled() const = 0;
    virtual bool AnySignalInited() const = 0;
    virtual bool AnyMathSigned() const = 0;
};

/// Interface to the EEG calibration. It keeps the `devices` namespace independent of the `signals` namespace.
class IEegCalibration {
public:
    virtual ~IEegCalibration() = default;

    virtual bool IsComplete() const = 0; ///< returns true if the latest calibration is complete
    virtual bool HasResult() const = 0; ///< returns true if there is a result, even from an earlier calibration
    virtual double UsedEmgTrigger() const = 0; ///< EMG threshold from the calibration's result
    virtual double GetSelectedEmgTriggerValue() const = 0;
    virtual void ClearCalibration() = 0;
};

} // namespace devices
