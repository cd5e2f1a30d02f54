#include "game_host/DeliveredGame.h"
#include "game_host/WideGame.h"

#include "engine/physics/Collider.h"
#include "engine/sound/SoundDevice.h"
#include "game_host/feedback/SuccessMeter.h"
#include "games/planes/RegisterPlanes.h"
#include "games/space/battle/Battle.h"
#include "games/space/battle/SafeZone.h"
#include "games/space/battle/Spaceship.h"
#include "games/space/fleet/SpaceHostileController.h"
#include "games/space/hud/UIPlayerView.h"
#include "games/space/RegisterSpace.h"

namespace games::space {

using game_host::ApplicationManager;

/// Tests the space game in a small test scene instead of the shipped one.
class SpaceTest : public game_host::WideGame {
protected:
    static constexpr float laneStart = (0.13f - 0.5f) * 160 / 9;

    void SetUp() override {
        WideGame::SetUp();
        ApplicationManager::Instance().Player().Init();
        Status().OnGameEntered();
        Game().Managers().Achieves().OnCustomPointsAdded.Add(
            {&players, [this](int points, int counter) { counters[counter] += points; }});
    }

    /// Starts the game. By default, no ship fires and no objects spawn.
    void Begin(int playerCount = 1, float spawnTime = 1e9f) {
        content.settings = R"({"Game": {"Spaceships": {"MaxPlayers": )" + std::to_string(playerCount) +
                           R"(, "PlayerLives": 3, "PlayerPointsPerLive": 10,
            "PlayerShotTime": 10000, "PlayerDamage": 1, "PlayerBulletSpeed": 8, "ObstaclePoints": 5, "HostilePoints": 10,
            "HostileShotTime": 10000, "HostileDamage": 4, "HostileMaxDamage": 3, "HostileBulletSpeed": 6, "HealerAid": 3,
            "HealerSpeed": 4, "HealerMinSpawnTime": 15, "SpawnTime": )" +
                           std::to_string(spawnTime) + "}}}";
        ApplicationManager::Instance().Configs().LoadConfigs();
        auto& holder = Add("holder").Add<GalaxyHolder>();
        holder.PlayersContainer = holder.ProbeContainer = holder.HostilesContainer = &Add("galaxy");

        players.PlayerTemplate = &ShipTemplate();
        players.ProbeTemplate = &Template<Probe>("probe");
        players.SetGalaxyHolder(holder);
        sender.galaxyHolder = &holder;
        sender.playersController = &players;
        sender.HostileTemplate = &Template<SpaceHostile>("hostile");
        sender.HealerTemplate = &Template<Healer>("healer");
        sender.Asteroid1Template = sender.Asteroid2Template = sender.Asteroid3Template =
            &Template<SpaceAsteroid>("asteroid");
        auto& entry = Add("entry");
        entry.SetActive(false);
        players.Initialize(entry.Add<game_host::GameEntryPoint>());
        sender.Initialize(*entry.Get<game_host::GameEntryPoint>());
        Frames(1);
    }

    /// Adds an inactive object as a template.
    template <class T>
    static engine::Object& Template(const std::string& name) {
        auto& shelf = Add("shelf");
        shelf.SetActive(false);
        auto& object = shelf.AddChild(name);
        object.Add<T>();
        object.Add<engine::SphereCollider>().isTrigger = true;
        return object;
    }
    static engine::Object& ShipTemplate() {
        auto& object = Template<PlayerSpaceship>("ship");
        object.Get<PlayerSpaceship>()->shield = &object.AddChild("shield").Add<Shield>();
        return object;
    }
    template <class T>
    static T& Find() {
        return *engine::World::Get().ActiveScene().Find("galaxy")->GetInSubtree<T>();
    }

    PlayerSpaceship& Ship(size_t id = 0) { return *players.Players()[id]; }
    Bullet& Fire(int damage) {
        auto& bullet = Add("bullet").Add<Bullet>();
        bullet.GetObject().Add<engine::SphereCollider>();
        bullet.SetDamage(damage);
        bullet.Play();
        return bullet;
    }
    static engine::Collider& ColliderOf(const engine::Component& thing) { return *thing.Get<engine::Collider>(); }
    static bool IsLeft(const std::string& effect) {
        return engine::World::Get().ActiveScene().Find("galaxy")->FindChild(effect);
    }
    int Counted(AchieveCustomCounters counter) { return counters[int(counter)]; }

