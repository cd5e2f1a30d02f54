#include "DevicesFixture.h"

#include "devices/simulation/FakeScanner.h"
#include "devices/simulation/FakeSensorBase.h"
#include "devices/simulation/FakeSynaptaSDKController.h"

#include "engine/core/Files.h"
#include "engine/core/Json.h"

namespace devices {

using device_sdk::EEGChannelId;
using device_sdk::SensorFamily;
using records::DeviceInfo;
using records::EDeviceType;
using records::EGameDeviceType;
using simulation::FakeSynaptaSDKInstance;

static SensorPtr MakeFake(SensorFamily family, simulation::EFakeVeltraType type = {}) {
    simulation::FakeSensorConnectContext context;
    context.vlType = type;
    auto info = simulation::FakeScanner::GetSensorInfoWithFamilyConds(family, type, {}, {});
    return FakeSynaptaSDKInstance::CreateSensor(info, context);
}

class Rules : public testing::Test {
protected:
    ~Rules() override { FakeSynaptaSDKInstance::DeinitAll(); }
};

TEST_F(Rules, FirmwareVersionAndSerialNumberDecideWhichSensorsAreAccepted) {
    auto normal = MakeFake(SensorFamily::SensorLEVeltra); // firmware 65.137.1, serial number 130021
    // Firmware 138.0.0, serial number 450015.
    auto sorel = MakeFake(SensorFamily::SensorLEVeltra, simulation::EFakeVeltraType::Sorel);
    auto second = MakeFake(SensorFamily::SensorLEVeltra2); // firmware 1.8.0
    auto body = MakeFake(SensorFamily::SensorLEMiotra); // firmware 50.11.50
    const DeviceAcceptanceRules open{.DeviceWhiteListSettings = {.enabled = true,
                                                                 .minFwVersion = "1.0",
                                                                 .minMtFwVersion = "1.0",
                                                                 .minVlFwVersion = "1.0",
                                                                 .excludeFwVersions = {},
                                                                 .sorelFwVersions = {"138.0.0"}},
                                     .SorelWhiteList = {},
                                     .SearchBlockList = {}};
    struct Case {
        const char* what;
        SensorPtr sensor;
        std::function<void(DeviceAcceptanceRules&)> change;
        bool accepted;
    };
    const Case cases[] = {
        {"no rules", normal, [](auto&) {}, true},
        {"excluded", normal, [](auto& r) { r.DeviceWhiteListSettings.excludeFwVersions = {"", "65.137.1"}; }, false},
        {"an excluded version with two parts matches no sensor", normal,
         [](auto& r) { r.DeviceWhiteListSettings.excludeFwVersions = {"65.137"}; }, true},
        {"excluded, but the rules are off", normal,
         [](auto& r) {
             r.DeviceWhiteListSettings.excludeFwVersions = {"65.137.1"};
             r.DeviceWhiteListSettings.enabled = false;
         },
         true},
        {"blocked", normal, [](auto& r) { r.SearchBlockList = {true, {"130021"}}; }, false},
        {"blocked, but the list is off", normal, [](auto& r) { r.SearchBlockList = {false, {"130021"}}; }, true},
        {"Sorel, not listed", sorel, [](auto& r) { r.SorelWhiteList = {true, {"1"}}; }, false},
        {"Sorel, listed and blocked", sorel,
         [](auto& r) {
             r.SorelWhiteList = {true, {"450015"}};
             r.SearchBlockList = {true, {"450015"}};
         },
         true},
        {"Sorel, listed but too old", sorel, [](auto& r) { r.DeviceWhiteListSettings.minVlFwVersion = "138.0.1"; },
         false},
        {"equal to the minimum", second, [](auto& r) { r.DeviceWhiteListSettings.minVlFwVersion = "1.8.0"; }, true},
        {"below the minimum in the fourth part", second,
         [](auto& r) { r.DeviceWhiteListSettings.minVlFwVersion = "1.8.0.1"; }, false},
        {"the minimum for headbands doesn't apply to body sensors", body,
         [](auto& r) { r.DeviceWhiteListSettings.minVlFwVersion = "99.0"; }, true},
        {"the common minimum applies to body sensors", body,
         [](auto& r) { r.DeviceWhiteListSettings.minFwVersion = "99.0"; }, false},
    };
    for (auto& each : cases) {
        auto rules = open;
        each.change(rules);
        EXPECT_EQ(rules.CheckSensorFwAndSn(each.sensor), each.accepted) << each.what;
    }
    auto broken = open;
    broken.DeviceWhiteListSettings.minFwVersion = "";
    EXPECT_ANY_THROW(broken.CheckSensorFwAndSn(normal));
}

TEST_F(Rules, DefaultRulesAcceptEverySimulatedSensor) {
    DeviceAcceptanceRules rules;
    auto text = engine::ReadText(SOURCE_FOLDER "/content/BuildInContent/deviceWhiteListSettings.json");
    rules.DeviceWhiteListSettings = engine::ParseJson<records::DeviceWhiteListSettings>(text);
    EXPECT_TRUE(rules.DeviceWhiteListSettings.enabled);
    for (auto family : SensorUtils::GetSensorFilter({EGameDeviceType::Veltra, EGameDeviceType::Miotra}))
        EXPECT_TRUE(rules.CheckSensorFwAndSn(MakeFake(family))) << engine::EnumName(family);
    EXPECT_TRUE(rules.IsDeviceVLSorel(MakeFake(SensorFamily::SensorLEVeltra, simulation::EFakeVeltraType::Sorel)));
}

TEST_F(Rules, ChannelIndicesAreReadOrGuessed) {
    struct Case {
        std::vector<std::pair<EEGChannelId, uint8_t>> channels;
        std::array<int, 4> places; ///< expected channel indices of O1, O2, T3 and T4
    };
    using enum EEGChannelId;
    const Case cases[] = {
        {{{EEGChIdT3, 5}, {EEGChIdT4, 6}, {EEGChIdO1, 4}, {EEGChIdO2, 7}}, {4, 7, 5, 6}},
        {{{EEGChIdO1, 2}, {EEGChIdO2, 0}, {EEGChIdT3, 1}}, {0, 1, 1, 0}},
        {{{EEGChIdO1, 4}, {EEGChIdC3, 0}, {EEGChIdC4, 1}, {EEGChIdP3, 2}, {EEGChIdP4, 3}}, {0, 1, 2, 3}},
        {{}, {0, 0, 0, 0}},
    };
    for (auto& each : cases) {
        std::vector<device_sdk::EEGChannelInfo> infos;
        for (auto& [id, place] : each.channels)
            infos.push_back({id, device_sdk::EEGChannelType::EEGChTypeRef, "", place});
        auto info = SensorUtils::ParseVl2EEGChannelInfo(infos);
        EXPECT_EQ((std::array{info.O1, info.O2, info.T3, info.T4}), each.places);
    }
}

TEST_F(Rules, DevicesAreShownWithTheNameOfTheirModel) {
    using enum records::LocalizationLanguage;
    struct Case {
        DeviceInfo info;
        records::LocalizationLanguage language;
        const char* name;
    };
    const Case cases[] = {
        {{.Name = "x", .Type = EDeviceType::LEVeltraBlack}, RU, "Veltra Black"},
        {{.Name = "my kesta 7", .Type = EDeviceType::LEVeltra}, EN, "KESTA"},
        {{.Name = "x", .Type = EDeviceType::LEVeltraPro}, EN, "VL8"},
        {{.Name = "x", .Type = EDeviceType::LEVeltraSorel, .SensModel = 3}, EN, "Sorel8"},
        {{.Name = "x", .Type = EDeviceType::LEVeltraSorel, .SensModel = 5}, EN, "Sorel"},
        {{.Name = "x", .Type = EDeviceType::LEHeadband}, OTHER, "x"},
    };
    for (auto& each : cases)
        EXPECT_EQ(SensorUtils::GetDeviceNameForUI(each.info, each.language), each.name);
}

TEST_F(Rules, ResistanceIsConvertedToAnElectrodeState) {
    VeltraElectrodesProvider grader;
    constexpr double none = std::numeric_limits<double>::infinity();
    using enum EResistanceState;
    for (auto [ohm, state] : {std::pair(2000000.0, Normal),
                              {2000001, Warning},
                              {3000000, Warning},
                              {none, Lost},
                              {-none, Lost},
                              {NAN, Normal},
                              {-5, Normal}})
        EXPECT_EQ(grader.CalcElectrodeState(ohm), state) << ohm;
}

TEST_F(Rules, DeviceListStoresWhichDeviceWasSelected) {
    Host host;
    DeviceListManager::SetHost(&host);
    DeviceInfo head{.Name = "head", .Type = EDeviceType::LEVeltra, .Address = "A"};
    DeviceInfo body{
        .Name = "body", .Type = EDeviceType::LEMiotra, .SensModel = 3, .Address = "B", .SerialNumber = "110125"};
    DeviceInfo other{.Name = "other", .Type = EDeviceType::LEVeltra2, .Address = "C"};
    for (auto& info : {head, other, body})
        DeviceListManager::SaveDevice(info);
    EXPECT_EQ(DeviceListManager::GetLastSelectedDevice(false), body);
    head.Name = "renamed";
    DeviceListManager::SaveDevice(head);
    ASSERT_EQ(host.remembered.deviceDescs.size(), 3u);
    EXPECT_EQ(DeviceListManager::GetLastSelectedDevice(false).Name, "head") << "a stored device keeps its first name";

    DeviceListManager::SaveDevice(body);
    host.remembered.deviceDescs[2].dateSelect = 30;
    DeviceListManager::SaveDevice(body);
    EXPECT_EQ(host.remembered.deviceDescs[2].dateSelect, 30) << "connecting the selected device again saves nothing";
    host.lines = {EGameDeviceType::Veltra};
    host.remembered.deviceDescs[0].dateSelect = 20;
    host.remembered.deviceDescs[1].dateSelect = 10;
    EXPECT_EQ(DeviceListManager::GetLastSelectedDevice(false), DeviceInfo());
    EXPECT_EQ(DeviceListManager::GetLastSelectedDevice(true).Address, "C") << "this device was selected longest ago";

    DeviceListManager::RemoveDevice("B");
    EXPECT_FALSE(DeviceListManager::CheckAnyDeviceSelected());
    EXPECT_TRUE(DeviceListManager::CheckAnyDeviceSaved());
    DeviceListManager::Clear();
    EXPECT_FALSE(DeviceListManager::HaveSomeDevices());
    DeviceListManager::SetHost(nullptr);
}

} // namespace devices
