#pragma once

#include <boost/describe.hpp>

namespace devices::simulation {

enum class EFakeVeltraType { Normal = 0, Sorel = 1 };
BOOST_DESCRIBE_ENUM(EFakeVeltraType, Normal, Sorel)

/// The number of channels of a simulated second-generation Sorel headband.
enum class EFakeVeltra2SorelType { Sorel4 = 0, Sorel8 = 1 };
BOOST_DESCRIBE_ENUM(EFakeVeltra2SorelType, Sorel4, Sorel8)

enum class EakeVeltraBlackType { Normal = 0, VLB2 = 1 };
BOOST_DESCRIBE_ENUM(EakeVeltraBlackType, Normal, VLB2)

/// Determines the model of a simulated sensor, and whether attempts to pair with the sensor fail.
struct FakeSensorConnectContext {
    FakeSensorConnectContext() = default;
    FakeSensorConnectContext(EFakeVeltraType vlType, EFakeVeltra2SorelType vl2SorelType, EakeVeltraBlackType vlbType)
        : vlType(vlType), vl2SorelType(vl2SorelType), vlbType(vlbType), isCanPair(false) {}

    EFakeVeltraType vlType = EFakeVeltraType::Normal;
    EFakeVeltra2SorelType vl2SorelType = EFakeVeltra2SorelType::Sorel4;
    EakeVeltraBlackType vlbType = EakeVeltraBlackType::Normal;
    bool isCanPair = true;
    /// Number of attempts to pair that will still fail, minus 1. Only used if `isCanPair` is false.
    int neededConnectFailCount = 0;
};

} // namespace devices::simulation
