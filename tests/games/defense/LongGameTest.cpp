#include "DefenseFixture.h"

#include "engine/render/Light.h"
#include "game_host/screen/GameScreen.h"
#include "games/defense/cast/Fire.h"
#include "games/defense/cast/TargetObserver.h"
#include "games/defense/castle/Battlements.h"
#include "games/defense/castle/CameraShake.h"
#include "games/defense/castle/Events.h"
#include "games/defense/day/TimeController.h"
#include "games/defense/enemies/AnimationController.h"
#include "games/defense/enemies/EnemySideChanger.h"
#include "games/defense/enemies/Target.h"
#include "games/defense/enemies/UniqueMaterials.h"
#include "games/defense/forest/FadeInOutEffect.h"
#include "games/defense/forest/TreeMaterialChanger.h"
#include "games/defense/hud/LevelStateUI.h"
#include "games/defense/hud/LevelUpEffect.h"
#include "games/defense/hud/SpellInHand.h"
#include "games/defense/hud/TargetMarker.h"
#include "games/defense/spawn/SpawnerList.h"

#include <cmath>

namespace games::defense {

using engine::World;

/// Tests the shipped games with a simulated player whose value moves in and out of the target frame.
class LongGameTest : public DefenseTest, public testing::WithParamInterface<std::string> {
protected:
    void SetUp() override {
        DefenseTest::SetUp();
        const std::string bundle = GetParam() == "Forest" ? "forest" : "castle";
        for (auto& folder : {std::string(), "/bundles/" + bundle + ".map", "/bundles/" + bundle + ".assets"})
            engine::MountAssets(
                folders.emplace_back(std::make_shared<engine::AssetFolder>(SOURCE_FOLDER "/content" + folder)));
    }
    void TearDown() override {
        DefenseTest::TearDown();
        for (auto& folder : folders)
            engine::UnmountAssets(folder);
    }
    /// Loads the game's own scene, and ends the introduction, so that groups of enemies can appear.
    void Enter() {
        game_host::GameInstanceUtil::CreateGameProvider(true);
        game_host::GameInstanceUtil::InitializeGameProvider();
        game_host::ApplicationManager::Instance().Init();
        game_host::ApplicationManager::Instance().Configs().LoadConfigs();
        World::Get().Load(GetParam());
        Frames(2);
        The<game_host::GameScreen>().OnIntroEnd();
    }
    /// Simulates one rendered frame. The range that the player's value must reach moves over time, and the value is
    /// inside this range for the fraction `skill` of the time.
    void Live(double time, double skill) {
        const int bottom = 35 + int(25 * std::sin(time / 40));
        session.device.frame = {bottom, bottom + 25};
        session.device.value = float(std::fmod(time, 24) < skill * 24 ? bottom + 12 : bottom - 15) / 100;
        Frames();
    }
    /// Returns the number of sick trees (in the forest) or of destroyed wall sections (in the castle).
    static int Damage() {
        const auto trees = World::Get().FindAll<TreeMaterialChanger>();
        const auto isIll = [](const TreeMaterialChanger* tree) {
            return tree->Get<engine::MeshRenderer>()->material == tree->evilMaterial;
        };
        return int(std::ranges::count_if(trees, isIll) +
                   std::ranges::count_if(World::Get().FindAll<Battlements>(), &Battlements::IsDestroy));
    }

    /// Effects that show that an enemy has reached the player or the wall.
    struct Alarm {
        float shake = 0, shadow = 0, veil = 0;
        bool isHeard = false;
        bool isStriking = false; ///< true if an enemy strikes the wall

        void Look() {
            auto& world = World::Get();
            shake = std::max(shake, std::abs(world.Find<CameraShake>()->GetTransform().LocalPosition().x));
            for (const char* sound : {"observer/sigh", "wall/crumble"})
                if (auto* object = world.FindObject(sound))
                    isHeard |= object->Get<engine::AudioSource>()->IsPlaying();
            for (auto* creature : world.FindAll<AnimationController>())
                isStriking |= creature->animator->CurrentState() == "Attack";
            if (auto* shade = world.Find<LightningEffect>())
                shadow = std::max(shadow, shade->Get<engine::Renderer>()->color.a);
            if (auto* shade = world.Find<EnemyAttackEffect>())
                veil = std::max(veil, shade->image->Alpha());
        }
    };

