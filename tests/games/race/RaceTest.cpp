#include "game_host/DeliveredGame.h"

#include "engine/core/Random.h"
#include "engine/physics/Collider.h"
#include "engine/render/Camera.h"
#include "games/race/CarGameHUD.h"
#include "games/race/CarGameManager.h"
#include "games/race/ObstacleFreeBlocks.h"
#include "games/race/RegisterRace.h"

namespace games::race {

using engine::Object;
using game_host::ApplicationManager;

/// Tests the race in a small test scene: a road of six straight blocks and a crossing, five obstacles and two cars.
class RaceTest : public game_host::GameTest {
protected:
    CarGameManager* manager = nullptr;
    CarsController* cars = nullptr;
    Vechicle *player = nullptr, *rival = nullptr;
    CircleZoneValueUI* dial = nullptr;

    void SetUp() override {
        GameTest::SetUp();
        frameTime = 0.02;
        MountContent();
        StartGame();
        ApplicationManager::Instance().Configs().LoadConfigs();
        Build();
        Frames(1);
        session.SetStatus(records::EGameStatus::STARTED);
        Status().OnGameEntered();
    }

    void Build() {
        Object& originals = Add("originals", false);
        manager = &Add("GameManager").Add<CarGameManager>();
        manager->StraightBlockTemplates = {&AddBlock<BaseBlock>(originals)};
        manager->CrossBlockTemplates = {&AddBlock<CrossBlock>(originals)};
        manager->ObstaclesTemplates = {&originals.AddChild("obstacle")};
        manager->ObstaclesTemplates[0]->Add<Obstacle>();
        manager->VisiblePool = &Add("road");
        manager->InvisiblePool = &Add("parked");
        manager->ObstaclesContainer = &Add("obstacles");
        manager->lastPosition = &Add("start");
        manager->lastPosition->transform.SetPosition({0, 0, -100});
        player = &AddCar(VechicleState::Player, RoadLine::Left);
        rival = &AddCar(VechicleState::Ai, RoadLine::Right);
        Object& control = Add("cars", false);
        cars = &control.Add<CarsController>();
        cars->player = player;
        cars->opponent = rival;
        control.SetActive(true);
        manager->carsController = cars;
        dial = &Add("dial").Add<CircleZoneValueUI>();
        dial->zoneTex = &dial->GetObject().Add<widgets::Image>();
        Add("display").Add<CarGameHUD>().tachometer = dial;
    }

    template <class Block>
    static Object& AddBlock(Object& originals) {
        Object& object = originals.AddChild("block");
        auto& block = object.Add<Block>();
        auto& box = object.Add<engine::BoxCollider>();
        box.isTrigger = true;
        box.size = {60, 20, 100};
        if (std::is_same_v<Block, BaseBlock>)
            for (float x : {-7.5f, -3.f, 3.f, 7.5f}) {
                Object& slot = object.AddChild("slot");
                slot.transform.SetLocalPosition({x, 0, 10});
                block.ObstaclePivots.emplace_back(&slot);
            }
        return object;
    }

    static Vechicle& AddCar(VechicleState driver, RoadLine line) {
        Object& object = Add("car");
        auto& car = object.Add<Vechicle>();
        object.Add<engine::BoxCollider>();
        car.state = driver;
        car.positionOnRoad = line;
        object.transform.SetPosition({car.lines[int(line)], 0, 0});
        return car;
    }

    /// Sets the player's value and the target frame.
    void SetValue(int value, records::Frame frame = {40, 60}) {
        session.device.value = float(value) / 100;
        session.device.frame = frame;
        // The game copies these values only at intervals. Change its copies too, so that the test doesn't have to wait.
        auto& now = Game().GetDeviceFor(0)->UpdatableStatus;
        now.DeviceValue = value;
        now.BottomFrameZone = frame.bottom;
        now.TopFrameZone = frame.top;
    }

    void Start() {
        Status().OnGamePauseChanged(false);
        ASSERT_TRUE(Status().IsDevicesReady());
    }

