#include "DefenseFixture.h"

#include "engine/render/ParticleSystem.h"
#include "games/defense/aim/Aim.h"
#include "games/defense/cast/Projectile.h"
#include "games/defense/castle/EventSources.h"
#include "games/defense/castle/Fortification.h"
#include "games/defense/enemies/EnemyAttack.h"
#include "games/defense/spawn/SpawnerList.h"

namespace games::defense {

using engine::Object;
using engine::World;

/// Tests the mage's fight in a small scene. Unless a test adds a spawner, groups of enemies only appear when it calls
/// Send().
class BattleTest : public DefenseTest {
protected:
    struct Source : engine::Component, IInstantiateEntity {
        BOOST_DESCRIBE_CLASS(Source, (Component), (), (), ())
    };

    void Start(const std::string& more = "") {
        engine::RegisterComponents<Source>();
        MakeGroup();
        Play("<object name='setup'><MageInitialize game='" + game +
             "'/></object>"
             "<object name='bars'><ProgressBar/><DeviceDisplay slider='#bars'/><FrameDisplay/><Shown/></object>"
             "<object name='source'><Source/></object>"
             "<object name='controller'><PlayerController speedProgresCast='40' iAreaDetector='#observer' "
             "deviceDisplayObject='#bars' progresDisplayObject='#bars'/></object>"
             "<object name='observer' position='0 0 -50'><TargetObserver spawner='#source' "
             "playerController='#controller'/><BoxCollider isTrigger='true' size='4 4 4'/></object>" +
             more);
        The<PlayerController>().OnProgressCastFinihed.Add({&The<PlayerController>(), [this] { ++casts; }});
    }
    struct Shown : engine::Component, ICastProgresDisplaing {
        float progress = 0;
        float Progress() const override { return progress; }
        void UpdateData(float value) override { progress = value; }
        BOOST_DESCRIBE_CLASS(Shown, (Component), (), (), ())
    };
    void SetUp() override {
        DefenseTest::SetUp();
        engine::RegisterComponents<Shown>();
    }

    Object& Send(int enemies = 1, glm::vec3 place = {0, 0, 0}) {
        auto& group = World::Get().Instantiate(World::Get().Template("group"));
        group.transform.SetPosition(place);
        group.Get<EnemyGroup>()->SetEnemies(enemies);
        group.Get<Move>()->SetSpeed(2);
        The<Source>().OnPrefabInstantiate(&group);
        return group;
    }
    void Shoot(Object& at, ProjectileSource source = ProjectileSource::Mage) {
        Template("spell", "<object name='spell'><Projectile/><SphereCollider isTrigger='true'/></object>");
        auto& spell = World::Get().Instantiate(World::Get().Template(effect.empty() ? "spell" : effect));
        spell.transform.SetPosition(at.transform.Position());
        spell.Get<Projectile>()->Initialize(source, source == ProjectileSource::Mage ? &The<TargetObserver>() : nullptr,
                                            &at);
        Frames();
    }
    Object* Current() { return The<TargetObserver>().CurrentTarget(); }

