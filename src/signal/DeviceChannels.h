#pragma once

#include "devices/IDeviceChannels.h"
#include "signal/AvenorMathProvider.h"
#include "signal/ChannelContainers.h"
#include "signal/EegCalibration.h"
#include "signal/EmotionalMathProvider.h"
#include "signal/HeadbandSignalChannels.h"
#include "signal/SignalMathConfigurator.h"
#include "signal/SpectrumMathProvider.h"
#include "signal/ValueGate.h"

namespace signals {

/// Computes a value from the connected sensor's signal, for example the user's attention or muscle activity. Selects
/// the signal channel and the signal analysis for the training method, and connects them. If that fails, retries every
/// six seconds while a game runs. Use this class on the main thread only.
class DeviceChannels final : public devices::IDeviceChannels {
public:
    static constexpr float DefaultChannelsWaitTime = 6;

    DeviceChannels(const ISignalHost& host, ISignalOutput& output, const EegCalibration& eegCalibration);

    // The next three functions use only the first training method of the list.

    void InitChannelsMath(const std::vector<records::MethodType>& forMethods, int additionalWindowSize) override;
    void SignChannelsSignal(const std::vector<records::MethodType>& forMethods) override;
    void SignChannelsMath(const std::vector<records::MethodType>& forMethods) override;

    void UnsignAll() override;
    void DeinitAll() override;
    void UpdateProgramSignalFilterType(bool onlyForInited) override;
    void UpdateVl2ChannelsInfo(devices::Vl2EegChannelsInfo info) override;
    void SetSignalDataSkipCount(devices::EDeviceConnectionState newConnectionState) override;

    /// If a headband is in use, starts the calibration, which measures the user's baseline.
    void ServerCalibrationAction() override;
    bool IsCalibrationEnd() const;

    int ChannelsFreq() const override { return mathContainer.ResultFreq(); }
    bool GetSignalWindowFilled() const override { return mathContainer.IsAnyDataWindowFilled(); }
    bool AnySignalInited() const override { return channelContainer.IsAnySigned(); }
    bool AnyMathSigned() const override { return mathContainer.AnyMathSigned; }
    SignalMathConfigurator& MathConfig() { return mathConfig; }

protected:
    void OnInit() override;
    void OnUpdate() override;
    void OnDeinit() override;

private:
    void CheckForPackets();
    int SensorFreq() const;
    void InitMath(records::MethodType forMethod, int additionalWindowSize);
    bool HasBaselineFor(int samplingFrequencyHz) const;
    void UpdateBodySensorOffset();
    void SignMath(records::MethodType forMethod);
    template <class Provider>
    void SubscribeToOutputs(Provider& provider);
    void SignChannel(records::MethodType forMethod);
    void RemoveSignalCallbacks();
    bool CanCalibrate() const;

    const ISignalHost& host;
    ISignalOutput& output;
    const EegCalibration& eegCalibration;
    const std::shared_ptr<Veltra2EmotionalSignalChannel> vl2EmotionalChannels;
    const std::shared_ptr<Veltra2AvenorSignalChannel> vl2AvenorChannels;
    const std::shared_ptr<EmotionalMathProvider> emotionalMath;
    const std::shared_ptr<SpectrumMathProvider> spectrumMath;
    const std::shared_ptr<AvenorMathProvider> avenorMath;
    SensorChannelContainer channelContainer;
    ChannelMathContainer mathContainer;
    SignalMathConfigurator mathConfig;
    std::shared_ptr<ValueGate> gate; ///< null before Init() and after Deinit()
    int emotionalMathFreq = 0; ///< sampling rate for which emotionalMath was initialised, in hertz
    float channelsWaitTime = DefaultChannelsWaitTime; ///< seconds until a failed channel setup is retried
    uint32_t packetCount = 0; ///< number of packets received before the latest frame
    double secondsForNextPacket = 0; ///< real seconds until the sensor counts as lost
};

} // namespace signals
