#pragma once

#include <boost/describe.hpp>

namespace devices::simulation {

enum class EFakeVeltraType { Normal = 0, Sorel = 1 };
BOOST_DESCRIBE_ENUM(EFakeVeltraType, Normal, Sorel)

/// The model of a simulated second-generation Sorel headband. Determines only its name: both models have four channels.
enum class EFakeVeltra2SorelType { Sorel4 = 0, Sorel8 = 1 };
BOOST_DESCRIBE_ENUM(EFakeVeltra2SorelType, Sorel4, Sorel8)

enum class EakeVeltraBlackType { Normal = 0, VLB2 = 1 };
BOOST_DESCRIBE_ENUM(EakeVeltraBlackType, Normal, VLB2)

/// Determines a simulated sensor's model, and whether pairing with it fails.
struct FakeSensorConnectContext {
    FakeSensorConnectContext() = default;
    FakeSensorConnectContext(EFakeVeltraType vlType, EFakeVeltra2SorelType vl2SorelType, EakeVeltraBlackType vlbType)
        : vlType(vlType), vl2SorelType(vl2SorelType), vlbType(vlbType), isCanPair(false) {}

    EFakeVeltraType vlType = EFakeVeltraType::Normal;
    EFakeVeltra2SorelType vl2SorelType = EFakeVeltra2SorelType::Sorel4;
    EakeVeltraBlackType vlbType = EakeVeltraBlackType::Normal;
    bool isCanPair = true;
    /// If `isCanPair` is false, the next `neededConnectFailCount` + 1 attempts to pair fail.
    int neededConnectFailCount = 0;
};

} // namespace devices::simulation