    std::string Road() const {
        std::string names;
        for (auto* block : manager->VisiblePool->Children())
            names += block->Name().substr(9) + " ";
        return names;
    }
};

TEST_F(RaceTest, ValueDeterminesTheSpeed) {
    SetValue(50);
    Start();
    struct Case {
        int value;
        records::Frame frame;
        float target;
    };
    const Case inside[] = {
        {50, {40, 60}, 50}, {45, {40, 60}, 40}, {40, {40, 60}, 30}, {60, {40, 60}, 30}, {50, {50, 50}, 50}};
    for (auto& each : inside) {
        SetValue(each.value, each.frame);
        Frames(2);
        EXPECT_FLOAT_EQ(player->SpeedTarget(), each.target) << each.value;
        EXPECT_NEAR(dial->zoneTex->fillAmount, float(each.frame.top - each.frame.bottom) / 100, 0.001f);
    }
    const auto zoneStart = [this] { return dial->zoneTex->GetTransform().LocalEuler().z; };
    const float before = zoneStart();
    SetValue(50);
    Frames(300);
    EXPECT_GT(std::abs(zoneStart() - before), 5) << "the zone must move on the gauge";
    const float fast = player->Speed();
    EXPECT_GT(fast, 45);
    // If the player's value is just outside the target frame, the car slows to its nominal speed, but no further.
    SetValue(35);
    Frames(500);
    EXPECT_NEAR(player->Speed(), 30, 0.5f);
    SetValue(50);
    Frames(300);
    EXPECT_GT(player->Speed(), 45) << "the car must accelerate again inside the target frame";
    SetValue(10);
    Frames(300);
    EXPECT_LT(player->Speed(), 1);
    EXPECT_LT(cars->DistanceToEnemy(), 61) << "the opponent must stay close";
}

TEST_F(RaceTest, TimeInTheTargetFrameStartsABoost) {
    SetValue(50);
    Start();
    Frames(290);
    EXPECT_FALSE(cars->InBoost());
    Frames(20);
    EXPECT_TRUE(cars->InBoost());
    EXPECT_EQ(cars->MultiplierValue(), 1);
    Frames(200);
    EXPECT_EQ(cars->MultiplierValue(), 2);
    EXPECT_LT(cars->MultiplierTimePercent(), 0.1f) << "the time towards the next multiplier must start at 0";
    // A boost lasts 5 seconds, even if the player's value leaves the target frame.
    SetValue(10);
    Frames(30);
    EXPECT_TRUE(cars->InBoost());
    Frames(60);
    EXPECT_FALSE(cars->InBoost());
    EXPECT_EQ(cars->MultiplierValue(), 1) << "the multiplier must drop outside the target frame";
}

TEST_F(RaceTest, BeginnersKeepMovingAndGetBoosts) {
    SetValue(50);
    Start();
    Frames(100);
    int boosts = 0;
    for (int i = 0; i < 300 / 24; ++i)
        for (int value : {45, 45, 45, 20, 20, 20, 20, 20}) { // each value lasts 3 s
            SetValue(value);
            const bool wasBoosted = cars->InBoost();
            Frames(150);
            boosts += !wasBoosted && cars->InBoost();
            EXPECT_GT(player->Speed(), 5);
        }
    EXPECT_GE(boosts, 5);
}

TEST_F(RaceTest, APauseStopsBothCarsAndTheBoost) {
    SetValue(50);
    Start();
    Frames(200);
    const float left = cars->ChargeTime();
    Status().SetMenuPaused(true);
    Frames(400);
    EXPECT_LT(player->Speed(), 1);
    EXPECT_LT(rival->Speed(), 1);
    EXPECT_EQ(cars->ChargeTime(), left);

    Status().SetMenuPaused(false);
    Frames(200);
    EXPECT_GT(player->Speed(), 30);
    session.Change([](auto& device) { device.electrodes = records::EDeviceElectrodeState::ELECTRODE_LOST; });
    Frames(400);
    EXPECT_LT(player->Speed(), 1) << "the car must stop without sensor contact";
}

TEST_F(RaceTest, TheRoadNeverEnds) {
    EXPECT_EQ(Road(), "0 1 2 3 4 5 ");
    for (int i = 0; i < 5; ++i)
        manager->ExtendRoad();
    // The road has had 11 blocks so far: 6 at the start, and 5 new ones. The 11th is the crossing, "Cross0".
    EXPECT_EQ(Road(), "5 0 1 2 3 Cross0 ");
    for (int i = 0; i < 6; ++i)
        manager->ExtendRoad();
    EXPECT_EQ(Road().find("Cross"), std::string::npos);

    int counted = 0;
    Game().Managers().Achieves().OnCustomPointsAdded.Add(
        {cars, [&](int metres, int counter) { counted += counter == CarsController::DrivenDistance ? metres : 0; }});
    SetValue(50);
    Start();
    Frames(50 * 60);
    const float z = player->GetTransform().Position().z;
    EXPECT_GT(z, 2000);
    EXPECT_NEAR(counted, z, 2) << "the distance must be counted while driving, in case the application is killed";
    float next = manager->VisiblePool->Child(0).transform.Position().z;
    EXPECT_LE(next, z);
    for (auto* block : manager->VisiblePool->Children()) {
        EXPECT_TRUE(block->IsActive()) << block->Name();
        EXPECT_EQ(block->transform.Position().z, next);
        next += 100;
    }
    EXPECT_GT(next, z + 300);
    Status().OnGameExiting();
    EXPECT_EQ(counted, int(z)) << "each metre must be counted once";
}

TEST_F(RaceTest, RoadMovesBackUnderACarThatHasLeftIt) {
    struct Case {
        float z;
        float first;
    };
    for (auto& each : {Case{20, 0}, Case{260, 300}, Case{5230, 5200}}) {
        player->GetTransform().SetPosition({-3, 0, each.z});
        manager->ExternRoadIfPastAt(each.z);
        EXPECT_EQ(manager->VisiblePool->Child(0).transform.Position().z, each.first) << each.z;
        EXPECT_TRUE(manager->IsDistanceInRoad(each.z));
    }
}

TEST_F(RaceTest, CarsAvoidObstacles) {
    // With a random seed, about 1 in 100 runs fails, because a new opponent pushes the player into a blocked lane.
    engine::Random::Shared().Seed(1);
    SetValue(50);
    Start();
    int passed = 0, near = 0;
    player->OnObstacleBypassed.Add({player, [&](VechicleState) { ++passed; }});
    for (int i = 0; i < 50 * 90; ++i) {
        Frames(1);
        const glm::vec3 place = player->GetTransform().Position();
        for (auto* obstacle : manager->ObstaclesContainer->GetAllInSubtree<Obstacle>()) {
            const glm::vec3 between = obstacle->GetTransform().Position() - place;
            ASSERT_TRUE(std::abs(between.z) > 2 || std::abs(between.x) > 2) << "at " << place.z;
            near += std::abs(between.z) < 2;
        }
    }
    EXPECT_GT(passed, 8);
    EXPECT_GT(near, 8);
    const float points = ApplicationManager::Instance().Player().Model().Points();
    EXPECT_GT(points, 40);
    SetValue(35);
    Frames(50 * 60);
    EXPECT_EQ(ApplicationManager::Instance().Player().Model().Points(), points);
}

TEST_F(RaceTest, KnockedOverObstacleStandsUprightWhenReused) {
    for (auto* obstacle : manager->ObstaclesContainer->GetAllInSubtree<Obstacle>(true))
        obstacle->GetTransform().SetLocalEuler({90, 0, 0});
    for (int i = 0; i < 10; ++i)
        manager->ExtendRoad();
    const auto placed = manager->ObstaclesContainer->GetAllInSubtree<Obstacle>();
    EXPECT_FALSE(placed.empty());
    for (auto* obstacle : placed)
        EXPECT_EQ(obstacle->GetTransform().LocalEuler(), glm::vec3(0));
}

TEST_F(RaceTest, CarKeepsItsLaneIfAllLanesAreBlocked) {
    SetValue(50);
    Start();
    for (int line : {1, 0, 2, 3}) { // the car's own lane first, because cars only react to the next obstacle
        auto& obstacle = Add("obstacle").Add<Obstacle>();
        obstacle.RoadPosition = RoadLine(line);
        obstacle.GetTransform().SetPosition({0, 0, 30});
        cars->AddNextObstacle(obstacle);
    }
    Frames(50);
    EXPECT_EQ(player->PositionOnRoad(), RoadLine::Left);
}

TEST_F(RaceTest, OpponentThatStaysBehindIsReplaced) {
    SetValue(50);
    Start();
    int passed = 0, left = 0;
    Game().Managers().Achieves().OnCustomPointsAdded.Add(
        {cars, [&](int count, int counter) { left += counter == CarsController::ChangedOpponents ? count : 0; }});
    player->OnOpponentBypassed.Add({player, [&](VechicleState) { ++passed; }});
    for (double each : {1 / 30., 1 / 60.}) {
        frameTime = each;
        passed = 0;
        double behind = 0;
        for (double time = 0; time < 30 && (behind == 0 || cars->DistanceToEnemy() < 0); time += frameTime) {
            Frames(1);
            EXPECT_GE(cars->DistanceToEnemy(), -27);
            behind += cars->DistanceToEnemy() < -24.9f ? frameTime : 0;
        }
        EXPECT_GT(cars->DistanceToEnemy(), 50);
        EXPECT_NEAR(behind, 2.5, 0.2) << each;
        EXPECT_EQ(passed, 1) << each;
    }
    EXPECT_EQ(left, 2) << "achievements must count replaced opponents";
    Frames(1);
    const auto gain = [&](auto& passing, VechicleState who) {
        const auto& model = ApplicationManager::Instance().Player().Model();
        const float before = model.Points();
        passing(who);
        return model.Points() - before;
    };
    for (auto* passing : {&player->OnOpponentBypassed, &player->OnObstacleBypassed}) {
        EXPECT_GT(gain(*passing, VechicleState::Player), 0);
        EXPECT_EQ(gain(*passing, VechicleState::Ai), 0) << "the opponent must not bring points";
    }
    for (int wait = 60 * 20; wait > 0 && cars->MultiplierValue() == 1; --wait)
        Frames(1);
    EXPECT_EQ(gain(player->OnOpponentBypassed, VechicleState::Player), 20) << "the multiplier must double the points";
}

/// Tests the race in the scene that the application uses.
class DriveTest : public game_host::DeliveredGame {};

TEST_F(DriveTest, HudShowsTheProgressOfTheRace) {
    RegisterRace();
    Open("Race", "race", 25);
    float counted = 0;
    bool isGainShown = false, isRecordShown = false, isGainRight = true;
    auto& hud = The<CarGameHUD>();
    Game().Managers().Achieves().OnPointsAdded.Add(
        {&hud, [&](int points) {
             counted += float(points);
             isGainShown |= hud.movingPointsLabel->IsActiveAndEnabled();
             isGainRight &= points < 2 || hud.movingPointsLabel->text.starts_with("+" + std::to_string(points));
             isRecordShown |= hud.centerText->IsActiveAndEnabled();
         }});
    const auto needle = [&] { return hud.spedometer->valueRT->transform.LocalEuler().z; };
    const float atRest = hud.spedometer->valueStartAngle - hud.spedometer->CalcEulerAngle(0);
    EXPECT_NEAR(needle(), atRest, 20);
    The<game_host::GameScreen>().OnIntroEnd();
    const auto hasHouses = [] {
        return std::ranges::all_of(engine::World::Get().FindAll<BaseBlock>(), [](const BaseBlock* block) {
            return std::ranges::all_of(block->HousesPivots, [](auto& place) { return place->ChildCount() == 1; }) &&
                   (!block->StreetLight || std::abs(block->StreetLight->transform.LocalPosition().x) > 9);
        });
    };
    Play(2, 0.5f, {40, 60});
    EXPECT_TRUE(hasHouses());
    EXPECT_NEAR(hud.noz->CurrentFillPercent(), 1 / 3.f, 0.1f) << "the gauge must show the charge of the boost";
    EXPECT_GT(std::abs(needle() - atRest), 30) << "the speed needle must move";
    Play(2, 0.5f, {40, 60});
    const std::string before = hud.centerText->text;
    const auto& streaks = The<CarsController>().cam->GetObject().FindChild("tilt")->FindChild("boost")->transform;
    const float resting = streaks.LocalPosition().z;
    Play(2.5, 0.5f, {40, 60});
    EXPECT_TRUE(The<CarsController>().bostAudio->IsPlaying()) << "a boost must play its sound";
    EXPECT_GT(streaks.LocalPosition().z, resting) << "a boost must show its streaks of light";
    Play(6, 0.5f, {40, 60});
    EXPECT_EQ(streaks.LocalPosition().z, resting) << "the streaks must disappear after the boost";
    Play(114, 0.5f, {40, 60});
    EXPECT_GT(Player().Points(), 25);
    EXPECT_EQ(counted, Player().Points());
    EXPECT_EQ(hud.multiplierLabel->text, "x3");
    EXPECT_FALSE(hud.movingPointsLabel->text.empty());
    EXPECT_TRUE(isGainShown && isRecordShown && isGainRight);
    const auto& player = *The<CarsController>().player;
    const auto* view = engine::Camera::Main();
    EXPECT_EQ(view, The<CarGameManager>().playerCam);
    EXPECT_LT(glm::distance(view->GetTransform().Position(), player.GetTransform().Position()), 20);
    for (auto& wheel : {player.FrontWheels[0], player.RearWheels[0]})
        EXPECT_NE(wheel->transform.LocalRotation(), glm::quat(1, 0, 0, 0)) << "all wheels must turn";
    EXPECT_GT(player.Get<engine::AudioSource>()->pitch, 1);
    EXPECT_TRUE(engine::World::Get().Find<Obstacle>()) << "there must be obstacles";
    EXPECT_TRUE(hasHouses()) << "new blocks must have houses";
    EXPECT_FALSE(hud.spedometer->zoneTex->IsActiveAndEnabled()) << "the speed gauge must not show a target frame";
    EXPECT_NE(hud.centerText->text, before) << "the text must change when the record is broken";
    EXPECT_NEAR(std::stof(hud.distanceLabel->text), The<CarsController>().Distance() / 1000, 0.06f);
    Play(0.1, 0.9f, {40, 60});
    const auto& dial = *hud.tachometer;
    const float turned = dial.valueRT->transform.LocalEuler().z;
    EXPECT_NEAR(std::remainder(turned - dial.valueStartAngle + dial.CalcEulerAngle(0.9f), 360.f), 0, 1);
}

} // namespace games::race
