#include "RecordingApi.h"

#include "device_sdk/HeadbandSensor.h"
#include "device_sdk/MiotraNextSensor.h"
#include "device_sdk/MiotraSensor.h"
#include "device_sdk/SDKException.h"
#include "device_sdk/VantorSensor.h"
#include "device_sdk/Veltra2Sensor.h"
#include "device_sdk/VeltraBlackSensor.h"

#include <gmock/gmock.h>

namespace device_sdk {

using testing::ElementsAreArray;
using enum SensorFeature;
using Names = std::vector<std::string>;

class SensorCalls : public testing::Test {
protected:
    SensorCalls() { SDKApiFactory::Replace(&api); }
    ~SensorCalls() override { SDKApiFactory::Replace(nullptr); }

    /// Creates a sensor and disposes of it. Expects that the given callbacks are added and removed, in addition to
    /// those that every sensor has.
    template <class T>
    void Expect(std::set<SensorFeature> features, const Names& added, const Names& removed) {
        api.features = std::move(features);
        Names expected = {"AddBatteryCallback", "AddConnectionStateCallback"};
        for (auto& name : added)
            expected.push_back("Add" + name);
        for (auto& name : removed)
            expected.push_back("Remove" + name);
        for (auto* name :
             {"RemoveBatteryCallback", "RemoveBatteryVoltageCallback 0", "RemoveConnectionStateCallback", "FreeSensor"})
            expected.push_back(name);
        api.calls.clear();
        auto sensor = Sensor::Create<T>(1);
        sensor->Dispose();
        sensor->Dispose();
        sensor.reset();
        EXPECT_THAT(api.calls, ElementsAreArray(expected));
    }

    RecordingApi api;
};

TEST_F(SensorCalls, EachSensorModelAddsAndRemovesItsCallbacksInAFixedOrder) {
    Expect<Sensor>({}, {}, {});
    Expect<VeltraSensor>({}, {"ResistCallbackVeltra", "SignalDataCallbackVeltra"},
                         {"ResistCallbackVeltra", "SignalDataCallbackVeltra"});
    Expect<VeltraBlackSensor>(
        {FeatureFPG}, {"ResistCallbackVeltra", "SignalDataCallbackVeltra", "AmpModeCallback", "FPGDataCallback"},
        {"AmpModeCallback", "FPGDataCallback", "MEMSDataCallback 0", "ResistCallbackVeltra",
         "SignalDataCallbackVeltra"});
    Expect<Veltra2Sensor>({FeatureSignal}, {"SignalCallbackVeltra2", "AmpModeCallback"},
                          {"ResistCallbackVeltra2 0", "SignalCallbackVeltra2", "AmpModeCallback", "FPGDataCallback 0",
                           "MEMSDataCallback 0"});
    Expect<HeadbandSensor>(
        {FeatureSignal, FeatureResist, FeatureMEMS},
        {"ResistCallbackHeadband", "SignalDataCallbackHeadband", "AmpModeCallback", "MEMSDataCallback"},
        {"ResistCallbackHeadband", "SignalDataCallbackHeadband", "AmpModeCallback", "FPGDataCallback 0",
         "MEMSDataCallback"});
    Expect<MiotraSensor>(
        {FeatureMEMS},
        {"MEMSDataCallback", "QuaternionDataCallback", "SignalCallbackMiotra", "ElectrodeStateCallbackMiotra"},
        {"MEMSDataCallback", "QuaternionDataCallback", "SignalCallbackMiotra", "RespirationCallbackMiotra 0",
         "ElectrodeStateCallbackMiotra", "EnvelopeDataCallbackMiotra 0"});
    Expect<MiotraNextSensor>({FeatureEnvelope},
                             {"AmpModeCallback", "ElectrodeStateCallbackMiotraNext", "SignalCallbackMiotraNext",
                              "EnvelopeCallbackMiotraNext"},
                             {"AmpModeCallback", "SignalCallbackMiotraNext", "ElectrodeStateCallbackMiotraNext",
                              "EnvelopeCallbackMiotraNext"});
    Expect<VantorSensor>({},
                         {"AmpModeCallback", "SignalCallbackVantor", "ResistCallbackVantor",
                          "SignalResistCallbackVantor", "SignalRawCallbackVantor", "FileStreamReadCallbackVantor"},
                         {"AmpModeCallback", "PhotoStimModeCallback 0", "PhotoStimSyncStateCallback 0",
                          "SignalCallbackVantor", "ResistCallbackVantor", "SignalResistCallbackVantor",
                          "SignalRawCallbackVantor", "FileStreamReadCallbackVantor"});
}

TEST_F(SensorCalls, FailedCreationReleasesCallbacksAndHandle) {
    api.failing = "AddSignalDataCallbackVeltra";
    try {
        Sensor::Create<VeltraSensor>(1);
        FAIL();
    } catch (const SDKException& error) {
        EXPECT_EQ(error.ErrorCode, 5);
        EXPECT_STREQ(error.what(), "[Error]:[5] []");
    }
    EXPECT_THAT(api.calls, testing::IsSupersetOf({"RemoveResistCallbackVeltra", "RemoveBatteryCallback",
                                                  "RemoveConnectionStateCallback", "FreeSensor"}));
}

TEST_F(SensorCalls, OnlyAResultOfOneMeansSupported) {
    auto sensor = Sensor::Create<Sensor>(1);
    EXPECT_FALSE(sensor->IsSupportedCommand(SensorCommand::CommandFindMe));
    EXPECT_TRUE(sensor->IsSupportedParameter(SensorParameter::ParameterBattPower));
}

TEST(ThrowIfError, ThrowsUnlessResultAndStatusReportSuccess) {
    EXPECT_NO_THROW(SDKApiFactory::ThrowIfError({true, 0, ""}, 1));
    EXPECT_THROW(SDKApiFactory::ThrowIfError({true, 0, ""}, 0), SDKException);
    EXPECT_THROW(SDKApiFactory::ThrowIfError({false, 0, ""}, 1), SDKException);
}

TEST(SDKApiFactory, ChoosesTheLibraryByPlatform) {
    using enum engine::PlatformType;
    EXPECT_EQ(SDKApiFactory::LibraryName(WinX64), "synaptasdk2-x64");
    EXPECT_EQ(SDKApiFactory::LibraryName(LinuxX64), "synaptasdk2");
    EXPECT_ANY_THROW(SDKApiFactory::LibraryName(LinuxArm64));
}

} // namespace device_sdk