    SpacePlayersController& players = Add("players").Add<SpacePlayersController>();
    SpaceHostileController& sender = Add("sender").Add<SpaceHostileController>();
    std::map<int, int> counters;
};

TEST_F(SpaceTest, ShipFollowsTheValueAndHasItsShieldInTheTargetFrame) {
    Begin();
    EXPECT_LT(Ship().GetTransform().Position().x, laneStart) << "the ship must start outside the screen";
    struct Case {
        float value;
        bool shield;
    };
    for (auto [value, shield] : {Case{0.395f, false}, {0.405f, true}, {0.605f, true}, {0.615f, false}, {1, false}}) {
        session.device.value = value;
        Frames(16); // one second at 16 frames per second
        EXPECT_EQ(Ship().ShieldEnabled(), shield) << value;
        EXPECT_NEAR(Ship().GetTransform().Position().x, laneStart * (1 - float(int(value * 100)) / 100), 0.01f);
        EXPECT_NEAR(Find<Probe>().GetTransform().Position().x, laneStart / 2, 0.01f);
    }
}

TEST_F(SpaceTest, PlayerWithoutDeviceHasALaneButNoShield) {
    Begin(2);
    Ship(1).Value = 50;
    Frames(600);
    EXPECT_NEAR(Ship(0).GetTransform().Position().y, 10 / 6.f, 0.01f);
    EXPECT_NEAR(Ship(1).GetTransform().Position().y, -10 / 6.f, 0.01f);
    EXPECT_NEAR(Find<Probe>().GetTransform().Position().y, 10 / 6.f, 0.01f);
    EXPECT_NEAR(Ship(1).GetTransform().Position().x, laneStart / 2, 0.01f);
    EXPECT_FALSE(Ship(1).ShieldEnabled());
    sender.SpawnHostile(Ship(1));
    Frames(1);
    EXPECT_EQ(Find<SpaceHostile>().GetTransform().Position().y, Ship(1).GetTransform().Position().y);
}

TEST_F(SpaceTest, OnlyTheShieldStopsHits) {
    Begin();
    auto& ship = Ship();
    auto& shot = Fire(4);
    ship.OnTriggerEnter(ColliderOf(shot));
    EXPECT_EQ(ship.Model->PointsCurrent.Value(), 10);
    EXPECT_EQ(Counted(AchieveCustomCounters::DefendedFromShoot), 1);
    ship.OnTriggerEnter(ColliderOf(*Template<SpaceAsteroid>("rock").Get<SpaceAsteroid>()));
    EXPECT_EQ(Counted(AchieveCustomCounters::DefendedFromObstacle), 1);

    session.device.value = 0.1f;
    Frames(1);
    const float x = ship.GetTransform().Position().x;
    ship.OnTriggerEnter(ColliderOf(shot));
    EXPECT_EQ(ship.Model->PointsCurrent.Value(), 6);
    EXPECT_NEAR(ship.GetTransform().Position().x, x - 0.1f, 0.001f);
    Frames(16 * 15);
    sender.SpawnHealer(ship);
    auto& helper = Find<Healer>();
    const float right = helper.GetTransform().Position().x;
    Frames(16);
    EXPECT_LT(helper.GetTransform().Position().x, right - 3) << "the healer must move towards the ship";
    helper.OnTriggerEnter(ColliderOf(shot));
    EXPECT_TRUE(helper.InUse) << "bullets must not affect the healer";
    ship.OnTriggerEnter(ColliderOf(helper));
    helper.OnTriggerEnter(ColliderOf(ship));
    EXPECT_EQ(ship.Model->PointsCurrent.Value(), 9);
    EXPECT_FALSE(helper.InUse) << "the healer must disappear after it has helped";
    sender.SpawnHealer(ship);
    EXPECT_FALSE(helper.InUse) << "the next healer must not come so soon";
    sender.SpawnObstacle(ship);
    ship.OnTriggerEnter(ColliderOf(Find<SpaceAsteroid>()));
    EXPECT_EQ(ship.Model->PointsCurrent.Value(), 5);
    ship.Model->ApplyAid(4);
    ship.OnTriggerEnter(ColliderOf(shot));

    session.Change([](auto& device) { device.electrodes = records::EDeviceElectrodeState::ELECTRODE_LOST; });
    Frames(1);
    ship.OnTriggerEnter(ColliderOf(shot));
    EXPECT_EQ(ship.Model->PointsCurrent.Value(), 5);
    EXPECT_FALSE(ship.Model->AddScore(10));
}

