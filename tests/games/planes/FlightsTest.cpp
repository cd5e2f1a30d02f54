#include "game_host/DeliveredGame.h"

#include "engine/core/Random.h"
#include "engine/core/Text.h"
#include "engine/render/Camera.h"
#include "engine/render/MeshRenderer.h"
#include "engine/sound/AudioListener.h"
#include "game_host/hud/ScoreLabel.h"
#include "games/flight/UIHelper.h"
#include "games/planes/aerostat/Aerostat.h"
#include "games/planes/aerostat/Item.h"
#include "games/planes/backdrop/ParallaxController.h"
#include "games/planes/hud/AerostatGameHUD.h"
#include "games/planes/hud/BeeGameHUD.h"
#include "games/planes/play/LightStream.h"
#include "games/planes/play/Plane.h"
#include "games/planes/play/StreamRenderer.h"
#include "games/planes/RegisterPlanes.h"
#include "games/planes/things/DestroyBoom.h"
#include "games/planes/things/ObstaclesManager.h"

namespace games::planes {

using engine::World;
using records::Frame;

/// Tests the flying games as they are shipped.
class FlightsTest : public game_host::DeliveredGame {
protected:
    void Start(const std::string& scene) {
        RegisterPlanes();
        Open(scene, engine::ToLower(scene));
        The<game_host::GameScreen>().OnIntroEnd();
    }

