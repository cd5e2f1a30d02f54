#include "games/planes/things/ObstaclesManager.h"

#include "engine/core/Random.h"
#include "engine/render/Camera.h"
#include "game_host/core/ApplicationManager.h"
#include "games/flight/UIHelper.h"
#include "games/planes/settings/AerostatSettings.h"

namespace games::planes {

using engine::Camera;
using engine::Random;
using flight::UIHelper;
using game_host::ApplicationManager;

void ObstaclesManager::InitEntities() {
    if (!OnlyPooled) {
        if (ItIsBee) {
            hearts = CreatePool(0);
            for (size_t i = 1; i < 4; ++i)
                pickups.push_back(CreatePool(i));
        }
        for (int i = 0; i < initialPoolSize; ++i) {
            CreateHostile(false);
            CreateHostile(true);
            if (!ItIsBee)
                CreateFriendly();
        }
    }
    if (ApplicationManager::Instance().Configs().GameType() == game_host::EGameType::Aerostat)
        for (const Obstacle& each : obstacle)
            if (auto container =
                    PooledObstacleContainer<ObstacleBase>::Find(AerostatConfig(), each.ConfigId, each.Template))
                background.push_back(std::move(*container));
    isInited = true;
}

void ObstaclesManager::CreateHostile(bool custom) {
    auto* hostile = engine::World::Get().Instantiate(*TemplateHostile, World).Get<Hostile>();
    hostile->IsCustom = custom;
    flight::StartFlyingLeft(hostile->GetObject(), Config().HostileObjectsMoveSpeed);
    hostile->Stop();
    hostile->GetObject().SetName("Hostile" + std::to_string(hostiles.size()));
    hostiles.push_back(hostile);
}

void ObstaclesManager::CreateFriendly() {
    auto& original = *TemplatesFriendly[friendlies.size() % TemplatesFriendly.size()];
    auto* friendly = engine::World::Get().Instantiate(original, World).Get<Friendly>();
    SetupEntity(*friendly);
    friendlies.push_back(friendly);
}

std::unique_ptr<ObstaclesManager::FriendlyPool> ObstaclesManager::CreatePool(size_t index) {
    auto pool = std::make_unique<FriendlyPool>(TemplatesFriendly[index], initialPoolSize);
    for (auto& friendly : pool->GetAll())
        SetupEntity(*friendly);
    return pool;
}

void ObstaclesManager::SetupEntity(Friendly& entity) const {
    entity.GetObject().SetParent(World);
    flight::StartFlyingLeft(entity.GetObject(), Config().FriendlyObjectsMoveSpeed * (1 + entity.SpeedAmplifier));
    entity.Stop();
}

void ObstaclesManager::OnGameTick(float seconds) {
    if (!isInited || stopGenerate)
        return;
    if (!OnlyPooled)
        SpawnDueFlyers(seconds);
    SpawnDueBackgroundObjects(seconds);
}

void ObstaclesManager::SpawnDueFlyers(float seconds) {
    if (hostileTime.Advance(seconds, Config().HostileSpawningTime))
        AddHostile();
    if (hostileRandomTime.Advance(seconds, Config().HostileCustomSpawningTime))
        AddCustomHostile();
    if (friendlyTime.Advance(seconds, FriendlySpawnInterval()))
        AddFriendly();
    if (ItIsBee && heartTime.Advance(seconds, Config().HeartSpawningTime))
        SpawnFrom(*hearts);
}

/// Returns the interval at which friendly objects appear, in seconds. In the bee game, the interval is shorter if the
/// target frame (the range that the player's value must reach) is wider.
float ObstaclesManager::FriendlySpawnInterval() const {
    const float interval = Config().FriendlySpawningTime;
    if (!ItIsBee)
        return interval;
    const auto frame = Device().ReadCurrentFrame();
    return interval - interval * Config().FriendlySpawningZoneCoeff * float(frame.top - frame.bottom) / 100;
}

/// Makes up to two inactive hostile objects fly towards the player's craft: the first below the area where the player
/// should keep the craft, the second above it.
void ObstaclesManager::AddHostile() {
    int level = -1;
    for (size_t i = 0; i < hostiles.size() && level <= 1; ++i) {
        if (hostiles[i]->IsActive() || hostiles[i]->IsCustom)
            continue;
        hostiles[i]->Level = level;
        hostiles[i]->Play();
        level += 2;
    }
    if (level == 1) // only one inactive object was found, so create another one for the next call
        CreateHostile(false);
}

void ObstaclesManager::AddCustomHostile() {
    for (auto& hostile : hostiles)
        if (hostile->IsCustom && !hostile->IsActive())
            return hostile->Play();
    CreateHostile(true);
}

void ObstaclesManager::AddFriendly() {
    if (ItIsBee)
        return SpawnFrom(*Random::Shared().Pick(pickups));
    for (auto& friendly : friendlies)
        if (!friendly->IsActive())
            return friendly->Play();
}

void ObstaclesManager::SpawnFrom(FriendlyPool& pool) const {
    Friendly& friendly = pool.Get();
    if (friendly.GetObject().Parent() != World) // the pool has just created the object
        SetupEntity(friendly);
    friendly.Play();
}

void ObstaclesManager::SpawnDueBackgroundObjects(float seconds) {
    for (auto& container : background)
        if (!container.CanAppearAt(Player().Height()))
            container.ObstacleTime.Reset();
        else if (container.ObstacleTime.Advance(seconds, container.Config.SpawningTime))
            AddObstacle(container);
}

void ObstaclesManager::AddObstacle(PooledObstacleContainer<ObstacleBase>& container) {
    const auto& config = container.Config;
    const float height = Player().Height() * AerostatConfig().AltitudeMultiplier;
    const float offset = GetOffset() * config.OffsetMultiplier;
    const float y = Random::Shared().Range(height - offset, height + offset);
    const float z = Random::Shared().Range(config.DepthMin, config.DepthMax) + World->transform.Position().z;

    ObstacleBase& flyer = container.Get();
    flyer.GetObject().SetParent(World);
    flyer.GetTransform().SetPosition({GetStartX(z), y, z});
    flyer.SetEndX(GetEndX(z));
    flyer.SetSpeed(Random::Shared().Range(config.MoveSpeedMin, config.MoveSpeedMax));
    flyer.Play();
}

float ObstaclesManager::GetOffset() const {
    const Camera& camera = *Camera::Main();
    if (camera.orthographic)
        return camera.orthographicSize;
    const glm::vec3 place = World->transform.Position();
    return camera.ViewportToWorld(camera.WorldToViewport(place) + glm::vec3(0, 2, 1)).y - place.y;
}

float ObstaclesManager::GetStartX(float z) {
    const Camera& camera = *Camera::Main();
    const glm::vec2 screen = camera.SizeInPixels();
    return camera.orthographic ? UIHelper::ScreenToWorld(screen.x, 0).x + camera.orthographicSize / 2
                               : camera.ScreenToWorld({screen.x + 100, screen.y, z}).x;
}

float ObstaclesManager::GetEndX(float z) {
    const Camera& camera = *Camera::Main();
    return camera.orthographic ? UIHelper::ScreenToWorld(0, 0).x - camera.orthographicSize / 2
                               : camera.ScreenToWorld({-150, float(camera.SizeInPixels().y), z}).x;
}

} // namespace games::planes