TEST_F(SpaceTest, HelperShowsItsEffectOnlyIfItRepairsAShip) {
    Begin();
    Frames(16 * 15); // until the first helper may come
    sender.SpawnHealer(Ship());
    auto& helper = Find<Healer>();
    helper.aidEffectTemplate = &Add("stars", false);
    const auto showsEffect = [&](const engine::Component& met) {
        helper.Play();
        helper.OnTriggerEnter(ColliderOf(met));
        EXPECT_FALSE(helper.InUse);
        return IsLeft("stars");
    };
    EXPECT_FALSE(showsEffect(*Template<SpaceAsteroid>("rock").Get<SpaceAsteroid>()));
    session.Change([](auto& device) { device.electrodes = records::EDeviceElectrodeState::ELECTRODE_LOST; });
    EXPECT_FALSE(showsEffect(Ship())) << "without sensor contact, the ship's health doesn't change";
    session.Change([](auto& device) { device.electrodes = records::EDeviceElectrodeState::ELECTRODE_NORMAL; });
    EXPECT_TRUE(showsEffect(Ship()));
}

TEST_F(SpaceTest, LosingTheLastLifeResetsTheScoreButNotTheRecord) {
    Begin();
    auto& model = *Ship().Model;
    EXPECT_TRUE(model.AddScore(30));
    for (int lives : {2, 1, 3}) {
        const float x = Ship().GetTransform().Position().x;
        model.ApplyDamage(12);
        EXPECT_LT(Ship().GetTransform().Position().x, x - 4) << "the ship must be moved back";
        EXPECT_EQ(model.HpCurrent.Value(), lives);
        EXPECT_EQ(model.PointsCurrent.Value(), 10);
    }
    EXPECT_EQ(model.Score.Value(), 0);
    EXPECT_EQ(model.GeneralScore.Value(), 30);
    EXPECT_EQ(model.BestScore.Value(), 30);
    EXPECT_EQ(ApplicationManager::Instance().Player().Model().MaxPoints(), 30);
    model.ApplyDamage(4);
    model.ApplyAid(7);
    EXPECT_EQ(model.PointsCurrent.Value(), 10);
}

TEST_F(SpaceTest, NextHostileShipCanComeAfterOneIsDestroyed) {
    Begin();
    int reached = 0, best = 0;
    auto& achieves = Game().Managers().Achieves();
    achieves.OnPointsAdded.Add({&players, [&](int points) { reached += points; }});
    achieves.OnCustomTriggerPointsSet.Add({&players, [&](int points, int) { best = points; }});
    for (int kills = 1; kills <= 2; ++kills) {
        sender.SpawnHostile(Ship());
        auto& hostile = Find<SpaceHostile>();
        hostile.deathFXTemplate = &Add("wreck" + std::to_string(kills), false);
        Frames(40); // time for the hostile ship to reach its position
        EXPECT_NEAR(hostile.GetTransform().Position().x, 7.4f, 0.4f)
            << "the hostile ship must stay at the right end of the screen";
        for (int i = 0; i < 3; ++i) {
            EXPECT_TRUE(Ship().HasEnemy());
            hostile.OnTriggerEnter(ColliderOf(Fire(1)));
        }
        Frames(2);
        EXPECT_FALSE(Ship().HasEnemy());
        EXPECT_FALSE(hostile.InUse);
        EXPECT_TRUE(IsLeft("wreck" + std::to_string(kills)));
        EXPECT_EQ(Counted(AchieveCustomCounters::EnemyKill), kills);
        EXPECT_EQ(Ship().Model->Score.Value(), kills * 10);
        EXPECT_EQ(reached, kills * 10);
        EXPECT_EQ(best, kills * 10);
        hostile.Stop();
        EXPECT_EQ(Ship().Model->Score.Value(), kills * 10);
    }
}