    /// Plays the balloon game. Checks that clouds, gulls and other objects in the sky appear outside the screen, at
    /// about the balloon's height.
    void Sail(double seconds, float value) {
        const float edge = flight::UIHelper::ViewportToWorld(1, 0).x;
        for (; seconds > 0; seconds -= 0.5) {
            Play(0.5, value, {20, 40});
            for (auto* flyer : World::Get().FindAll<ObstacleBase>()) {
                const glm::vec3 place = flyer->GetTransform().Position();
                const float last = std::exchange(lastX.try_emplace(flyer, -100.f).first->second, place.x);
                if (place.x < last) {
                    const glm::vec3 ahead = flyer->GetTransform().Rotation() * glm::vec3(0, 0, 1);
                    EXPECT_NEAR(ahead.x, flyer->rotateUp > 0 ? -1 : 0, 0.01f)
                        << "gulls must face their direction of flight";
                    continue;
                }
                ++skyObjects;
                EXPECT_GT(place.x, edge + 1) << "a cloud must be completely outside the screen when it appears";
                EXPECT_NEAR(place.y, The<Aerostat>().GetTransform().Position().y, 5.5f);
                EXPECT_EQ(std::ranges::count_if(flyer->looks, [](auto& look) { return look->IsActive(); }), 1);
            }
        }
    }
    int skyObjects = 0; ///< number of objects that have appeared in the sky

private:
    std::map<const ObstacleBase*, float> lastX; ///< x position of each object in the sky when Sail() last checked it
};

/// Tests the games in which a stream of light shows the target frame (the range that the player's value must reach).
class StreamTest : public FlightsTest, public testing::WithParamInterface<std::string> {};

TEST_P(StreamTest, CraftFliesInTheLightStreamWhileTheValueIsInTheTargetFrame) {
    Start(GetParam());
    const auto isCarried = [this] {
        const glm::vec3 place = The<Plane>().GetTransform().Position();
        const auto stream = The<LightStream>().At(place.x);
        return stream.bottom <= place.y && place.y <= stream.top;
    };
    const auto& ground = The<ParallaxController>().FrontalGround->Get<engine::MeshRenderer>()->GetOrMakeOwnMaterial();
    const glm::vec2 start = ground.textureOffset;
    for (auto* strip : World::Get().FindAll<PlaneSizer>()) {
        EXPECT_TRUE(strip->Get<engine::MeshRenderer>()->texture) << strip->GetObject().Name();
        EXPECT_NEAR(strip->GetTransform().LocalScale().x * 5, flight::UIHelper::ViewportToWorld(1, 0).x, 0.01f);
    }
    EXPECT_LT(The<ParallaxController>().FrontalGround->HeightCoeff, 0.5f)
        << "the front strip may only cover the lower edge";
    int pickups = 0, helped = 0, stars = 0, loners = 0;
    Game().Managers().Achieves().OnPositivePointsAdded.Add(engine::Callback<int>([&](int count) { helped += count; }));
    for (int i = 0; i < 600; ++i) {
        Play(0.1, 0.3f, {20, 40});
        pickups += The<Plane>().CollectSource->IsPlaying();
        stars += World::Get().Find<DestroyBoom>() != nullptr;
        for (auto* hostile : World::Get().FindAll<Hostile>())
            loners += hostile->IsCustom;
    }
    EXPECT_GT(stars, 0) << "effects must be visible when objects are collected";
    EXPECT_GT(loners, 0) << "there must also be single hostile objects";
    EXPECT_GT(pickups, 0) << "collecting must play a sound";
    EXPECT_GT(helped, 0) << "achievements must count collected objects";
    std::vector<engine::Instance> pieces;
    World::Get().Find<StreamBand>()->AddInstances({}, pieces);
    EXPECT_GT(pieces.front().rows[1].y, 1.9f) << "the stream must be as wide as the target frame";
    EXPECT_NE(ground.textureOffset, start);
    EXPECT_TRUE(isCarried());
    const float points = Player().Points();
    EXPECT_GT(points, 20);
    Player().SetMaxPoints(5000);
    for (auto* label : World::Get().FindAll<game_host::ScoreLabel>())
        EXPECT_EQ(label->Get<widgets::Label>()->text,
                  engine::Format("{0:0}", label->kind == game_host::ScoreKind::Points ? points : 5000));
    const auto nose = [this] { return The<Plane>().GetTransform().Rotation() * glm::vec3(0, 0, 1); };
    Play(0.2, 0.7f, {20, 40});
    EXPECT_GT(nose().y, 0.1f) << "the craft must point upwards while it climbs";
    Play(10, 0.7f, {20, 40});
    EXPECT_NEAR(nose().y, 0, 0.05f);
    EXPECT_FALSE(isCarried());
    const float outside = Player().Points();
    int stings = 0;
    for (int i = 0; i < 500; ++i) {
        Play(0.1, 0.62f, {20, 40}); // flies at the height of the upper obstacle of each pair
        stings += The<Plane>().DamageSource->IsPlaying();
    }
    EXPECT_LE(Player().Points(), outside) << "there must be no points outside the target frame";
    EXPECT_GT(stings, 0);

    const double turn = Status().CurrentGameTime() + 20;
    session.device.course = [turn](double time) { return time < turn ? Frame{20, 40} : Frame{60, 80}; };
    Play(17, 0.7f, {20, 40});
    EXPECT_FALSE(isCarried()) << "the new part of the stream hasn't reached the craft yet";
    Play(30, 0.7f, {60, 80});
    EXPECT_TRUE(isCarried());
    EXPECT_GT(Player().Points(), outside) << "objects that have passed must be reused";
}

INSTANTIATE_TEST_SUITE_P(Flights, StreamTest, testing::Values("Plane", "Submarine", "Bee"));

TEST_F(FlightsTest, StrokesMoveAsFastAsTheLightStream) {
    Start("Plane");
    engine::Clock::Get().Advance(3600); // rounding errors grow with the game time
    frameTime = 1 / 60.;
    const auto positions = [] {
        std::vector<engine::Instance> strokes;
        World::Get().Find<StreamStrokes>()->AddInstances({}, strokes);
        std::vector<float> result;
        for (auto& stroke : strokes)
            result.push_back(stroke.rows[0].w);
        return result;
    };
    Frames();
    for (int frame = 0; frame < 60; ++frame) {
        const float start = The<LightStream>().TravelledDistance();
        const auto before = positions();
        Play(frameTime, 0.3f, {20, 40});
        const auto after = positions();
        const float distance = The<LightStream>().TravelledDistance() - start;
        EXPECT_GT(distance, 0);
        for (size_t i = 0; i < after.size(); ++i)
            if (after[i] < before[i] + 5) { // otherwise, the stroke has left the screen and appears again on the right
                ASSERT_NEAR(before[i] - after[i], distance, 0.01f);
            }
    }
}

/// In some training methods, the target frame becomes much wider and narrower again.
TEST_F(FlightsTest, LightStreamHasSmoothEdgesWhereItsHeightChanges) {
    Start("Plane");
    const double turn = Status().CurrentGameTime() + 20;
    session.device.course = [turn](double time) { return time < turn ? Frame{40, 50} : Frame{40, 100}; };
    Play(17, 0.45f, {40, 50});
    const auto& band = *World::Get().Find<StreamBand>();
    std::vector<engine::Instance> pieces;
    band.AddInstances({}, pieces);
    EXPECT_GT(pieces.back().rows[1].y, 2 * pieces.front().rows[1].y);
    const auto cornerOf = [&](const engine::Instance& piece, glm::vec2 uv) {
        const auto corner = std::ranges::find(band.GetMesh()->Vertices(), uv, &engine::Mesh::Vertex::uv)->position;
        return glm::vec2(glm::dot(piece.rows[0], {corner, 1}), glm::dot(piece.rows[1], {corner, 1}));
    };
    for (size_t i = 1; i < pieces.size(); ++i)
        for (const float edge : {0, 1})
            ASSERT_LT(glm::distance(cornerOf(pieces[i - 1], {1, edge}), cornerOf(pieces[i], {0, edge})), 0.001f);
}

/// The parameters are the game, the path of its propeller, and the propeller's speed in degrees per second.
class PropellerTest : public FlightsTest,
                      public testing::WithParamInterface<std::tuple<const char*, const char*, float>> {};

TEST_P(PropellerTest, TurnsEvenly) {
    const auto [game, path, speed] = GetParam();
    Start(game);
    frameTime = 1 / 60.;
    const auto& propeller = The<Plane>().GetObject().FindChild(path)->transform;
    for (int frame = 0; frame < 240; ++frame) { // longer than the animation, which repeats every 3 s
        const float before = propeller.LocalEuler().z;
        Frames();
        ASSERT_NEAR(std::abs(std::remainder(propeller.LocalEuler().z - before, 360.f)), speed / 60, 1);
    }
}

INSTANTIATE_TEST_SUITE_P(Flights, PropellerTest,
                         testing::Values(std::tuple("Plane", "figure/plane/body/propeller", 1080),
                                         std::tuple("Submarine", "figure/boat/body/screw", 480)));

TEST_F(FlightsTest, BeeGameShowsLivesAndOffersHeartsToCollect) {
    Start("Bee");
    EXPECT_EQ(The<BeeGameHUD>().LifeBar->Value(), 1);
    Player().SetLives(2);
    EXPECT_EQ(The<BeeGameHUD>().LabelLives->text, "2");
    Player().SetLastPointsPerLive(5);
    EXPECT_FLOAT_EQ(The<BeeGameHUD>().LifeBar->Value(), 0.25f);
    int hearts = 0;
    for (int i = 0; i < 30; ++i) {
        Play(1, 0.9f, {0, 20}); // flies too high to collect hearts
        for (auto* each : World::Get().FindAll<Friendly>())
            hearts += each->Type == game_host::EntityType::Heart;
    }
    EXPECT_GT(hearts, 0);
}

TEST_F(FlightsTest, BalloonReachesNewLevelsByCollectingItems) {
    Start("Aerostat");
    auto& balloon = The<Aerostat>();
    const auto& flame = balloon.StateShapes[0]->flame.front().Flame->startSize;
    const auto lean = [&](int axis = 0) {
        return std::remainder(balloon.aerostatVisual->transform.LocalEuler()[axis], 360.f);
    };
    Sail(5, 0.3f);
    EXPECT_NEAR(lean(), lean(2), 0.01) << "the balloon must swing freely";
    EXPECT_GT(flame.max, 0);
    EXPECT_TRUE(balloon.burnerAudio->IsPlaying());
    EXPECT_GT(Player().Height(), 500) << "the flight must start above the ground";
    EXPECT_FALSE(balloon.alertSound->IsPlaying());
    std::vector<int> rings; ///< seconds in which the alert was playing
    for (int second = 0; second < 90; ++second) {
        Sail(1, 0.7f);
        if (balloon.alertSound->IsPlaying())
            rings.push_back(second);
    }
    ASSERT_FALSE(rings.empty()) << "the alert must play near the ground";
    EXPECT_GT(rings.back(), rings.front() + 25) << "the alert must be repeated while the ground is near";
    EXPECT_LT(rings.size(), 15u) << "the alert must not play too often";
    EXPECT_EQ(flame.max, 0);
    EXPECT_FALSE(balloon.StateShapes[0]->additionalFlames[0]->IsActive());
    const float dusk = engine::Camera::Main()->background.b;
    Sail(150, 0.3f);
    EXPECT_GT(skyObjects, 40);
    EXPECT_LT(engine::Camera::Main()->background.b, dusk) << "the sky must darken with the altitude";
    auto& display = The<AerostatGameHUD>();
    EXPECT_EQ(display.LabelVelocity->text, engine::Format("{0:F1} km", Player().Height() / 1000));
    EXPECT_FLOAT_EQ(display.LevelsSlider->slider->Value(), Player().Height() / 12000);
    EXPECT_EQ(display.DeviceSlider->deviceFrame->Height(), 34 + 86) << "the target frame must cover a fifth of the bar";
    EXPECT_TRUE(display.LabelAdditionalPoints->text.ends_with(" 250")) << display.LabelAdditionalPoints->text;
    EXPECT_GT(display.LabelAdditionalPoints->color.a, 0)
        << "the points to the next level must be visible after collecting";
    EXPECT_FALSE(display.LabelVelocityAdditional->IsActiveAndEnabled())
        << "the hint must be hidden at the right altitude";
    const auto markAt = [&](size_t level) {
        return display.LevelsSlider->level[level].Rect->GetTransform().Position().y;
    };
    EXPECT_GT(markAt(1), markAt(0));
    for (auto& mark : display.LevelsSlider->entity)
        EXPECT_GT(mark.Rect->AnchorMin().y, 0) << "the mark must be at the altitude at which the objects appear";
    EXPECT_GT(Player().State(), 0);
    EXPECT_EQ(display.LevelsSlider->handleImage->sprite->name, engine::Format("balloon-{0}", Player().State() + 1));
    for (int level = 0; level < 4; ++level)
        EXPECT_EQ(balloon.StateShapes[size_t(level)]->GetObject().IsActive(), level == Player().State()) << level;
    const float height = balloon.GetTransform().Position().y;
    EXPECT_GT(height, 10);
    EXPECT_NEAR(engine::Camera::Main()->GetTransform().Position().y, height, 2) << "the camera must follow the balloon";
    EXPECT_NEAR(World::Get().FindObject("sky/space")->transform.Position().y, height, 2)
        << "the stars must follow the balloon";
    EXPECT_GT(Player().Points(), 120) << "there must be items at all altitudes";
    EXPECT_LT(World::Get().FindAll<Item>(true).size(), 4u) << "items must be reused";
    EXPECT_LT(World::Get().FindAll<ObstacleBase>(true).size(), 25u);
    for (auto* item : World::Get().FindAll<Item>())
        EXPECT_TRUE(item->States[size_t(Player().State())]->IsActive())
            << "items must have the look for the balloon's level";

    EXPECT_TRUE(balloon.propellerAudio->IsPlaying()) << "the third level must have a propeller";
    EXPECT_FALSE(balloon.burnerAudio->IsPlaying());
    EXPECT_NEAR(lean(), -11, 1) << "the balloon must pitch up while it climbs";
    Sail(10, 0.7f);
    EXPECT_GT(lean(), 0);
    int highest = 0;
    Game().Managers().Achieves().OnCustomPointsAdded.Add({&balloon, [&](int, int) { ++highest; }});
    Player().SetPoints(250);
    Sail(10, 0.3f);
    EXPECT_EQ(highest, 1) << "the last level must be counted once";
}

TEST_F(FlightsTest, PassingObjectsAreHeardNowAndThenButNotDuringPauses) {
    engine::Random::Shared().Seed(1);
    Start("Aerostat");
    const auto isHeard = [this](const ObstacleBase& flyer) {
        auto* sound = flyer.Get<engine::AudioSource>();
        const glm::vec3 listener = The<engine::AudioListener>().GetTransform().Position();
        return sound && sound->IsPlaying() && sound->volume > 0 &&
               glm::distance(listener, flyer.GetTransform().Position()) < sound->maxDistance;
    };
    std::set<std::string> clips;
    std::set<const ObstacleBase*> heard;
    int count = 0;
    for (int second = 0; second < 300; ++second) {
        Play(1, second % 3 ? 0.3f : 0.5f, {20, 40});
        for (auto* flyer : World::Get().FindAll<ObstacleBase>()) {
            if (!isHeard(*flyer)) {
                heard.erase(flyer);
                continue;
            }
            if (!heard.insert(flyer).second)
                continue;
            ++count;
            clips.insert(flyer->Get<engine::AudioSource>()->clip.Name());
            The<game_host::GameScreen>().OnExit();
            Play(1, 0.3f, {20, 40});
            EXPECT_FALSE(isHeard(*flyer));
            The<game_host::GameScreen>().OnQuitNo();
            Play(0.1, 0.3f, {20, 40});
            EXPECT_TRUE(isHeard(*flyer)) << "the sound must continue after the pause";
        }
    }
    EXPECT_EQ(clips.size(), 3u) << "gulls, clouds and balloons must have sounds";
    EXPECT_LT(count, 20) << "most objects must be silent";
}

/// After some days, the application's clock shows a number that `float` can't represent exactly enough.
TEST_F(FlightsTest, BalloonSwingsSmoothlyAfterDaysOfUse) {
    auto& clock = engine::Clock::Get();
    constexpr double maxFrameTime = 0.1, days = 13;
    while (clock.Time() < days * 24 * 3600) {
        clock.Advance(maxFrameTime);
        clock.BeginFrame();
    }
    Start("Aerostat");
    const auto swing = [this] { return The<Aerostat>().aerostatVisual->transform.LocalEuler().y; };
    for (int i = 0; i < 20; ++i) {
        const float before = swing();
        Frames();
        EXPECT_NEAR(std::abs(swing() - before), frameTime, 0.01) << "the balloon must turn by one degree per second";
    }
}

/// The balloon's burner is on while the player's value is in the required range. During a pause, the value is unknown,
/// so the burner must be off.
TEST_F(FlightsTest, BalloonDoesNotIndicateTheValueDuringPauses) {
    Start("Aerostat");
    auto& balloon = The<Aerostat>();
    auto& screen = The<game_host::GameScreen>();
    const auto burns = [&] {
        EXPECT_EQ(balloon.StateShapes[0]->additionalFlames[0]->IsActive(), balloon.burnerAudio->IsPlaying());
        return balloon.burnerAudio->IsPlaying();
    };
    const auto calibrate = [&](records::EDeviceCalibrationState state) {
        session.Change([=](auto& device) { device.calibration = state; });
    };
    for (int i = 0; i < 2; ++i) {
        Play(5, 0.3f, {20, 40});
        EXPECT_TRUE(burns()) << "the burner must work again after the quit dialog";
        screen.OnExit();
        Play(1, 0.3f, {20, 40});
        EXPECT_FALSE(burns());
        screen.OnQuitNo();
    }
    for (int second = 0; second < 60 && !balloon.alertSound->IsPlaying(); ++second)
        Play(1, 0.7f, {20, 40});
    EXPECT_TRUE(balloon.alertSound->IsPlaying());
    calibrate(records::EDeviceCalibrationState::RUNNING);
    Play(5, 0.3f, {20, 40});
    EXPECT_FALSE(burns());
    EXPECT_FALSE(balloon.alertSound->IsPlaying()) << "no alert may play during calibration";
    calibrate(records::EDeviceCalibrationState::READY);
    Play(1, 0.3f, {20, 40});
    EXPECT_TRUE(burns());
}

} // namespace games::planes
