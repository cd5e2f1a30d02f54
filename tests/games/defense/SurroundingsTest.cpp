#include "DefenseFixture.h"

#include "games/defense/castle/CustleDestructionSystem.h"
#include "games/defense/castle/EventSources.h"
#include "games/defense/castle/RecoveryEventByAddPoint.h"
#include "games/defense/day/EmbientLightController.h"
#include "games/defense/day/EmbientSound.h"
#include "games/defense/forest/LightForestBehavior.h"
#include "games/defense/hud/AimTargetMovable.h"
#include "games/defense/hud/Progress.h"
#include "games/defense/spawn/ChangeLevelStateSystem.h"

namespace games::defense {

using engine::World;

using SurroundingsTest = DefenseTest;

TEST_F(SurroundingsTest, WeaponLevelDependsOnAllPointsEverGained) {
    Template("staff", "<object name='staff'/>");
    Play(
        R"(<object name='mage'/><object name='levels'><ChangeLevelStateSystem states='#one, #two, #three' player='#mage' rootWeapon='#mage'/></object>
            <object name='one'><LevelState minPoints='0' maxPoints='10'/></object><object name='two'><LevelState minPoints='10' maxPoints='25'/></object>
            <object name='three'><LevelState minPoints='25' maxPoints='50' weapon='staff'/></object>
            <object name='bar'><ProgressBar/><ProgressBarDisplay/><LevelStateUI levelSystem='#levels' progressBar='#bar'/></object>)");
    auto& levels = The<ChangeLevelStateSystem>();
    engine::Ref<engine::Object> staff;
    for (auto [points, level, progress] : {std::tuple(12.f, 1, 2 / 15.f),
                                           {4.f, 1, 2 / 15.f},
                                           {9.f, 1, 7 / 15.f},
                                           {60.f, 2, 43 / 25.f},
                                           {0.f, 2, 43 / 25.f}}) {
        Player().SetPoints(points);
        EXPECT_EQ(levels.CurrentStateIndex(), level) << points;
        EXPECT_FLOAT_EQ(levels.PercentegeToNextLevel(), progress) << points;
        EXPECT_FLOAT_EQ(The<ProgressBarDisplay>().Progress(), std::min(progress, 1.f)) << points;
        if (points == 60)
            staff = World::Get().FindObject("mage/staff");
    }
    EXPECT_TRUE(staff) << "the staff must stay, because points that are lost don't count";
}

TEST_F(SurroundingsTest, WallIsDestroyedAndRebuilt) {
    Template("piece", "<object name='piece'/>");
    Template("rubble", "<object name='rubble'/>");
    Template("dust", "<object name='dust'><ParticleSystem duration='1'/></object>");
    std::string pieces;
    for (const char* name : {"a", "b", "c"})
        pieces +=
            std::string("<object name='") + name +
            "'><Battlements destructionPrefab='rubble' recoveryPrefabVFX='dust' restoredPrefab='piece'/></object>";
    Play("<object name='gate'><Gate/></object><object name='wall'><CustleDestructionSystem battlements='#a, #b, #c' "
         "iHaveDestructionEvent='#gate' iHaveRecoveryEvent='#wall'/><RecoveryEventByAddPoint/></object>" +
         pieces);
    const auto standing = [] {
        int count = 0;
        for (const char* name : {"a", "b", "c"})
            count += World::Get().FindObject(name)->FindChild("piece") != nullptr;
        return count;
    };
    Seconds(1.25);
    EXPECT_EQ(standing(), 3);
    for (int i = 0; i < 5; ++i)
        The<Gate>().setDamage(1);
    Frames();
    EXPECT_EQ(standing(), 0);
    EXPECT_TRUE(World::Get().FindObject("a/rubble"));
    for (float points : {10.f, 8.f, 9.f})
        Player().SetPoints(points);
    Seconds(1.25);
    EXPECT_EQ(standing(), 2) << "one section must be rebuilt for each gain of points";

    Player().SetPoints(20);
    for (int i = 0; i < 3; ++i)
        The<Gate>().setDamage(1);
    Seconds(1.25);
    EXPECT_EQ(standing(), 0) << "a section that is destroyed again must not reappear";
}

TEST_F(SurroundingsTest, SunAndMoonAlternate) {
    for (auto [hour, angle] : {std::pair("13", 90.f), {"20", 180.f}, {"3", 306.f}}) {
        Play(std::string("<object name='day'><TimeController timeMultiplier='0' startHour='") + hour +
             "'/><EmbientLightController sunLight='#sun' moonLight='#moon'/></object>"
             "<object name='sun'><Light/></object><object name='moon'><Light/></object>");
        Frames();
        const glm::vec3 way = World::Get().FindObject("sun")->transform.Forward();
        EXPECT_NEAR(way.y, -std::sin(glm::radians(angle)), 1e-4f) << hour;
        EXPECT_NEAR(way.z, std::cos(glm::radians(angle)), 1e-4f) << hour;
        EXPECT_EQ(World::Get().FindObject("moon")->Get<engine::Light>()->intensity < 0.1f, angle == 90) << hour;
    }
}

TEST_F(SurroundingsTest, AmbientSoundsPlayInTurnAndASingleOneRepeatsWithoutAGap) {
    MountContent();
    frameTime = 0.15;
    const auto play = [this](const std::string& clips) -> engine::AudioSource& {
        Play("<object name='wind'><AudioSource/><EmbientSound audioClips='" + clips + "'/></object>");
        for (auto& clip : The<EmbientSound>().audioClips)
            clip.Length(); // waits until the clip is decoded
        Frames(2);
        return The<engine::AudioSource>();
    };
    auto& wind = play("kit/sounds/wind.ogg");
    const double start = wind.Time(), length = wind.clip.Length();
    const int frames = int(length / frameTime) + 2;
    Frames(frames);
    EXPECT_NEAR(wind.Time(), start + frames * frameTime - length, 1e-3);

    auto& effects = play("kit/sounds/hit.ogg, kit/sounds/pickup.ogg");
    for (const char* name : {"hit", "pickup", "hit"}) {
        EXPECT_EQ(effects.clip.Name(), std::string("kit/sounds/") + name + ".ogg");
        Seconds(effects.clip.Length() - effects.Time() + 3 * frameTime);
    }
}

TEST_F(SurroundingsTest, TreesFallIllAndRecoverInOrder) {
    std::string trees;
    for (int i = 0; i < 3; ++i)
        trees +=
            "<object name='tree'><MeshRenderer mesh='cube' material='lit'/><TreeMaterialChanger originalMaterial='lit' "
            "evilMaterial='shield' scaleTime='0.25'/></object>";
    Play("<object name='forest'><LightForestBehavior/>" + trees + "</object>");
    auto& forest = The<LightForestBehavior>();
    const auto ill = [&] {
        Seconds(1);
        std::string text;
        for (auto* tree : forest.GetObject().Children())
            text += tree->Get<engine::MeshRenderer>()->material->look == engine::Material::Look::Shield ? 'x' : '.';
        return text;
    };
    forest.UnsetEvil();
    forest.SetEvil();
    forest.SetEvil();
    EXPECT_EQ(ill(), "xx.");
    forest.UnsetEvil();
    EXPECT_EQ(ill(), "x..");
    for (int i = 0; i < 4; ++i)
        forest.SetEvil();
    EXPECT_EQ(ill(), "xxx");
    EXPECT_EQ(forest.GetObject().Child(0).transform.LocalScale(), glm::vec3(1));
}

TEST_F(SurroundingsTest, CrosshairShowsTheValueRelativeToTheTargetFrame) {
    Play("<object name='cross' position='0 5 0'><AimTargetMovable outerOffset='10' smoothTime='0.01' "
         "redCrosshair='#red' "
         "greenCrosshair='#green'/><object name='red'/><object name='green'/></object>");
    for (auto [value, height] :
         {std::pair(0.5f, 5.f), {0.6f, 15.f}, {0.604f, 15.1f}, {0.8f, 20.f}, {0.2f, -10.f}, {1.f, 25.f}}) {
        session.device.value = value;
        Seconds(2);
        auto& cross = *World::Get().FindObject("cross");
        EXPECT_NEAR(cross.transform.LocalPosition().y, height, 0.01f) << value;
        EXPECT_EQ(cross.FindChild("green")->IsActive(), value == 0.5f || value == 0.6f) << value;
        EXPECT_NE(cross.FindChild("green")->IsActive(), cross.FindChild("red")->IsActive()) << value;
    }
}

} // namespace games::defense