TEST_F(SpaceTest, AsteroidsGivePointsOnceHoweverTheyEnd) {
    Begin();
    sender.SpawnObstacle(Ship());
    auto& asteroid = Find<SpaceAsteroid>();
    asteroid.OnTriggerEnter(ColliderOf(asteroid));
    EXPECT_TRUE(asteroid.InUse) << "asteroids must not destroy each other";
    asteroid.explosionTemplate = &Add("dust", false);
    auto& bullet = Fire(1);
    asteroid.OnTriggerEnter(ColliderOf(bullet));
    EXPECT_TRUE(IsLeft("dust"));
    asteroid.OnTriggerEnter(ColliderOf(Ship()));
    EXPECT_FALSE(bullet.InUse);
    EXPECT_FALSE(asteroid.InUse);
    EXPECT_EQ(Counted(AchieveCustomCounters::ObstacleKill), 1);
    EXPECT_EQ(Ship().Model->Score.Value(), 5);

    sender.SpawnObstacle(Ship());
    Frames(40); // time for the asteroid to drift past the ship
    EXPECT_FALSE(asteroid.InUse);
    EXPECT_EQ(Ship().Model->Score.Value(), 10);
}

TEST_F(SpaceTest, BulletsStopOutsideTheScreen) {
    Begin();
    for (auto direction : {framework::core::MoveDirection::Left, framework::core::MoveDirection::Right}) {
        auto& bullet = Fire(1);
        bullet.GetTransform().SetPosition({0, 3, 0}); // above the ship's lane, so that the bullet hits nothing
        bullet.Direction = direction;
        bullet.Speed = 8;
        bullet.Play();
        Frames(16);
        EXPECT_TRUE(bullet.InUse);
        Frames(16);
        EXPECT_FALSE(bullet.InUse);
    }
}

TEST_F(SpaceTest, MorePointsCanBeGainedInsideTheTargetFrame) {
    Add("feedback").Add<game_host::SuccessMeter>();
    Begin(1, 1);
    Status().OnGameEntered();
    std::vector<int> scores;
    for (float value : {0.5f, 0.2f}) {
        session.device.value = value;
        const int before = Ship().Model->GeneralScore.Value();
        Frames(16 * 60);
        scores.push_back(Ship().Model->GeneralScore.Value() - before);
    }
    EXPECT_GT(scores[0], scores[1] * 3);
    EXPECT_GT(scores[1], 50); // the player also gains points while the value is outside the target frame
}

TEST_F(SpaceTest, NothingAppearsWithoutSensorContact) {
    Begin(1, 1);
    auto& galaxy = *engine::World::Get().ActiveScene().Find("galaxy");
    const size_t before = galaxy.ChildCount();
    session.Change([](auto& device) { device.electrodes = records::EDeviceElectrodeState::ELECTRODE_LOST; });
    Frames(100);
    EXPECT_EQ(galaxy.ChildCount(), before);
    session.Change([](auto& device) { device.electrodes = records::EDeviceElectrodeState::ELECTRODE_NORMAL; });
    Frames(100);
    EXPECT_GT(galaxy.ChildCount(), before);
}

/// Tests the space game with its shipped scene. The player's highest score so far is 50 points.
class VoyageTest : public game_host::DeliveredGame {
protected:
    std::set<std::string> effects; ///< names of the effects that have appeared
    std::map<framework::core::MoveDirection, int> shots; ///< number of shots by direction

    void SetUp() override {
        DeliveredGame::SetUp();
        planes::RegisterPlanes();
        RegisterSpace();
        Open("Space", "space", 50);
        The<game_host::GameScreen>().OnIntroEnd();
    }
    static size_t Shots() {
        return size_t(std::ranges::count_if(engine::World::Get().FindAll<Bullet>(), &Bullet::InUse));
    }
    /// Returns the peak level of the last frame's sound.
    float Loudness() const {
        std::vector<float> heard(size_t(frameTime * engine::SoundDevice::rate) * 2);
        engine::SoundDevice::Get().Render(heard);
        return std::ranges::max(heard);
    }
    static engine::Object* Effect(const std::string& name) {
        for (const char* place : {"ships/", "hostiles/", "ships/Spaceship_0/"})
            if (auto* effect = engine::World::Get().FindObject("galaxy/" + (place + name)))
                return effect;
        return nullptr;
    }