    std::string game = "Forest";
    std::string effect;
    int casts = 0;
};

TEST_F(BattleTest, SpellChargesInTheTargetFrameAndWaitsForItsTarget) {
    Start();
    auto& player = The<PlayerController>();
    for (auto [value, grows] : {std::pair(0.6f, true), {0.601f, false}, {0.4f, true}, {0.399f, false}}) {
        session.device.value = value;
        const float before = player.CastProgress();
        Frames();
        EXPECT_EQ(player.CastProgress() > before, grows) << value;
    }
    session.device.value = 0.5f;
    auto& group = Send();
    Seconds(4);
    EXPECT_NEAR(The<Shown>().progress, 1.65f, 0.1f) << "the charge must exceed 1 while the spell waits";
    EXPECT_EQ(casts, 0) << "the group is too far away";
    group.Get<EnemyGroup>()->SetIsKillable();
    Frames();
    EXPECT_EQ(casts, 1);
    EXPECT_EQ(player.CastProgress(), 0);
    Seconds(4);
    EXPECT_EQ(casts, 1) << "the mage must cast only once per target";
    EXPECT_FALSE(player.IsPreparingSpell());
    Send();
    group.Get<Target>()->Kill();
    Frames(2);
    EXPECT_TRUE(player.IsPreparingSpell()) << "the mage must prepare a spell for the next target";
}

TEST_F(BattleTest, HitDefeatsTheTargetAndTheNextOneIsChosenLater) {
    Start("<object name='light'><ActivatorOutline targetObserver='#observer'/></object>");
    auto& first = Send(3);
    auto outline = [&] { return first.GetInSubtree<engine::MeshRenderer>()->material->outlineWeight; };
    EXPECT_GT(outline(), 0);
    auto& second = Send(1, {20, 0, 0});
    EXPECT_EQ(Current(), &first);
    Shoot(second);
    EXPECT_EQ(Player().Points(), 0) << "only the current target can be hit";
    int counted = 0;
    Game().Managers().Achieves().OnPointsAdded.Add({&The<TargetObserver>(), [&](int points) { counted += points; }});
    Shoot(first);
    EXPECT_EQ(counted, 10);
    EXPECT_TRUE(first.Get<Target>()->IsDead());
    EXPECT_EQ(outline(), 0) << "the outline must disappear when the group is defeated";
    EXPECT_EQ(first.Get<Move>()->Speed(), 4.5f)
        << "three creatures: 2 * 1.5 * 1.5; a third increase would exceed maxSpeed";
    EXPECT_EQ(Player().Points(), 10);
    Seconds(1.125);
    EXPECT_EQ(Current(), &first);
    Seconds(0.375);
    EXPECT_EQ(Current(), &second);
}

TEST_F(BattleTest, SkipsDeadAndRemovedGroupsWhenChoosingATarget) {
    Start();
    auto& first = Send();
    auto& second = Send();
    auto& third = Send();
    second.Get<Target>()->Kill();
    first.Get<Target>()->Death();
    Frames(2);
    EXPECT_EQ(Current(), &third);
}

TEST_F(BattleTest, GroupsHitThePlayerOnArrivalUnlessDefeatedBefore) {
    Start("<object name='light'><ActivatorOutline targetObserver='#observer'/></object>");
    int hits = 0, friends = 0;
    auto& observer = The<TargetObserver>();
    observer.OnEnemyHitTarget.Add({&observer, [&] { ++hits; }});
    observer.OnEnemyDefeated.Add({&observer, [&] { ++friends; }});
    auto& first = Send();
    auto& second = Send();
    first.transform.SetPosition({0, 0, -50});
    Frames();
    EXPECT_EQ(std::pair(hits, friends), std::pair(1, 0));
    EXPECT_EQ(Current(), &second);
    EXPECT_EQ(first.GetInSubtree<engine::MeshRenderer>()->material->outlineWeight, 0);
    second.Get<Target>()->Kill();
    second.transform.SetPosition({0, 0, -50});
    Frames();
    EXPECT_EQ(std::pair(hits, friends), std::pair(1, 1));
}

TEST_F(BattleTest, HitEffectStopsTheGroupForAWhile) {
    Start();
    effect = "slow spell";
    Template(effect, "<object name='spell'><Projectile hitEffect='#spell'/><EnemyStunHitEffect effectTime='1'/>"
                     "<SphereCollider isTrigger='true'/></object>");
    auto& first = Send();
    auto& second = Send(1, {30, 0, 0});
    Shoot(first);
    EXPECT_EQ(first.Get<Move>()->Speed(), 0);
    EXPECT_FALSE(first.Get<Target>()->IsDead());
    The<TargetObserver>().RemoveLastTarget(&first);
    The<TargetObserver>().SetNewTarget();
    EXPECT_EQ(Current(), &second);
    Seconds(1.25);
    EXPECT_EQ(first.Get<Move>()->Speed(), 2) << "the group must walk on, because it is no longer the target";
    EXPECT_EQ(Player().Points(), 0);
}

TEST_F(BattleTest, HitsByArchersCostPoints) {
    game = "Castle";
    Start();
    auto& first = Send();
    Player().SetPoints(3);
    Shoot(first, ProjectileSource::Archers);
    EXPECT_TRUE(first.Get<Target>()->IsDead());
    EXPECT_EQ(first.Get<Move>()->Speed(), 0);
    EXPECT_FALSE(first.Get<engine::Collider>()->IsEnabled());
    EXPECT_EQ(Player().Points(), 0);
}

TEST_F(BattleTest, ArchersIgnoreDefeatedGroups) {
    game = "Castle";
    Template("arrow", "<object name='arrow'><Projectile/><SphereCollider isTrigger='true'/></object>");
    Start("<object name='gate'><Gate/></object><object name='wall' position='0 0 30'><TargetQueue/>"
          "<BoxCollider isTrigger='true' size='4 4 4'/>"
          "<Archers destoryEvent='#gate' targetQueue='#wall' attackPoints='#wall' attackPrefab='arrow'/></object>");
    auto& fallen = Send(1, {0, 0, 30});
    Frames(2);
    auto& attacker = Send(1, {0, 0, 30});
    Frames(2);
    fallen.Get<Target>()->Kill();
    The<Gate>().setDamage(1);
    Frames(2);
    EXPECT_TRUE(attacker.Get<Target>()->IsDead());
}

TEST_F(BattleTest, GroupsAttackOnlyWhileTheSensorHasContact) {
    Start("<object name='sword'><Weapon/><BoxCollider isTrigger='true' enabled='false'/></object>"
          "<object name='wall'><Fortification health='5'/><BoxCollider isTrigger='true'/></object>");
    session.Change([](auto& device) { device.electrodes = records::EDeviceElectrodeState::ELECTRODE_LOST; });
    auto& group = Send();
    group.GetInSubtree<AnimationController>()->weapon = &The<Weapon>();
    group.Get<EnemyAttack>()->AttackReady();
    Frames(2);
    EXPECT_EQ(group.Get<Move>()->Speed(), 2);
    session.Change([](auto& device) { device.electrodes = records::EDeviceElectrodeState::ELECTRODE_NORMAL; });
    Frames(2);
    EXPECT_EQ(group.Get<Move>()->Speed(), 0) << "the group must stop and attack";
    EXPECT_EQ(The<Fortification>().Health(), 4);
    group.GetInSubtree<AnimationController>()->EndAttack();
    EXPECT_EQ(group.Get<Move>()->Speed(), 2);
}

TEST_F(BattleTest, OnlyAttackingGroupsAreAnnounced) {
    Start("<object name='lookout' position='0 0 -9'><LineDetectorTarget scanDelay='0.25'/></object><object "
          "name='signal'><TargetDetectedEffect detector='#lookout'/><ParticleSystem playOnEnabled='false'/></object>");
    auto& group = Send();
    auto& signal = The<engine::ParticleSystem>();
    const auto isAnnounced = [&] {
        signal.Stop();
        for (int i = 0; i < 8; ++i) {
            group.transform.SetPosition({0, 0, 0}); // in front of the lookout
            Frames();
        }
        return signal.IsPlaying();
    };
    EXPECT_TRUE(isAnnounced());
    Status().SetMenuPaused(true);
    EXPECT_FALSE(isAnnounced()) << "groups stand still during a pause";
    Status().SetMenuPaused(false);
    EXPECT_TRUE(isAnnounced());
    group.Get<Target>()->Kill();
    EXPECT_FALSE(isAnnounced()) << "in the forest, defeated groups walk home past the lookout";
}

TEST_F(BattleTest, GroupsAtTheEndOfThePathCostPoints) {
    Start("<object name='end' position='0 0 50'><BoxCollider isTrigger='true'/><Destroyer/></object>");
    Player().SetPoints(8);
    session.Change([](auto& device) { device.artifact = true; });
    Send(1, {0, 0, 50});
    Frames(2);
    EXPECT_EQ(Player().Points(), 8) << "no points may be lost during an artifact";
    session.Change([](auto& device) { device.artifact = false; });
    int counted = 0;
    Game().Managers().Achieves().OnNegativePointsAdded.Add(
        {&The<TargetObserver>(), [&](int times) { counted += times; }});
    for (float left : {3.f, 0.f}) {
        Send(1, {0, 0, 50});
        Frames(2);
        EXPECT_EQ(Player().Points(), left);
    }
    EXPECT_EQ(counted, 2);
    EXPECT_EQ(World::Get().Find<Target>(), nullptr);
}

TEST_F(BattleTest, TargetFrameWedgeAndValueBeamUseTheSameScale) {
    Start(
        R"(<object name='goal' position='30 0 0'/><object name='left' position='30 0 10'/><object name='right' position='30 0 -10'/>
             <object name='aim' rotation='0 90 0'><Aim columnAreaPivot='#beam' columnArea='#beam' frameAreaPivot='#wedge' frameArea='#wedge'
               PlayerTransform='#aim' targetPosition='#goal' leftBorder='#left' rightBorder='#right'/>
               <object name='wedge'><AimArea distance='40'/></object><object name='beam' rotation='0 -90 0'><AimArea distance='40' angle='2'/></object></object>)");
    const auto yaw = [](const char* pivot) { return World::Get().FindObject(pivot)->transform.Euler().y; };
    const float border = glm::degrees(std::atan(10.f / 30));
    session.device.frame = {20, 80};
    for (auto [value, expected] : {std::pair(0.f, 90 - border), {0.5f, 90.f}, {1.f, 90 + border}}) {
        session.device.value = value;
        Frames();
        EXPECT_NEAR(yaw("aim/beam"), expected, 0.01f) << value;
        EXPECT_NEAR(yaw("aim/wedge"), 90, 0.01f);
    }
    EXPECT_NEAR(World::Get().FindObject("aim/wedge")->Get<AimArea>()->angle, 0.6f * border, 0.01f);

    auto& group = Send(1, {30, 0, -10});
    group.Get<Move>()->StopMove();
    Frames(2);
    EXPECT_TRUE(The<Aim>().ObjectsToShoot().empty());
    EXPECT_EQ(The<Aim>().ObjectsToFail().size(), 1u) << "the group is in the beam, but outside the target frame";
    session.device.frame = {20, 100};
    Frames(2);
    EXPECT_EQ(The<Aim>().ObjectsToShoot().size(), 1u);
    auto& wall = Add("wall");
    wall.layer = 3;
    wall.Add<engine::BoxCollider>().size = {2, 8, 2};
    The<Aim>().occlusionLayers = engine::LayerMask::Of(wall.layer);
    for (auto [place, isHidden] : {std::pair(glm::vec3(34.5f, 0, -11.5f), false), {{15, 0, -5}, true}}) {
        wall.transform.SetPosition(place);
        Frames(2);
        EXPECT_EQ(The<Aim>().IsInSightColumn(group), !isHidden) << place.x;
    }
    group.Destroy();
    EXPECT_TRUE(The<Aim>().ObjectsToShoot().empty());
}

TEST_F(BattleTest, GroupsAppearAtIntervalsInsideTheFutureTargetFrame) {
    MakeGroup();
    Play(
        R"(<object name='goal' position='30 0 0'/><object name='left' position='60 0 10'/><object name='right' position='60 0 -10'/>
            <object name='mage'/><object name='levels'><LevelState enemiesNumber='2'/><ChangeLevelStateSystem states='#levels' player='#mage'/></object>
            <object name='enemies'/><object name='spawner' position='60 0 0'><Timer isLooped='true' startOnAwake='true'/>
              <SpawnerList spawnContainer='#enemies' enemyGroupPrefab='group' levelStateSystem='#levels'/>
              <StartPositionWithFrame targetPosition='#goal' leftBorder='#left' rightBorder='#right'/></object>)");
    session.device.frame = {60, 100};
    Seconds(59.9);
    EXPECT_NEAR(session.device.frameAskedFor - Status().CurrentGameTime(), 15, 4)
        << "the group must start where the frame will be when it arrives";
    const auto groups = World::Get().FindAll<EnemyGroup>();
    ASSERT_EQ(groups.size(), 15u);
    EXPECT_EQ(groups[9]->GetObject().Name(), "Enemy 9");
    for (auto* group : groups) {
        EXPECT_LE(group->Enemies().size(), 2u);
        const float z = group->GetTransform().Position().z;
        EXPECT_TRUE(z <= -4 && z >= -8) << z << " is outside the middle half of the target frame";
    }
    session.Change([](auto& device) { device.electrodes = records::EDeviceElectrodeState::ELECTRODE_LOST; });
    Seconds(20);
    EXPECT_EQ(World::Get().FindAll<EnemyGroup>().size(), 15u);
}

} // namespace games::defense