    std::vector<std::shared_ptr<engine::AssetSource>> folders;
};

TEST_P(LongGameTest, AlwaysHasATargetAndRemovesGroupsInTime) {
    Enter();
    const double minutes = std::getenv("GAME_MINUTES") ? std::stod(std::getenv("GAME_MINUTES")) : 12;
    std::map<std::string, double> seen;
    double targeted = 0;
    auto& crickets = *World::Get().FindObject("evening")->Get<engine::AudioSource>();
    const auto* morning = World::Get().FindObject("morning"); // plays birdsong; only in the castle game
    const auto& clock = The<IManageTime>();
    for (double time = 0; time < minutes * 60; time += frameTime) {
        Live(time, 0.5 + 0.45 * std::sin(time / 170));
        bool isWaiting = false;
        for (auto* group : World::Get().FindAll<Target>()) {
            const double since = seen.emplace(group->GetObject().Name(), time).first->second;
            ASSERT_LT(time - since, 60) << group->GetObject().Name() << " after " << time << " s";
            isWaiting |= !group->IsDead();
        }
        auto* target = The<TargetObserver>().CurrentTarget();
        if (!isWaiting || (target && !target->Get<Target>()->IsDead()))
            targeted = time;
        ASSERT_LT(time - targeted, 3) << "no target after " << time << " s";
        const double fromNoon = std::abs(clock.HourOfDay() - 13);
        if (std::abs(fromNoon - 6.5) > 0.5) { // not near dusk or dawn, when the sounds change
            const bool isNight = fromNoon > 6.5;
            ASSERT_EQ(crickets.IsPlaying(), isNight) << clock.HourOfDay();
            ASSERT_TRUE(!morning || morning->Get<engine::AudioSource>()->IsPlaying() != isNight) << clock.HourOfDay();
        }
    }
    EXPECT_GT(Player().Points(), 0);
}

TEST_P(LongGameTest, PointsStayTheSameWithoutSensorContact) {
    Enter();
    Player().SetPoints(100);
    int through = 0;
    The<IHaveDestructionEvent>().OnDestructionEvent.Add(engine::Callback<>([&through] { ++through; }));
    Alarm alarm;
    for (double time = 0; time < 60; time += frameTime) {
        Live(time, 0); // a skill of 0 lets the enemies reach the player or the wall
        alarm.Look();
    }
    EXPECT_GT(through, 0);
    EXPECT_TRUE(alarm.isHeard);
    EXPECT_GT(alarm.shake, 0);
    EXPECT_LT(Player().Points(), 100);
    EXPECT_EQ(alarm.isStriking, GetParam() == "Castle");
    if (GetParam() == "Forest") {
        EXPECT_GT(alarm.shadow, 0.5f);
        EXPECT_GT(alarm.veil, 0.2f);
    }
    for (bool isInFrame : {false, true}) {
        session.Change([](auto& device) { device.electrodes = records::EDeviceElectrodeState::ELECTRODE_LOST; });
        Seconds(8); // waits until attacks that began before the electrodes lost contact have ended
        const float points = Player().Points();
        through = 0;
        Alarm later;
        later.Look();
        EXPECT_EQ(std::pair(later.shadow, later.veil), std::pair(0.f, 0.f)) << "the effects must have ended";
        for (double time = 0; time < 60; time += frameTime)
            Live(time, isInFrame);
        EXPECT_EQ(Player().Points(), points) << (isInFrame ? "inside the target frame" : "outside the target frame");
        EXPECT_EQ(through, 0);
        EXPECT_EQ(The<CameraShake>().GetTransform().LocalPosition().x, 0) << "the camera must return to its position";
        session.Change([](auto& device) { device.electrodes = records::EDeviceElectrodeState::ELECTRODE_NORMAL; });
        Live(0, 1);
    }
}

TEST_P(LongGameTest, NewLevelPlaysItsSoundAndShowsItsWeapon) {
    Enter();
    auto& sound = *The<LevelUpEffect>().Get<engine::AudioSource>();
    EXPECT_FALSE(sound.IsPlaying()) << "the game begins at the first level";
    auto& levels = The<ChangeLevelStateSystem>();
    const auto& hud = The<LevelStateUI>();
    for (int level = 0; level < 4; ++level) {
        levels.SetCurrentStateIndex(level);
        levels.SetNewLevelState();
        EXPECT_EQ(sound.IsPlaying(), level > 0) << level;
        EXPECT_EQ(hud.currentWeapon->sprite, levels.CurrentState().currentWeaponSprite) << level;
        EXPECT_EQ(hud.currentWeapon->Alpha(), 1) << level;
        EXPECT_NE(hud.currentWeapon->sprite, hud.nextWeapon->sprite) << level;
        sound.Stop();
    }
}

TEST_P(LongGameTest, EachLevelHasItsSpellAndNoneIsLostInAPause) {
    Enter();
    auto& levels = The<ChangeLevelStateSystem>();
    const size_t emptyHand = levels.rootWeapon->ChildCount();
    // The last level's spell hits after a delay. If the player pauses the game during this delay, the spell must still
    // hit after the pause.
    for (int level = 0; level < 4; ++level) {
        levels.SetCurrentStateIndex(level);
        levels.SetNewLevelState();
        bool isCast = false;
        const engine::Callback<> onCast(&levels, [&isCast] { isCast = true; });
        The<PlayerController>().OnProgressCastFinihed.Add(onCast);
        for (double time = 0; !isCast && time < 60; time += frameTime)
            Live(0, 1);
        ASSERT_TRUE(isCast) << level;
        EXPECT_GT(The<SpellInHand>().GetTransform().LocalScale().x, 0.9f) << "the spell must grow while it charges";
        The<PlayerController>().OnProgressCastFinihed.Remove(onCast);
        EXPECT_FLOAT_EQ(The<game_host::FrameDisplay>().MinBounds(), 0.35f);
        EXPECT_FLOAT_EQ(The<game_host::DeviceDisplay>().slider->Value(), 0.47f);
        EXPECT_TRUE(The<TargetMarker>().marker->IsActive());
        const engine::Ref<engine::Object> group = The<TargetObserver>().CurrentTarget();
        for (auto& look : The<TargetObserver>().looks) {
            const auto& place = look->GetTransform();
            const glm::vec3 way = group->transform.Position() - place.Position();
            EXPECT_NEAR(place.Euler().y, engine::ToEuler(engine::LookRotation(way)).y, 4)
                << "the figures must look at the target";
        }
        const float points = Player().Points();
        const engine::Object& spell = *The<Fire>().projectile;
        bool isSeen = false, isBursting = false;
        float away = 100; // last distance between the spell and the group before the group was defeated
        const auto watch = [&](double seconds) {
            for (double time = 0; time < seconds; time += frameTime) {
                Frames();
                const auto* flying = World::Get().FindObject(spell.Name());
                isSeen |= bool(flying);
                if (flying && group && !group->Get<Target>()->IsDead())
                    away = glm::distance(flying->transform.Position(), group->transform.Position());
                isBursting |=
                    bool(World::Get().FindObject(spell.GetInSubtree<Projectile>(true)->hitProjectile->Name()));
            }
        };
        watch(0.5);
        EXPECT_TRUE(isSeen) << level;
        The<game_host::GameScreen>().OnExit();
        watch(20);
        The<game_host::GameScreen>().confirmQuit->Show(false);
        watch(2);
        EXPECT_EQ(Player().Points(), points + 10) << level;
        EXPECT_LT(away, 6) << "the spell must reach the group";
        EXPECT_TRUE(isBursting) << level;
        EXPECT_LE(levels.rootWeapon->ChildCount(), emptyHand + 1) << "the old staff must be removed";
        for (auto* look : World::Get().FindAll<EnemySideChanger>()) {
            const bool isFree = look->GetObject().GetInSelfOrParents<Target>()->IsDead();
            const auto& side = isFree ? look->defeatedItem : look->standardItem;
            EXPECT_EQ(look->GetTransform().LocalScale().x, side.scale);
            for (auto& material : EnsureUniqueMaterials(look->GetObject()))
                EXPECT_EQ(material->color, side.color);
        }
    }
}

TEST_P(LongGameTest, SuccessBringsMoreEnemiesAndRepairsDamage) {
    Enter();
    int groups = 0;
    The<SpawnerList>().OnPrefabInstantiate.Add({&The<SpawnerList>(), [&](engine::Object*) { ++groups; }});
    std::vector<int> made, damage;
    const double hour = The<IManageTime>().HourOfDay();
    const engine::Color light = engine::Light::Ambient()->color;
    for (double skill : {0.0, 1.0}) {
        groups = 0;
        for (double time = 0; time < 120; time += frameTime)
            Live(time, skill);
        made.push_back(groups);
        damage.push_back(Damage());
    }
    EXPECT_GT(made[1], made[0] * 1.3);
    EXPECT_GT(damage[0], damage[1]);
    EXPECT_GT(std::abs(The<IManageTime>().HourOfDay() - hour), 1) << "the time of day must change";
    EXPECT_NE(engine::Light::Ambient()->color, light);
}

INSTANTIATE_TEST_SUITE_P(Games, LongGameTest, testing::Values("Forest", "Castle"));

} // namespace games::defense