    /// Plays the game, and checks the position and the sound of each new shot. Also collects the names of all effects.
    void Watch(double seconds, float value) {
        for (int i = 0; i < int(seconds / frameTime); ++i) {
            Play(frameTime, value, {20, 40});
            const float loudness = Loudness();
            std::set<Bullet*> now;
            for (auto* bullet : engine::World::Get().FindAll<Bullet>())
                if (now.insert(bullet); !flying.contains(bullet))
                    LookAtNew(*bullet, loudness);
            for (auto* grim : engine::World::Get().FindAll<SpaceHostile>())
                for (auto* bullet : now)
                    EXPECT_LT(bullet->GetTransform().Position().x, grim->GetTransform().Position().x + 1)
                        << "bullets must not fly through the hostile ship";
            flying = now;
            for (const char* name : {"spark", "burst", "blocked hit", "hurt", "mended"})
                if (Effect(name))
                    effects.insert(name);
        }
    }

private:
    void LookAtNew(const Bullet& bullet, float loudness) {
        const bool isOwn = bullet.Direction == framework::core::MoveDirection::Right;
        const auto& muzzle = isOwn ? The<PlayerSpaceship>().shotSpawnPoint : The<SpaceHostile>().shotSpawnPoint;
        EXPECT_LT(glm::distance(bullet.GetTransform().Position(), muzzle->transform.Position()), 0.8f) << isOwn;
        if (!isOwn || The<PlayerSpaceship>().Get<engine::AudioSource>()->IsEnabled()) {
            EXPECT_GT(loudness, 0.005f) << "the shot must be audible";
        }
        ++shots[bullet.Direction];
    }

    std::set<Bullet*> flying;
};

TEST_F(VoyageTest, ShipWinsInsideTheTargetFrameAndIsHitOutside) {
    engine::World::Get().FindObject("music")->SetActive(false);
    for (auto& sound : {The<PlayerSpaceship>().audioFire,
                        The<SpaceHostileController>().HostileTemplate->Get<SpaceHostile>()->audioFire})
        EXPECT_GT(sound.Length(), 0); // Length() waits until the sound is decoded
    int kills = 0;
    Game().Managers().Achieves().OnCustomPointsAdded.Add({&The<PlayerSpaceship>(), [&](int, int counter) {
                                                              kills += counter == int(AchieveCustomCounters::EnemyKill);
                                                          }});
    auto& model = *The<PlayerSpaceship>().Model;
    const float start = The<PlayerSpaceship>().StartPosition().x;
    const auto isInZone = [this] {
        const auto& zone = The<SafeZone>().GetTransform();
        return std::abs(The<PlayerSpaceship>().GetTransform().Position().x - zone.Position().x) <
               std::abs(zone.LocalScale().x) / 2;
    };
    Watch(60, 0.3f);
    EXPECT_GT(kills, 0);
    EXPECT_TRUE(isInZone());
    EXPECT_NEAR(The<SafeZone>().GetTransform().Position().x, start * 0.7f, 0.01f);
    EXPECT_NEAR(std::abs(The<SafeZone>().GetTransform().LocalScale().x), std::abs(start * 0.2f), 0.01f);
    EXPECT_EQ(The<Shield>().animator->CurrentState(), "ShieldUp");
    EXPECT_NEAR(The<Probe>().GetTransform().Position().x, The<SafeZone>().GetTransform().Position().x, 0.1f);
    EXPECT_EQ(model.PointsCurrent.Value(), model.PointsMax.Value());
    EXPECT_GT(shots[framework::core::MoveDirection::Right], 60);
    for (const char* name : {"spark", "burst", "blocked hit"})
        EXPECT_TRUE(effects.contains(name)) << name;
    // Silence the player's ship, so that Watch() only measures the sound of hostile shots.
    The<PlayerSpaceship>().Get<engine::AudioSource>()->SetEnabled(false);
    int minPoints = model.PointsMax.Value();
    const auto flyOutside = [&](double seconds) {
        for (double time = 0; time < seconds; time += frameTime) {
            Watch(frameTime, 0.8f);
            minPoints = std::min(minPoints, model.PointsCurrent.Value());
        }
    };
    flyOutside(3);
    EXPECT_FALSE(isInZone());
    EXPECT_EQ(The<Shield>().animator->CurrentState(), "ShieldDown");
    for (int i = 0; i < 60 || (i < 600 && effects.size() < 5); ++i)
        flyOutside(1);
    EXPECT_LT(minPoints, model.PointsMax.Value());
    EXPECT_TRUE(effects.contains("hurt"));
    EXPECT_TRUE(effects.contains("mended"));

    for (int i = 0; i < 1000 && Shots() == 0; ++i)
        flyOutside(frameTime);
    EXPECT_GT(Shots(), 0u);
    The<game_host::GameScreen>().OnExit(); // opens the quit dialog
    Play(10, 0.3f, {20, 40});
    EXPECT_EQ(Shots(), 0u);
    EXPECT_EQ(engine::World::Get().FindAll<Bullet>().size(), 0u) << "no bullet may remain on the screen";
    for (const auto& name : effects)
        EXPECT_FALSE(Effect(name)) << name << " must have been removed";
    Play(10, 0.3f, {20, 40});
    EXPECT_EQ(engine::World::Get().FindAll<SpaceAsteroid>().size() + engine::World::Get().FindAll<Healer>().size(), 0u)
        << "nothing may appear while the game is paused";
}

