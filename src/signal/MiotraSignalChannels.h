#pragma once

#include "device_sdk/IMiotraSensorBase.h"
#include "engine/core/Format.h"
#include "signal/SensorSignalChannelBase.h"
#include "signal/SignalFilter.h"
#include "signal/SignalMathConfigurator.h"

/// Signal channels of the body sensors, which deliver a single signal.
namespace signals {

template <class TOutputData>
class MiotraSignalChannelBase
    : public SensorSignalChannelBase<device_sdk::IMiotraSensorBase, device_sdk::MiotraSignalData, TOutputData> {
public:
    using typename MiotraSignalChannelBase::SensorSignalChannelBase::Packet;

    int GetDataCount(const Packet& data) const override {
        int count = 0;
        for (auto& record : data)
            count += int(record.Samples.size());
        return count;
    }

protected:
    using enum device_sdk::SensorFamily;
    explicit MiotraSignalChannelBase(std::vector<records::MethodType> methods)
        : MiotraSignalChannelBase::SensorSignalChannelBase({SensorLEMiotra, SensorLEPinnet, SensorLEMiotraNext},
                                                           std::move(methods)) {}

    virtual TOutputData ConvertToOutputData(std::vector<double> signalPack) const = 0;

    device_sdk::MiotraSignalDataRecived& SignalEvent(device_sdk::IMiotraSensorBase& sensor) const override {
        return sensor.EventMiotraSignalDataRecived();
    }
    std::string LogTag(const device_sdk::IMiotraSensorBase&) const override { return "[MiotraSignalChannelBase]"; }

    TOutputData ProcessSignalData(const Packet& data) override {
        std::vector<double> signal;
        signal.reserve(GetDataCount(data));
        for (auto& record : data)
            signal.insert(signal.end(), record.Samples.begin(), record.Samples.end());
        if (signalFilter)
            signalFilter->ProcessArray(signal);
        return ConvertToOutputData(std::move(signal));
    }

    bool OnCreateSignalFilter(records::EDeviceSignalFilterType filterType, int freq) override {
        if (filterType == records::EDeviceSignalFilterType::NONE)
            return false;
        constexpr int lowest = 10;
        int highest = SignalMathConfigurator::CalcMiotraMaxBorderFreq(freq);
        engine::Log::Info(engine::Format("[MiotraSignalChannelBase][CreateSignalFilter] Add lpHp filters for {0}/{1}",
                                         lowest, highest));
        signalFilter = std::make_unique<SignalFilter>();
        signalFilter->AddFilterForType(filterType, freq);
        signalFilter->AddHpLpFilters(freq, lowest, highest);
        engine::Log::Info("[MiotraSignalChannelBase][CreateSignalFilter] filter type " + engine::EnumName(filterType));
        return true;
    }

    void OnDeleteSignalFilter() override { signalFilter = nullptr; }

private:
    std::unique_ptr<SignalFilter> signalFilter;
};

class MiotraSpectrumSignalChannel final : public MiotraSignalChannelBase<SpectrumInputData> {
public:
    MiotraSpectrumSignalChannel()
        : MiotraSignalChannelBase({records::MethodType::EMG, records::MethodType::EMG_PRAVEL}) {}

protected:
    SpectrumInputData ConvertToOutputData(std::vector<double> signalPack) const override {
        return {std::move(signalPack)};
    }
};

/// Not used by any training method yet.
class MiotraEmotionalSignalChannel final : public MiotraSignalChannelBase<EmotionalChannelsInputData> {
public:
    MiotraEmotionalSignalChannel() : MiotraSignalChannelBase(std::vector<records::MethodType>()) {}

protected:
    EmotionalChannelsInputData ConvertToOutputData(std::vector<double> signalPack) const override {
        EmotionalChannelsInputData output;
        for (double sample : signalPack)
            output.datas.push_back({sample});
        return output;
    }
};

class MiotraAvenorSignalChannel final : public MiotraSignalChannelBase<AvenorInputData> {
public:
    MiotraAvenorSignalChannel()
        : MiotraSignalChannelBase({records::MethodType::EEG_NEURO_ALPHA, records::MethodType::EEG_NEURO_TBR,
                                   records::MethodType::EEG_NEURO_A1A2, records::MethodType::EEG_NEURO_A2A1}) {}

protected:
    AvenorInputData ConvertToOutputData(std::vector<double> signalPack) const override {
        return {std::move(signalPack), {}, {}, {}};
    }
};

} // namespace signals
