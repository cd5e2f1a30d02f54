#pragma once

#include "device_sdk/Capabilities.h"
#include "device_sdk/IHeadbandSensor.h"
#include "device_sdk/IVeltra2Sensor.h"
#include "devices/DeviceStates.h"
#include "engine/core/Format.h"
#include "signal/SensorSignalChannelBase.h"
#include "signal/SignalFilter.h"

#include <array>

/// Signal channels of the headbands, which have the electrodes O1, O2, T3 and T4.
namespace signals {

using Electrodes = std::array<double, 4>;

/// Base class of the signal channels for headbands whose packets have a named field for each electrode.
template <class TOutputData>
class VeltraSignalChannelBase
    : public SensorSignalChannelBase<device_sdk::IFourElectrodes, device_sdk::VeltraSignalData, TOutputData> {
public:
    using typename VeltraSignalChannelBase::SensorSignalChannelBase::Packet;

    int GetDataCount(const Packet& data) const override { return int(data.size()); }

protected:
    using enum device_sdk::SensorFamily;
    explicit VeltraSignalChannelBase(std::vector<records::MethodType> methods)
        : VeltraSignalChannelBase::SensorSignalChannelBase({SensorLEVeltra, SensorLEVeltraBlack, SensorLEHeadband},
                                                           std::move(methods)) {}

    device_sdk::VeltraSignalDataRecived& SignalEvent(device_sdk::IFourElectrodes& sensor) const override {
        return sensor.EventVeltraSignalDataRecived();
    }
    std::string LogTag(const device_sdk::IFourElectrodes& sensor) const override {
        bool isHeadband = dynamic_cast<const device_sdk::IHeadbandSensor*>(&sensor);
        return isHeadband ? "[HeadbandSignalChannel]" : "[VeltraSignalChannel]";
    }
    static Electrodes Read(const device_sdk::VeltraSignalData& record) {
        return {record.O1, record.O2, record.T3, record.T4};
    }
};

/// Base class of the signal channels for second-generation headbands. Their packets contain lists with one sample per
/// electrode. UpdateChannelsInfo() sets the position of each electrode in these lists.
template <class TOutputData>
class Veltra2SignalChannelBase
    : public SensorSignalChannelBase<device_sdk::IVeltra2Sensor, device_sdk::SignalChannelsData, TOutputData> {
public:
    using typename Veltra2SignalChannelBase::SensorSignalChannelBase::Packet;

    int GetDataCount(const Packet& data) const override {
        int count = 0;
        for (auto& record : data)
            count += int(record.Samples.size());
        return count;
    }
    void UpdateChannelsInfo(devices::Vl2EegChannelsInfo value) { ///< can be called on any thread
        std::lock_guard lock(this->mutex);
        channelsInfo = value;
    }

protected:
    using enum device_sdk::SensorFamily;
    explicit Veltra2SignalChannelBase(std::vector<records::MethodType> methods)
        : Veltra2SignalChannelBase::SensorSignalChannelBase({SensorLEVeltra2, SensorLEVeltraPro, SensorLEVeltraSorel},
                                                            std::move(methods)) {}

    device_sdk::Veltra2SignalDataRecived& SignalEvent(device_sdk::IVeltra2Sensor& sensor) const override {
        return sensor.EventVeltra2SignalDataRecived();
    }
    std::string LogTag(const device_sdk::IVeltra2Sensor&) const override { return "[VeltraSignalChannel]"; }
    /// Returns the samples of electrodes O1, O2, T3 and T4, in that order. Throws std::out_of_range if one is missing.
    Electrodes Read(const device_sdk::SignalChannelsData& record) const {
        auto& samples = record.Samples;
        return {samples.at(channelsInfo.O1), samples.at(channelsInfo.O2), samples.at(channelsInfo.T3),
                samples.at(channelsInfo.T4)};
    }

private:
    devices::Vl2EegChannelsInfo channelsInfo;
};

/// Delivers the unfiltered signals of all four electrodes, from which relaxation and attention are computed.
template <template <class> class Line>
class EmotionalSignalChannel : public Line<EmotionalChannelsInputData> {
public:
    EmotionalSignalChannel()
        : Line<EmotionalChannelsInputData>(
              {records::MethodType::EEG, records::MethodType::EEG_ALPHA, records::MethodType::EEG_BETA}) {}

protected:
    EmotionalChannelsInputData ProcessSignalData(const typename EmotionalSignalChannel::Packet& data) override {
        EmotionalChannelsInputData output;
        output.datas.reserve(data.size());
        for (auto& record : data) {
            auto electrodes = this->Read(record);
            output.datas.emplace_back(electrodes.begin(), electrodes.end());
        }
        return output;
    }
};

/// Delivers electrode O1 as the EEG signal and O2 as the muscle signal.
template <template <class> class Line>
class AvenorSignalChannel : public Line<AvenorInputData> {
public:
    AvenorSignalChannel()
        : Line<AvenorInputData>({records::MethodType::EEG_NEURO_ALPHA, records::MethodType::EEG_NEURO_TBR,
                                 records::MethodType::EEG_NEURO_A1A2, records::MethodType::EEG_NEURO_A2A1}) {}

protected:
    AvenorInputData ProcessSignalData(const typename AvenorSignalChannel::Packet& data) override {
        AvenorInputData output;
        for (auto& record : data) {
            auto [o1, o2, t3, t4] = this->Read(record);
            output.emotionalChannelData.push_back(o1);
            output.emgChannelData.push_back(o2);
            output.addFirstChannelData.push_back(t3);
            output.addSecondChannelData.push_back(t4);
        }
        if (signalFilter)
            signalFilter->ProcessArray(output.emotionalChannelData);
        if (emgSignalFilter)
            emgSignalFilter->ProcessArray(output.emgChannelData);
        return output;
    }

    bool OnCreateSignalFilter(records::EDeviceSignalFilterType filterType, int freq) override {
        if (filterType == records::EDeviceSignalFilterType::NONE)
            return false;
        constexpr int lowest = 4, highest = 30, lowestMuscle = 30, none = -1;
        engine::Log::Info(engine::Format(
            "[VeltraAvenorSignalChannel][CreateSignalFilter] Add lpHp filters for main {0}/{1} and emg {2}/{3}", lowest,
            highest, lowestMuscle, none));
        signalFilter = std::make_unique<SignalFilter>();
        signalFilter->AddFilterForType(filterType, freq);
        signalFilter->AddHpLpFilters(freq, lowest, highest);
        emgSignalFilter = std::make_unique<SignalFilter>();
        emgSignalFilter->AddFilterForType(filterType, freq);
        emgSignalFilter->AddHpLpFilters(freq, lowestMuscle, none);
        engine::Log::Info("[VeltraAvenorSignalChannel][CreateSignalFilter] filter type " +
                          engine::EnumName(filterType));
        return true;
    }

    void OnDeleteSignalFilter() override {
        signalFilter = nullptr;
        emgSignalFilter = nullptr;
    }

private:
    std::unique_ptr<SignalFilter> signalFilter;
    std::unique_ptr<SignalFilter> emgSignalFilter;
};

class VeltraEmotionalSignalChannel final : public EmotionalSignalChannel<VeltraSignalChannelBase> {};
class Veltra2EmotionalSignalChannel final : public EmotionalSignalChannel<Veltra2SignalChannelBase> {};
class VeltraAvenorSignalChannel final : public AvenorSignalChannel<VeltraSignalChannelBase> {};
class Veltra2AvenorSignalChannel final : public AvenorSignalChannel<Veltra2SignalChannelBase> {};

} // namespace signals