TEST_F(VoyageTest, HudShowsTheStateOfTheShip) {
    auto& model = *The<PlayerSpaceship>().Model;
    const auto& view = The<UIPlayerView>();
    EXPECT_EQ(engine::World::Get().FindAll<UIPlayerView>().size(), 1u) << "there must be one view for the only player";
    EXPECT_EQ(view.textScore->text, "0");
    EXPECT_NE(view.additionalScore->text.find("50"), std::string::npos) << view.additionalScore->text;
    model.AddScore(20);
    EXPECT_NE(view.additionalScore->text.find("50"), std::string::npos) << "the record must stay the same";
    model.AddScore(50);
    model.ApplyDamage(4);
    EXPECT_NE(view.textScore->text.find("70"), std::string::npos) << view.textScore->text;
    EXPECT_NE(view.additionalScore->text.find("70"), std::string::npos) << view.additionalScore->text;
    EXPECT_FLOAT_EQ(view.progressPoints->Value(), 0.6f);
    model.ApplyDamage(6);
    EXPECT_EQ(view.textLives->text, "x2");
    EXPECT_EQ(view.progressPoints->Value(), 1);
    EXPECT_TRUE(Effect("life lost"));
}

TEST_F(VoyageTest, AsteroidsRotateAndOtherShipsPassInTheBackground) {
    The<SpaceHostileController>().SpawnObstacle(The<PlayerSpaceship>());
    std::map<Spaceship*, float> places;
    for (auto* ship : engine::World::Get().FindAll<Spaceship>())
        places[ship] = ship->GetTransform().Position().x;
    EXPECT_GT(places.size(), 3u);
    Play(0.5, 0.3f, {20, 40});
    EXPECT_NE(The<SpaceAsteroid>().GetTransform().Rotation(), glm::quat(1, 0, 0, 0));
    Play(1.5, 0.3f, {20, 40});
    for (auto [ship, place] : places) {
        EXPECT_LT(ship->GetTransform().Position().x, place - 0.5f);
        EXPECT_EQ(std::ranges::count_if(ship->GetObject().Children(), &engine::Object::IsActive), 1)
            << "each ship must have exactly one look";
    }
}

TEST_F(VoyageTest, SafeZonesShowTheCurrentAndTheFutureTargetFrame) {
    session.device.course = [change = Status().CurrentGameTime() + 8](double time) {
        return time < change ? records::Frame{20, 40} : records::Frame{60, 80};
    };
    Play(6, 0.3f, {20, 40});
    const float start = The<PlayerSpaceship>().StartPosition().x;
    for (auto* zone : engine::World::Get().FindAll<SafeZone>())
        EXPECT_NEAR(zone->GetTransform().Position().x, start * (zone->ahead > 0 ? 0.3f : 0.7f), 0.3f) << zone->ahead;
}

TEST_F(VoyageTest, ShipHasItsPlayersColour) {
    const engine::Color blue = SpacePlayersController::PlayersColors()[0];
    const auto& ship = The<PlayerSpaceship>();
    EXPECT_EQ(ship.engineParticleSystem->startColor, blue);
    const auto& cover = *ship.shield->shieldRenderers[0]->material;
    EXPECT_EQ(cover.rimColor, blue);
    EXPECT_EQ(cover.innerColor, blue);
    EXPECT_EQ(ship.shield->shieldRenderers[1]->material->color, blue);
    EXPECT_EQ(The<Probe>().lights[0]->color, blue) << "the probe must have the same colour";
    EXPECT_EQ(The<UIPlayerView>().progressPointsFill->color, SpacePlayersController::PlayerViewsColors()[0]);
}

} // namespace games::space
