#include "LibraryFixture.h"

#include "device_sdk/HeadbandSensor.h"
#include "device_sdk/MiotraNextSensor.h"
#include "device_sdk/MiotraSensor.h"
#include "device_sdk/SDKException.h"
#include "device_sdk/VantorSensor.h"
#include "device_sdk/VeltraBlackSensor.h"

#include <gmock/gmock.h>

/// Tests sensor features that training sessions don't use.
namespace device_sdk {

using enum SensorCommand;
using synaptasdk2::Strength;
using testing::AllOf;
using testing::DoubleNear;
using testing::Each;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Not;

class Kit : public Library {};

static double Mean(const std::vector<double>& values) {
    return std::accumulate(values.begin(), values.end(), 0.0) / double(values.size());
}

TEST_F(Kit, SensorReportsItsVoltageAndStoresASerialNumber) {
    ASSERT_TRUE(SimulatedSensors::RunCommand("devices 11"));
    const auto sensor = std::dynamic_pointer_cast<Sensor>(CreateSensor(SensorFamily::SensorLEHeadband));
    Heard<int32_t> voltage(sensor->EventBatteryVoltageChanged());
    sensor->Connect(); // reports the voltage once
    EXPECT_THAT(voltage.First(1), ElementsAre(sensor->BattVoltage()));
    EXPECT_NEAR(sensor->BattVoltage(), 4000, 50);
    sensor->SetSerialNumber("820999");
    EXPECT_EQ(sensor->SerialNumber(), "820999");
    EXPECT_THROW(sensor->SetSerialNumber(std::string(200, '1')), SDKException);
}

TEST_F(Kit, HeadbandMeasuresMotionPulseAndContact) {
    auto listen = [](auto sensor) {
        Heard<MEMSData> motion(sensor->EventMEMSDataRecived());
        Heard<FPGData> pulse(sensor->EventFPGDataRecived());
        Heard<VeltraResistData> contact(sensor->EventVeltraResistDataRecived());
        Heard<SensorAmpMode> modes(sensor->EventSensorAmpModeChanged());
        sensor->SetIrAmplitudeFPGSensor(IrAmplitude::IrAmp100);
        for (auto command : {CommandStartMEMS, CommandStartFPG, CommandStartResist})
            sensor->ExecCommand(command);
        EXPECT_NEAR(motion.First(5)[4].Accelerometer.Z, 1, 0.05);
        double lowest = 2, highest = 0;
        for (auto& record : pulse.First(20)) {
            lowest = std::min(lowest, record.IrAmplitude);
            highest = std::max(highest, record.IrAmplitude);
            EXPECT_EQ(record.RedAmplitude, 0); // the red LED is off
        }
        EXPECT_GT(highest - lowest, 0.05);
        EXPECT_LT(contact.First(50)[49].O1, 1e6);
        EXPECT_THAT(modes.First(1), ElementsAre(SensorAmpMode::Resist));
    };
    listen(Connect<IVeltraBlackSensor>("4", SensorFamily::SensorLEVeltraBlack));
    listen(Connect<IHeadbandSensor>("11", SensorFamily::SensorLEHeadband));
}

TEST_F(Kit, BodySensorMeasuresArmMovements) {
    auto sensor = Connect<IMiotraSensor>("1", SensorFamily::SensorLEMiotra);
    sensor->ExecCommand(CommandCalibrateMEMS);
    EXPECT_TRUE(sensor->MEMSCalibrateStateMiotra());
    Heard<MEMSData> motion(sensor->EventMEMSDataRecived());
    Heard<QuaternionData> orientation(sensor->EventQuaternionDataRecived());
    clock.Stop(); // so that both streams begin at the same time
    sensor->ExecCommand(CommandStartMEMS);
    sensor->ExecCommand(CommandStartAngle);
    clock.Advance(21);
    auto moved = motion.First(200);
    auto turned = orientation.First(200);
    const auto degrees = [&](size_t i) { return 2 * std::atan2(turned[i].Y, turned[i].W) * 180 / std::numbers::pi; };
    // Start at the first reported angle, because the arm may already be moving.
    double angle = degrees(0), highest = 0;
    for (size_t i = 1; i < moved.size(); ++i) {
        angle += moved[i].Gyroscope.Y / 10; // there are ten samples per second
        highest = std::max(highest, degrees(i));
        ASSERT_NEAR(angle, degrees(i), 15) << i;
    }
    EXPECT_NEAR(highest, 57, 5);
    EXPECT_NEAR(sensor->MotionCounterMiotra(), 5, 1); // the arm moves once every four seconds
    sensor->SetMotionCounterParamMiotra({5000, 2});
    sensor->ExecCommand(CommandResetMotionCounter);
    clock.Advance(10);
    motion.First(300);
    EXPECT_EQ(sensor->MotionCounterMiotra(), 0);
}

TEST_F(Kit, BodySensorMeasuresBreathingAndMuscleStrength) {
    auto sensor = Connect<IMiotraSensor>("1", SensorFamily::SensorLEMiotra);
    Heard<MiotraRespirationData> breath(sensor->EventMiotraRespirationDataRecived());
    sensor->ExecCommand(CommandStartRespiration);
    std::vector<double> waves;
    for (auto& record : breath.First(400))
        waves.insert(waves.end(), record.Samples.begin(), record.Samples.end());
    EXPECT_GT(Strength(waves, 0.25, 20), 3 * Strength(waves, 1, 20));

    auto strength = [&](const char* tension) {
        SimulatedSensors::RunCommand(tension);
        Heard<MiotraEnvelopeData> envelope(sensor->EventMiotraEnvelopeDataRecived());
        sensor->ExecCommand(CommandStartEnvelope);
        std::vector<double> values;
        for (auto& record : envelope.First(40))
            values.push_back(record.Sample);
        sensor->ExecCommand(CommandStopEnvelope);
        return Mean(values);
    };
    EXPECT_LT(strength("tension 0.1"), 40e-6);
    EXPECT_GT(strength("tension 0.9"), 120e-6);
}

TEST_F(Kit, SecondModelOfBodySensorMeasuresEitherSignalOrEnvelope) {
    auto sensor = Connect<IMiotraNextSensor>("15", SensorFamily::SensorLEMiotraNext);
    Heard<MiotraSignalData> signal(sensor->EventMiotraSignalDataRecived());
    Heard<MiotraNextChannelData> envelope(sensor->EventMiotraNextEnvelopeDataRecived());
    Heard<MiotraElectrodeState> contact(sensor->EventMiotraElectrodeStateChanged());
    Heard<SensorAmpMode> modes(sensor->EventSensorAmpModeChanged());
    sensor->ExecCommand(CommandStartSignal);
    EXPECT_EQ(signal.First(5)[4].PackNum, 4);
    EXPECT_EQ(signal.First(5)[4].Samples.size(), 10);
    EXPECT_THAT(contact.First(1), ElementsAre(MiotraElectrodeState::ElStNormal));
    sensor->ExecCommand(CommandStartEnvelope);
    EXPECT_THAT(envelope.First(3)[2].Samples, AllOf(Not(IsEmpty()), Each(DoubleNear(60e-6, 50e-6))));
    EXPECT_THAT(modes.First(2), ElementsAre(SensorAmpMode::Signal, SensorAmpMode::Envelope));
}

TEST_F(Kit, StimulationLastsForTheSetDuration) {
    using enum MiotraStimulatorState;
    auto sensor = Connect<IMiotraSensor>("1:4", SensorFamily::SensorLEMiotra);
    auto state = [&] { return sensor->StimulatorMAStateMiotra().StimulatorState; };
    EXPECT_EQ(state(), StimStateNoParams);
    EXPECT_THROW(sensor->ExecCommand(CommandStartCurrentStimulation), SDKException);
    sensor->SetStimulatorParamMiotra({20, 200, 50, 10});
    EXPECT_EQ(state(), StimStateDisabled);
    SimulatedSensors::RunCommand("tension 0");

    Heard<MiotraSignalData> signal(sensor->EventMiotraSignalDataRecived());
    clock.Stop();
    sensor->ExecCommand(CommandStartCurrentStimulation);
    EXPECT_EQ(state(), StimStateEnabled);
    sensor->ExecCommand(CommandStartSignal);
    clock.Advance(11);
    int pulses = 0;
    for (auto& packet : signal.First(1100))
        for (double sample : packet.Samples)
            pulses += sample > 10e-3;
    EXPECT_NEAR(pulses, 500, 1);
    EXPECT_EQ(state(), StimStateDisabled);

    sensor->SetMotionAssistantParamMiotra({30, 10, MiotraMotionAssistantLimb::MALimbRightArm, 10});
    sensor->ExecCommand(CommandEnableMotionAssistant);
    EXPECT_EQ(sensor->StimulatorMAStateMiotra().MAState, StimStateEnabled);
}

class ClinicalKit : public Kit {
protected:
    std::shared_ptr<IVantorSensor> amplifier = Connect<IVantorSensor>("14 0", SensorFamily::SensorLEVantor);
};

TEST_F(ClinicalKit, AmplifierMeasuresSignalsAndResistancesOfAllChannels) {
    auto channels = amplifier->SupportedChannelsVantor();
    ASSERT_EQ(channels.size(), 19);
    EXPECT_EQ(channels[0].Name, "O1");

    auto setup = amplifier->AmplifierParamVantor();
    setup.ChannelMode[1] = EEGChannelMode::EEGChModeOff;
    amplifier->SetAmplifierParamVantor(setup);
    Heard<SignalChannelsData> signal(amplifier->EventVantorSignalDataRecived());
    Heard<ResistChannelsData> contact(amplifier->EventVantorResistDataRecived());
    Heard<SignalChannelsData> bothSignal(amplifier->EventVantorSignalResistDataRecived());
    Heard<ResistChannelsData> bothContact(amplifier->EventVantorSignalResistDataRecived());
    Heard<SensorAmpMode> modes(amplifier->EventSensorAmpModeChanged());
    amplifier->ExecCommand(CommandStartResist);
    auto settled = contact.First(50)[49];
    EXPECT_LT(settled.A1, 1e6);
    EXPECT_LT(settled.Values.at(0), 1e6);
    EXPECT_TRUE(std::isinf(settled.Values.at(1))); // channel 1 is off
    amplifier->ExecCommand(CommandStartSignal);
    auto instant = signal.First(100)[99];
    EXPECT_EQ(instant.PackNum, 99);
    EXPECT_NE(instant.Samples.at(0), 0);
    EXPECT_EQ(instant.Samples.at(1), 0);
    amplifier->ExecCommand(CommandStartSignalAndResist);
    EXPECT_EQ(bothSignal.First(20)[0].Samples.size(), 19);
    EXPECT_EQ(bothContact.First(2)[0].Values.size(), 19);
    amplifier->ExecCommand(CommandPowerDown);
    EXPECT_THAT(modes.First(4), ElementsAre(SensorAmpMode::Resist, SensorAmpMode::Signal, SensorAmpMode::SignalResist,
                                            SensorAmpMode::PowerDown));
}

TEST_F(ClinicalKit, ParsingRawBytesSkipsDamagedFrames) {
    Heard<SignalChannelsData> signal(amplifier->EventVantorSignalDataRecived());
    Heard<uint8_t> raw(amplifier->EventVantorSignalRawDataRecived());
    amplifier->ExecCommand(CommandStartSignal);
    constexpr size_t frame = 158, count = 20;
    auto bytes = raw.First(count * frame + 30);
    bytes[5 * frame + 40] ^= 1;
    auto param = VantorSensor::CreateSignalProcessParamVantor(amplifier->AmplifierParamVantor());
    std::vector<SignalChannelsData> parsed;
    std::vector<ResistChannelsData> contact;
    EXPECT_EQ(VantorSensor::ParseRawSignalVantor(bytes, param, parsed, contact), count * frame);

    auto received = signal.First(count);
    received.erase(received.begin() + 5);
    ASSERT_EQ(parsed.size(), received.size());
    for (size_t i = 0; i < received.size(); ++i) {
        EXPECT_EQ(parsed[i].PackNum, received[i].PackNum);
        EXPECT_THAT(parsed[i].Samples, testing::Pointwise(DoubleNear(1e-9), received[i].Samples));
    }
    VantorSensor::RemoveSignalProcessParamVantor(param);
    EXPECT_THROW(VantorSensor::ParseRawSignalVantor(bytes, param, parsed, contact), SDKException);
}

TEST_F(ClinicalKit, AmplifierStoresAndReturnsFilesAndRecordedSignals) {
    EXPECT_EQ(amplifier->FSStatus().Status, SensorFSStatus::FSStatusNoInit);
    EXPECT_THROW(amplifier->ReadFileInfoAllVantor(), SDKException);
    amplifier->ExecCommand(CommandFileSystemEnable);
    std::vector<uint8_t> data(100);
    std::iota(data.begin(), data.end(), 0);
    amplifier->WriteFileVantor("notes.txt", data);
    EXPECT_EQ(amplifier->ReadFileVantor("notes.txt"), data);
    EXPECT_EQ(amplifier->ReadFileVantor("notes.txt", IVantorSensor::wholeFile, 40).size(), 60);
    EXPECT_TRUE(amplifier->ReadFileVantor("notes.txt", IVantorSensor::wholeFile, 100).empty());
    EXPECT_EQ(amplifier->ReadFileCRC32Vantor("notes.txt", 100, 0), VantorSensor::CalcCRC32(data));
    EXPECT_THROW(amplifier->WriteFileVantor("huge.bin", data, 0xFFFFFF00), SDKException);
    EXPECT_THROW(amplifier->ReadFileInfoVantor("nothing"), SDKException);

    Heard<uint8_t> raw(amplifier->EventVantorSignalRawDataRecived());
    amplifier->FileStreamAutosaveVantor("night.eeg");
    EXPECT_TRUE(amplifier->FSStatus().AutosaveSignal);
    amplifier->ExecCommand(CommandStartSignal);
    auto recorded = raw.First(10'000);
    amplifier->ExecCommand(CommandStopSignal);
    amplifier->ExecCommand(CommandFileSystemStreamClose);

    Heard<SensorFileData> parts(amplifier->EventVantorFileStreamReadRecived());
    amplifier->FileStreamReadVantor("night.eeg", 5000, 10);
    std::vector<uint8_t> sent;
    for (auto& part : parts.First(5)) {
        EXPECT_EQ(part.OffsetStart, 10 + sent.size());
        EXPECT_EQ(part.DataAmount, 5000);
        sent.insert(sent.end(), part.Data.begin(), part.Data.end());
    }
    EXPECT_EQ(sent, std::vector(recorded.begin() + 10, recorded.begin() + 5010));

    amplifier->DeleteAllFilesVantor("eeg");
    ASSERT_EQ(amplifier->ReadFileInfoAllVantor().size(), 1);
    EXPECT_EQ(amplifier->ReadFileInfoAllVantor()[0].FileName, "notes.txt");
    EXPECT_EQ(amplifier->FSDiskInfo().TotalSize - amplifier->FSDiskInfo().FreeSize, 100);
}

TEST_F(ClinicalKit, FlashesAppearInTheSignalAndALostStimulatorIsReported) {
    using enum SensorStimulMode;
    auto stimulator = Sensor::Create<PhotoStimSensor>(
        SDKApiFactory::Inst().ReadPhotoStimVantor(dynamic_cast<Sensor&>(*amplifier).Handle()));
    stimulator->Connect();
    EXPECT_THROW(amplifier->PhotoStimPrograms(), SDKException);
    amplifier->SetPhotoStim(stimulator);
    stimulator->SetPhotoStimPrograms({{17, 1, 0.01, 8, 2}});
    EXPECT_EQ(amplifier->PhotoStimPrograms().at(0).Frequency, 17);

    Heard<SensorStimulMode> own(stimulator->EventSensorPhotoStimModeChanged());
    Heard<SensorStimulMode> modes(amplifier->EventSensorPhotoStimModeChanged());
    Heard<SensorStimulSyncState> sync(amplifier->EventSensorPhotoStimSyncStateChanged());
    Heard<SignalChannelsData> signal(amplifier->EventVantorSignalDataRecived());
    clock.Stop();
    auto after = [&](double seconds, size_t count) {
        clock.Advance(seconds);
        modes.First(count);
        own.First(count);
    };
    amplifier->ExecCommand(CommandPhotoStimEnable);
    after(0.1, 1);
    after(1, 2);
    amplifier->ExecCommand(CommandStartPhotoStimulation);
    amplifier->ExecCommand(CommandStartSignal);
    after(1, 3);
    after(20, 4);
    std::vector<double> lit, dark;
    auto readings = signal.First(5000);
    for (size_t i = 0; i < 1750; ++i) {
        lit.push_back(readings[i].Samples[0]);
        dark.push_back(readings[i + 3000].Samples[0]);
    }
    EXPECT_GT(Strength(lit, 17, 250), 4 * Strength(dark, 17, 250));
    std::vector expected = {StimulModePendingSync, StimulModeSynchronized, StimulModeStimProgrammRuning,
                            StimulModeSynchronized};
    EXPECT_EQ(own.First(4), expected);
    stimulator->Disconnect();
    expected.push_back(StimulModeError);
    EXPECT_EQ(modes.First(5), expected);
    EXPECT_THAT(sync.First(1), ElementsAre(SensorStimulSyncState::StimulSyncTimeOut));
}

} // namespace device_sdk
