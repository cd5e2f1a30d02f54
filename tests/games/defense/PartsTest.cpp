#include "DefenseFixture.h"

#include "engine/render/Light.h"
#include "games/defense/cast/AreaSpellColliderEnabler.h"
#include "games/defense/cast/LookAtTarget.h"
#include "games/defense/castle/Fortification.h"
#include "games/defense/enemies/Weapon.h"
#include "games/defense/forest/HitEffects.h"
#include "games/defense/forest/VineGrow.h"
#include "games/defense/spawn/ReverseStopwatch.h"

namespace games::defense {

using engine::World;

using PartsTest = DefenseTest;

TEST_F(PartsTest, LookAtTargetLimitsItsAnglesOnlyInTheCastleGame) {
    for (auto [game, yaw] : {std::pair("Forest", 90.f), {"Castle", 30.f}}) {
        Play(std::string("<object name='setup'><MageInitialize game='") + game +
             "'/></object><object name='far' position='10 10 0'/><object name='head'><LookAtTarget target='#far' "
             "turnSpeed='20' isRotateY='true' minAngle='0 -30 0' maxAngle='0 30 0'/></object>");
        Seconds(2);
        const glm::vec3 angles = World::Get().FindObject("head")->transform.Euler();
        EXPECT_NEAR(angles.y, yaw, 0.1f) << game;
        EXPECT_NEAR(std::sin(glm::radians(angles.x)), 0, 1e-3f) << "only the y axis may rotate";
    }
}

TEST_F(PartsTest, WeaponHitsOncePerActivation) {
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

TEST_F(PartsTest, SplashesFitTheCreatureThatWasHit) {
    Play("<object name='burst'><BubbleAfterHitEffect splashes='#burst'/><ParticleSystem shape='Sphere' shapeRadius='1' "
         "rate='0' burst='200' loop='false' startSpeed='0' startSize='0'/></object>");
    for (float size : {3.f, 0.5f}) {
        The<BubbleAfterHitEffect>().ChangeSize({0, size, size / 2});
        Frames();
        EXPECT_NEAR(The<engine::ParticleSystem>().WorldBounds().extents.y, size, size * 0.2f);
        EXPECT_EQ(The<engine::ParticleSystem>().Count(), 200u);
    }
}

TEST_F(PartsTest, DelayOfTheSpellColliderStopsDuringPauses) {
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

TEST_F(PartsTest, MarkerFollowsTheTargetFrameAndFigureFollowsTheValue) {
    Play("<object name='left' position='0 0 10'/><object name='right' position='0 0 -10'/><object name='goal' "
         "position='30 0 0'/><object name='field'/>"
         "<object name='marker' position='0 1 0'><FrameAim boundsViewGO='#field' targetPosition='#goal' "
         "leftBorder='#left' rightBorder='#right'/></object>"
         "<object name='walker'><Player leftBorder='#left' rightBorder='#right'/></object>");
    session.device.frame = {0, 50};
    session.device.value = 0.75f;
    Frames();
    const auto& marker = World::Get().FindObject("marker")->transform;
    EXPECT_EQ(marker.Position(), glm::vec3(30, 1, 5)) << "value 0 of the target frame is at the left border";
    EXPECT_EQ(marker.LocalScale().z, 0.5f);
    EXPECT_EQ(World::Get().FindObject("walker")->transform.Position().z, 5)
        << "value 0 of the figure is at the right border";
}

TEST_F(PartsTest, DayLightChangerMovesTheSunAroundOncePerDay) {
    for (auto [hour, angle, strength] : {std::tuple("0", 270.f, 0.f), {"12", 90.f, 1.f}, {"18", 0.f, 0.5f}}) {
        Play(std::string("<object name='sun'><Light intensity='2'/><TimeController timeMultiplier='0' startHour='") +
             hour + "'/><DayLightChanger Sun='#sun' SunCurve='0 0 2, 0.5 1, 1 0'/></object>");
        Frames();
        const float pitch = glm::radians(angle);
        const glm::vec3 shines = World::Get().FindObject("sun")->transform.Forward();
        EXPECT_NEAR(shines.y, -std::sin(pitch), 1e-3f) << hour;
        EXPECT_NEAR(shines.z, -std::cos(pitch), 1e-3f) << hour;
        EXPECT_NEAR(The<engine::Light>().intensity, 2 * strength, 0.3f) << hour;
    }
}

TEST_F(PartsTest, RandomChildIsNeverTheLastOfSeveral) {
    Template("hats", "<object name='hats'><ActivateRandomChild/><object name='a' active='false'/><object name='b' "
                     "active='false'/><object name='c' active='false'/></object>");
    Play("<object name='ground'/>");
    std::map<std::string, int> chosen;
    for (int i = 0; i < 60; ++i) {
        auto& hats = World::Get().Instantiate(World::Get().Template("hats"));
        for (size_t child = 0; child < hats.ChildCount(); ++child)
            chosen[hats.Child(child).Name()] += hats.Child(child).IsActive();
    }
    EXPECT_GT(chosen["a"], 0);
    EXPECT_GT(chosen["b"], 0);
    EXPECT_EQ(chosen["c"], 0);
}

TEST_F(PartsTest, ReverseStopwatchCountsDownOnce) {
    Play("<object name='watch'><ReverseStopwatch/></object>");
    auto& watch = The<ReverseStopwatch>();
    int stops = 0;
    watch.OnStop.Add({&watch, [&] { ++stops; }});
    watch.Enable(1);
    Seconds(0.75);
    EXPECT_EQ(stops, 0);
    EXPECT_GT(watch.CurrentTime(), 0);
    Seconds(2);
    EXPECT_EQ(stops, 1);
}

} // namespace games::defense
