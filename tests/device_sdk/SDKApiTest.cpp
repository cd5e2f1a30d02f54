#include "device_sdk/SDKApi.h"
#include "device_sdk/NativeRecords.h"

#include <gtest/gtest.h>

namespace device_sdk {

TEST(SDKApi, ClampsCountsToTheSizeOfTheBuffers) {
    SDKApi api("oddsensors");
    OpStatus status;
    std::vector<SensorInfo> sensors;
    EXPECT_TRUE(api.SensorsScanner(1, sensors, status));
    ASSERT_EQ(sensors.size(), 64);
    EXPECT_EQ(sensors[0].Address, std::string(128, 'x'));

    std::vector<SensorFilter> filters;
    EXPECT_TRUE(api.ReadHardwareFiltersSensor(1, filters, status));
    EXPECT_TRUE(filters.empty());

    uint32_t consumed;
    std::vector<SignalChannelsData> signal;
    std::vector<ResistChannelsData> resist;
    EXPECT_TRUE(api.ParseRawSignalVantor(std::vector<uint8_t>(15800), consumed, 1, signal, resist, status));
    EXPECT_EQ(consumed, 7);
    ASSERT_EQ(signal.size(), 1);
    EXPECT_EQ(signal[0].PackNum, 3600);
    ASSERT_EQ(signal[0].Samples.size(), 24);
    EXPECT_EQ(signal[0].Samples[23], 23);
    ASSERT_EQ(resist.size(), 1);
    EXPECT_EQ(resist[0].Values, (std::vector<double>{0, 1}));
}

TEST(SDKApi, PadsShortNames) {
    OpStatus status;
    EXPECT_TRUE(SDKApi("oddsensors").WriteNameSensor(1, "Лоб", status));
    EXPECT_TRUE(status.Success);
}

TEST(SDKApi, MissingFunctionFailsOnlyItsOwnCalls) {
    SDKApi api("oddsensors");
    OpStatus status;
    std::vector<SensorInfo> sensors;
    EXPECT_THROW(api.ConnectSensor(1, status), std::runtime_error);
    EXPECT_TRUE(api.SensorsScanner(1, sensors, status));
    EXPECT_THROW(SDKApi("nosensors").SensorsScanner(1, sensors, status), std::runtime_error);
}

TEST(NativeRecords, LongTextsAreTruncatedBetweenCharacters) {
    SensorInfo info;
    info.Name = std::string(300, 'a');
    info.Address = std::string(126, 'a') + "я";
    auto native = ToNative(info);
    EXPECT_EQ(TextOf(native.Name), std::string(255, 'a'));
    EXPECT_EQ(TextOf(native.Address), std::string(126, 'a'));
}

TEST(NativeRecords, TooShortAmplifierArraysThrow) {
    VantorAmplifierParamNative amplifier;
    EXPECT_NO_THROW(ToNative(amplifier));
    amplifier.ChannelMode.resize(23);
    EXPECT_THROW(ToNative(amplifier), std::invalid_argument);
}

} // namespace device_sdk
