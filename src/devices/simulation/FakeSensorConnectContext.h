#pragma once

#include <boost/describe.hpp>

namespace devices::simulation {

enum class EFakeVeltraType { Normal = 0, Sorel = 1 };
BOOST_DESCRIBE_ENUM(EFakeVeltraType, Normal, Sorel)

/// Simulated second-generation Sorel headbands have four or eight channels.
enum class EFakeVeltra2SorelType { Sorel4 = 0, Sorel8 = 1 };
BOOST_DESCRIBE_ENUM(EFakeVeltra2SorelType, Sorel4, Sorel8)

enum class EakeVeltraBlackType { Normal = 0, VLB2 = 1 };
BOOST_DESCRIBE_ENUM(EakeVeltraBlackType, Normal, VLB2)

/// How the simulated device at one address behaves when it is connected.
struct FakeSensorConnectContext {
    FakeSensorConnectContext() = default;
    FakeSensorConnectContext(EFakeVeltraType vlType, EFakeVeltra2SorelType vl2SorelType, EakeVeltraBlackType vlbType)
        : vlType(vlType), vl2SorelType(vl2SorelType), vlbType(vlbType), isCanPair(false) {}

    EFakeVeltraType vlType = EFakeVeltraType::Normal;
    EFakeVeltra2SorelType vl2SorelType = EFakeVeltra2SorelType::Sorel4;
    EakeVeltraBlackType vlbType = EakeVeltraBlackType::Normal;
    bool isCanPair = true;
    int neededConnectFailCount = 0; ///< pairing succeeds after this many failures plus one
};

} // namespace devices::simulation
