#include "SignalHost.h"

#include "engine/core/Log.h"
#include "signal/HeadbandSignalChannels.h"
#include "signal/MiotraSignalChannels.h"

namespace signals {

using device_sdk::MiotraSignalData;
using device_sdk::SignalChannelsData;
using device_sdk::VeltraSignalData;
using records::EDeviceSignalFilterType;

/// Sends a packet to a channel. Returns the channel's output, or nullopt if the channel dropped the packet.
template <class Channel, class Output, class Record>
std::optional<Output> Send(Channel& channel, const std::vector<Record>& packet) {
    std::optional<Output> received;
    channel.ResetOutCallback();
    channel.OnSignalReceived.Add(engine::Callback<const Output&>([&](const Output& output) { received = output; }));
    channel.OnReceivedSignal(nullptr, packet);
    return received;
}

TEST(Channels, FirstGenerationHeadbandsDeliverElectrodesByName) {
    VeltraSignalData record;
    record.O1 = 1;
    record.O2 = 2;
    record.T3 = 3;
    record.T4 = 4;
    VeltraEmotionalSignalChannel channel;
    auto four =
        Send<VeltraEmotionalSignalChannel, EmotionalChannelsInputData>(channel, std::vector<VeltraSignalData>{record});
    EXPECT_EQ(four->datas, (std::vector<EmotionalChannelsInputData::Channels>{{1, 2, 3, 4}}));
}

TEST(Channels, AppliesTheElectrodeOrderOfSecondGenerationHeadbands) {
    Veltra2EmotionalSignalChannel emotional;
    Veltra2AvenorSignalChannel avenor;
    std::vector<SignalChannelsData> packet{{1, 0, {1, 2, 3, 4}}, {2, 0, {5, 6, 7, 8}}};
    const devices::Vl2EegChannelsInfo info{2, 3, 0, 1};
    emotional.UpdateChannelsInfo(info);
    avenor.UpdateChannelsInfo(info);
    auto four = Send<Veltra2EmotionalSignalChannel, EmotionalChannelsInputData>(emotional, packet);
    EXPECT_EQ(four->datas, (std::vector<EmotionalChannelsInputData::Channels>{{3, 4, 1, 2}, {7, 8, 5, 6}}));
    auto split = Send<Veltra2AvenorSignalChannel, AvenorInputData>(avenor, packet);
    EXPECT_EQ(split->emotionalChannelData, (std::vector<double>{3, 7}));
    EXPECT_EQ(split->emgChannelData, (std::vector<double>{4, 8}));
    EXPECT_EQ(split->addSecondChannelData, (std::vector<double>{2, 6}));
}

TEST(Channels, InvalidPacketsAreDroppedAndLoggedOnce) {
    Veltra2EmotionalSignalChannel channel;
    channel.UpdateChannelsInfo({0, 1, 2, 4});
    engine::LogCapture log;
    for (int i = 0; i < 5; ++i) {
        auto output = Send<Veltra2EmotionalSignalChannel, EmotionalChannelsInputData>(
            channel, std::vector<SignalChannelsData>{{1, 0, {1, 2, 3, 4}}});
        EXPECT_FALSE(output);
    }
    EXPECT_EQ(log.Count(engine::LogLevel::Error), 1u);
    EXPECT_TRUE((Send<Veltra2EmotionalSignalChannel, EmotionalChannelsInputData>(
        channel, std::vector<SignalChannelsData>{{1, 0, {1, 2, 3, 4, 5}}})));
}

/// Returns the largest value in the second half of the signal, when the filter has settled.
static double Level(const std::vector<double>& signal) {
    return *std::max_element(signal.begin() + signal.size() / 2, signal.end());
}

TEST(Channels, FiltersPassTheBandAndKeepTheirStateBetweenPackets) {
    struct Case {
        double hertz;
        double eeg, emg; ///< expected amplitudes after filtering, for an input amplitude of 1
    };
    for (auto [hertz, eeg, emg] : {Case{0.5, 0, 0}, {10, 1, 0.1}, {50, 0, 0}, {80, 0.1, 1}}) {
        VeltraAvenorSignalChannel channel;
        channel.CreateSignalFilter(EDeviceSignalFilterType::BS_HZ50, 250);
        ASSERT_TRUE(channel.IsFilterCreated());
        std::vector<double> brain, muscle;
        auto signal = Sine(hertz, 1, 5000);
        for (size_t i = 0; i < signal.size(); i += 10) {
            std::vector<VeltraSignalData> packet(10);
            for (int k = 0; k < 10; ++k)
                packet[k].O1 = packet[k].O2 = signal[i + k];
            auto output = Send<VeltraAvenorSignalChannel, AvenorInputData>(channel, packet);
            brain.insert(brain.end(), output->emotionalChannelData.begin(), output->emotionalChannelData.end());
            muscle.insert(muscle.end(), output->emgChannelData.begin(), output->emgChannelData.end());
        }
        EXPECT_NEAR(Level(brain), eeg, 0.15) << hertz;
        EXPECT_NEAR(Level(muscle), emg, 0.15) << hertz;
    }
}

TEST(Channels, RecordsOfABodySensorAreJoinedToOneSignal) {
    MiotraSpectrumSignalChannel channel;
    std::vector<MiotraSignalData> packet{{1, {1, 2, 3, 4}}, {2, {}}, {3, {5, 6}}};
    EXPECT_EQ(channel.GetDataCount(packet), 6);
    channel.CreateSignalFilter(EDeviceSignalFilterType::NONE, 500);
    EXPECT_FALSE(channel.IsFilterCreated());
    auto output = Send<MiotraSpectrumSignalChannel, SpectrumInputData>(channel, packet);
    EXPECT_EQ(output->data, (std::vector<double>{1, 2, 3, 4, 5, 6}));
}

TEST(SignalFilter, AddsOnlyPreinstalledFilters) {
    SignalFilter filter;
    engine::LogCapture log;
    EXPECT_TRUE(filter.AddFilter(250, filters::FilterType::FtHP, 30));
    EXPECT_FALSE(filter.AddFilter(-1, filters::FilterType::FtHP, 4));
    EXPECT_TRUE(log.Contains("[SignalFilter][AddFilter] Default filter -1/FtHP/4 not found"));
    filter.InitFilters();
    EXPECT_EQ(filter.Process(7), 7);
    filter.Dispose();
    EXPECT_FALSE(filter.IsInited());
}

} // namespace signals
