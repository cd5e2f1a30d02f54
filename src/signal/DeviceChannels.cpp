#include "signal/DeviceChannels.h"

#include "devices/DeviceProvider.h"
#include "devices/MiotraDeviceConfig.h"
#include "engine/core/Clock.h"
#include "engine/core/Format.h"
#include "signal/MiotraSignalChannels.h"

namespace signals {

using devices::SensorUtils;
using engine::EnumName;
using records::EGameDeviceType;
using records::MethodType;
using enum devices::DeviceToAppState;
namespace Log = engine::Log;

DeviceChannels::DeviceChannels(const ISignalHost& host, ISignalOutput& output, const EegCalibration& eegCalibration)
    : host(host), output(output), eegCalibration(eegCalibration),
      vl2EmotionalChannels(std::make_shared<Veltra2EmotionalSignalChannel>()),
      vl2AvenorChannels(std::make_shared<Veltra2AvenorSignalChannel>()),
      emotionalMath(std::make_shared<EmotionalMathProvider>(host)),
      spectrumMath(std::make_shared<SpectrumMathProvider>(host)),
      avenorMath(std::make_shared<AvenorMathProvider>(host)) {
    channelContainer.AddItems(
        {std::make_shared<MiotraSpectrumSignalChannel>(), std::make_shared<MiotraEmotionalSignalChannel>(),
         std::make_shared<VeltraEmotionalSignalChannel>(), std::make_shared<MiotraAvenorSignalChannel>(),
         std::make_shared<VeltraAvenorSignalChannel>(), vl2EmotionalChannels, vl2AvenorChannels});
    mathContainer.AddItems({emotionalMath, spectrumMath, avenorMath});
}

void DeviceChannels::OnInit() {
    gate = std::make_shared<ValueGate>(host, *provider, output);
}

void DeviceChannels::OnDeinit() {
    DeinitAll();
    gate = nullptr;
}

/// Treats the sensor as lost if it is still connected, but has stopped sending its signal.
void DeviceChannels::CheckForPackets() {
    constexpr double maxSecondsToFirstPacket = 10, maxSecondsBetweenPackets = 3;
    const auto received = channelContainer.PacketCount();
    const bool hasNewPacket = std::exchange(packetCount, received) != received;
    if (!provider->IsConnected() || !provider->commandExecuter().SignalStarted() || !AnySignalInited()) {
        secondsForNextPacket = maxSecondsToFirstPacket;
    } else if (hasNewPacket) {
        secondsForNextPacket = maxSecondsBetweenPackets;
    } else {
        // Count real seconds, because at a high clock speed, a busy machine may delay the sensor's thread too long.
        // Delta() is limited, so that a frozen application or computer hardly counts.
        const auto& clock = engine::Clock::Get();
        secondsForNextPacket -= clock.Delta() / clock.Speed();
        if (secondsForNextPacket < 0) {
            Log::Error("[DeviceChannels][CheckForPackets] The sensor has stopped sending its signal");
            provider->ForceStopDeviceConnection();
        }
    }
}

void DeviceChannels::OnUpdate() {
    CheckForPackets();
    if (channelsWaitTime > 0) {
        channelsWaitTime -= engine::Clock::Get().Delta();
        return;
    }
    channelsWaitTime = DefaultChannelsWaitTime;
    auto methodology = provider->dataProvider().ActiveMethodology();
    if (!provider->inGame() || !provider->restrictions().IsBtExecuteAllowed() || !methodology)
        return;
    constexpr const char* retry = "[DeviceElectrodes][Update] NeedToCreateChannelsWithData and play_game";
    if (provider->deviceToAppStateList().Contains(NeedToCreateChannelsSignal)) {
        Log::Info(retry);
        SignChannelsSignal(methodology->methodTypes);
    }
    if (provider->deviceToAppStateList().Contains(NeedToCreateChannelsMath)) {
        Log::Info(retry);
        InitChannelsMath(methodology->methodTypes, methodology->additionalWindow);
    }
}

static void LogUnsupportedMethod(const std::string& where, MethodType method) {
    bool isKnown = method == MethodType::EEG_EMG_NEURO;
    Log::Error("[DeviceChannels][" + where + (isKnown ? "] avenor" : "] Wrong MethodType"));
}

void DeviceChannels::InitChannelsMath(const std::vector<MethodType>& forMethods, int additionalWindowSize) {
    UpdateBodySensorOffset();
    auto& pending = provider->deviceToAppStateList();
    pending.Add(NeedToCreateChannelsMath);
    try {
        auto method = forMethods.at(0);
        Log::Info("[DeviceChannels][CreateChannelsMath] for method " + EnumName(method));
        InitMath(method, additionalWindowSize);
        pending.Remove(NeedToCreateChannelsMath);
    } catch (...) {
        Log::Error("[DeviceChannels][CreateChannelsMath] Create channels error (full ex below): " +
                   engine::ErrorText());
        Log::Exception(std::current_exception());
    }
}

/// Sets the offset that is subtracted from a body sensor's signal, because that signal isn't 0 at rest.
void DeviceChannels::UpdateBodySensorOffset() {
    using devices::MiotraDeviceConfig::Channel;
    double value = 0;
    if (host.SelectedDeviceType() == EGameDeviceType::Miotra)
        value = provider->DeviceInfo().Type == records::EDeviceType::LEMiotraNext ? Channel.DataDecreaseMtNext
                                                                                  : Channel.DataDecreaseMt;
    gate->SetValueOffset(value);
}

/// Returns the sensor's sampling rate in hertz, even if the connection isn't complete yet. DeviceFreq() would return -1
/// in that case.
int DeviceChannels::SensorFreq() const {
    auto sensor = provider->currentSensor();
    if (!sensor)
        throw std::runtime_error("there is no sensor");
    return SensorUtils::ConvertSamplingFreqHz(sensor->SamplingFrequency());
}

void DeviceChannels::InitMath(MethodType forMethod, int additionalWindowSize) {
    auto math = mathContainer.GetMathFor(forMethod);
    if (!math)
        return LogUnsupportedMethod("CreateChannelsMath", forMethod);
    // Read the sampling rate before SignMath() marks the provider as ready, because reading may throw.
    const int freq = SensorFreq();
    SignMath(forMethod);
    if (math == emotionalMath) {
        if (HasBaselineFor(freq))
            return;
        constexpr double badContact = 2500000; // resistance in ohms
        auto side = SignalMathConfigurator::GetSidePriority(provider->electrodes().LastResistState(), badContact);
        emotionalMath->Init(forMethod, mathConfig.GetEmotional(freq, side, true));
        emotionalMathFreq = freq;
    } else if (math == spectrumMath) {
        spectrumMath->Init(forMethod, mathConfig.GetSpectrum(freq));
    } else {
        auto config = mathConfig.GetAvenor(freq, provider->IsCurrentDeviceVLSorel(), additionalWindowSize,
                                           eegCalibration.ResultData(), eegCalibration.Config());
        provider->electrodes().UpdateEmgTrigger();
        avenorMath->Init(forMethod, config);
    }
}

/// Returns true if the user's baseline is already known, so a reconnected sensor needs no new calibration.
bool DeviceChannels::HasBaselineFor(int samplingFrequencyHz) const {
    return provider->inGame() && samplingFrequencyHz == emotionalMathFreq && emotionalMath->IsCalibrationSuccess();
}

void DeviceChannels::SignChannelsMath(const std::vector<MethodType>& forMethods) {
    try {
        auto method = forMethods.at(0);
        Log::Info("[DeviceChannels][SignChannelsMath] for method " + EnumName(method));
        SignMath(method);
    } catch (...) {
        Log::Error("[DeviceChannels][SignChannelsMath] Sign channels error (full ex below): " + engine::ErrorText());
        Log::Exception(std::current_exception());
        provider->deviceToAppStateList().Add(NeedToCreateChannelsMath);
    }
}

/// Subscribes to the math provider for this training method, and unsubscribes from all others.
void DeviceChannels::SignMath(MethodType forMethod) {
    auto math = mathContainer.GetMathFor(forMethod);
    if (!math)
        return LogUnsupportedMethod("SignChannelsMath", forMethod);
    mathContainer.ResetOutCallbacks();
    if (math == avenorMath) {
        SubscribeToOutputs(*avenorMath);
        avenorMath->dataReceived.Add({gate, &ValueGate::UpdateSignalDataPack});
    } else if (math == emotionalMath) {
        SubscribeToOutputs(*emotionalMath);
        emotionalMath->dataReceived.Add({gate, &ValueGate::UpdateSignalData});
    } else {
        spectrumMath->dataReceived.Add({gate, &ValueGate::UpdateSignalData});
    }
    mathContainer.AnyMathSigned = true;
}

template <class Provider>
void DeviceChannels::SubscribeToOutputs(Provider& provider) {
    provider.calibrationStatusChanged.Add({gate, &ValueGate::OnCalibrationReceived});
    provider.signalStateChanged.Add({gate, &ValueGate::OnSignalStateReceived});
    provider.signalArtifactChanged.Add({gate, &ValueGate::OnArtifactActiveChanged});
    provider.spectrumSignalChanged.Add({gate, &ValueGate::OnSpectrumSignalChanged});
}

void DeviceChannels::SignChannelsSignal(const std::vector<MethodType>& forMethods) {
    auto& pending = provider->deviceToAppStateList();
    pending.Add(NeedToCreateChannelsSignal);
    try {
        auto line = host.SelectedDeviceType();
        Log::Info("[DeviceChannels][CreateChannelsSignal] for device " + EnumName(line));
        RemoveSignalCallbacks();
        if (line == EGameDeviceType::Veltra || line == EGameDeviceType::Miotra)
            SignChannel(forMethods.at(0));
        else
            Log::Error(line == EGameDeviceType::Avenor
                           ? "[DeviceChannels][CreateChannelsSignal] Avenor device not iml"
                           : "[DeviceChannels][CreateChannelsSignal] Wrong EGameDeviceType");
        pending.Remove(NeedToCreateChannelsSignal);
    } catch (...) {
        Log::Error("[DeviceChannels][CreateChannelsSignal] Create channels error: " + engine::ErrorText());
    }
    if (!channelContainer.IsAnySignedWithFilter())
        UpdateProgramSignalFilterType(true);
    Log::Info("[DeviceChannels][CreateChannelsSignal] Channels signed, program filter type " +
              EnumName(provider->GetProgramSignalFilterType()));
}

void DeviceChannels::SignChannel(MethodType forMethod) {
    auto line = host.SelectedDeviceType();
    auto logUnsupported = [&] {
        Log::Error((line == EGameDeviceType::Veltra
                        ? "[DeviceChannels][CreateVeltraChannels] Not Impl for method "
                        : "[DeviceChannels][CreateMiotraChannels] Math not impl for method ") +
                   EnumName(forMethod));
    };
    auto sensor = provider->currentSensor();
    if (!sensor) {
        Log::Error("[DeviceChannels][PreSignChannels] Can't create, sensor is null!");
        return logUnsupported();
    }
    auto channel = channelContainer.GetChannelFor(forMethod, sensor);
    auto math = mathContainer.GetMathFor(forMethod);
    if (!channel || !math)
        return logUnsupported();
    channel->SignSensorCallbacks(sensor);
    // If the sensor isn't of the selected device type, its signal is received but not processed.
    if (SensorUtils::GetEDeviceSelectionFromDevType(sensor->SensFamily()) == line)
        channel->ConnectTo(math);
}

void DeviceChannels::UpdateProgramSignalFilterType(bool onlyForInited) {
    if (!AnySignalInited())
        return;
    auto type = provider->GetProgramSignalFilterType();
    Log::Info("[DeviceChannels][UpdateProgramSignalFilterType] " + EnumName(type));
    // If there is no sensor, the rate stays -1, and no filters are created yet. They are created when a sensor is
    // connected.
    int freq = -1;
    engine::RunGuarded("[DeviceChannels][UpdateProgramSignalFilterType] Can't read the sampling rate",
                       [&] { freq = SensorFreq(); });
    channelContainer.CreateSignalFilterType(type, freq, onlyForInited);
}

void DeviceChannels::UpdateVl2ChannelsInfo(devices::Vl2EegChannelsInfo info) {
    vl2EmotionalChannels->UpdateChannelsInfo(info);
    vl2AvenorChannels->UpdateChannelsInfo(info);
}

void DeviceChannels::SetSignalDataSkipCount(devices::EDeviceConnectionState newConnectionState) {
    if (gate)
        gate->SetSignalDataSkipCount(newConnectionState);
}

void DeviceChannels::RemoveSignalCallbacks() {
    channelContainer.ResetOutput();
    channelContainer.UnSignInput(provider->currentSensor(), true);
}

void DeviceChannels::UnsignAll() {
    RemoveSignalCallbacks();
    mathContainer.ResetOutCallbacks();
}

void DeviceChannels::DeinitAll() {
    UnsignAll();
    mathContainer.DeInit();
    channelContainer.DeInit(provider->currentSensor());
}

bool DeviceChannels::CanCalibrate() const {
    return host.SelectedDeviceType() == EGameDeviceType::Veltra && emotionalMath->IsInited();
}

void DeviceChannels::ServerCalibrationAction() {
    if (CanCalibrate())
        emotionalMath->StartCalibration();
}

bool DeviceChannels::IsCalibrationEnd() const {
    return CanCalibrate() && emotionalMath->IsCalibrationSuccess();
}

} // namespace signals
