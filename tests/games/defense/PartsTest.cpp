#include "DefenseFixture.h"

#include "games/defense/cast/AreaSpellColliderEnabler.h"
#include "games/defense/cast/LookAtTarget.h"
#include "games/defense/castle/Fortification.h"
#include "games/defense/enemies/Weapon.h"
#include "games/defense/forest/VineGrow.h"

namespace games::defense {

using engine::World;

using PartsTest = DefenseTest;

TEST_F(PartsTest, WhatTurnsAtTheCastleKeepsWithinItsAngles) {
    for (auto [game, yaw] : {std::pair("Forest", 90.f), {"Castle", 30.f}}) {
        Play(std::string("<object name='setup'><MageInitialize game='") + game +
             "'/></object><object name='far' position='10 10 0'/><object name='head'><LookAtTarget target='#far' "
             "turnSpeed='20' isRotateY='true' minAngle='0 -30 0' maxAngle='0 30 0'/></object>");
        Seconds(2);
        const glm::vec3 angles = World::Get().FindObject("head")->transform.Euler();
        EXPECT_NEAR(angles.y, yaw, 0.1f) << game;
        EXPECT_NEAR(std::sin(glm::radians(angles.x)), 0, 1e-3f) << "it only turns";
    }
}

TEST_F(PartsTest, AWeaponStrikesOnceEachTimeItIsSwitchedOn) {
    Play("<object name='sword'><Weapon damage='3'/><BoxCollider isTrigger='true' enabled='false'/></object>"
         "<object name='fence'><Fortification health='5'/><BoxCollider isTrigger='true'/></object>");
    Seconds(0.5);
    EXPECT_EQ(The<Fortification>().Health(), 5);
    for (float left : {2.f, 0.f}) {
        The<Weapon>().SetEnable(true);
        Seconds(0.5);
        auto* fence = World::Get().Find<Fortification>();
        EXPECT_EQ(fence ? fence->Health() : 0, left);
    }
    EXPECT_EQ(World::Get().Find<Fortification>(), nullptr);
}

TEST_F(PartsTest, VinesGrowAndShrink) {
    files->scenes["materials/vine.xml"] = "<material look='Vines'/>";
    Play("<object name='vine'><MeshRenderer mesh='quad' material='materials/vine.xml'/><VineGrow "
         "growVinesMeshes='#vine' "
         "timeToGrow='1' refreshRate='0.0625'/></object>");
    auto& material = *The<engine::MeshRenderer>().material;
    The<VineGrow>().GrowVines();
    Seconds(0.25);
    EXPECT_NEAR(material.grow, 0.5f, 0.07f);
    Seconds(2);
    EXPECT_GE(material.grow, 0.97f);
    The<VineGrow>().ShrinkVines(0.25f);
    Seconds(0.5);
    EXPECT_LE(material.grow, 0.2f);
}

TEST_F(PartsTest, ASpellFromBelowWaitsThroughPauses) {
    Play("<object name='spell'><SphereCollider isTrigger='true'/><AreaSpellColliderEnabler delay='1'/></object>");
    auto& reach = The<engine::SphereCollider>();
    Seconds(0.5);
    Status().SetMenuPaused(true);
    Seconds(2);
    EXPECT_FALSE(reach.IsEnabled());
    Status().SetMenuPaused(false);
    Seconds(0.75);
    EXPECT_TRUE(reach.IsEnabled());
}

} // namespace games::defense
