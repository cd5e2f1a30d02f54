#include "games/planes/aerostat/Aerostat.h"

#include "engine/core/Clock.h"
#include "engine/core/Random.h"
#include "engine/core/Rounding.h"
#include "engine/render/Camera.h"
#include "engine/scene/World.h"
#include "framework/core/ComponentTargetFollower.h"
#include "framework/core/GameInterfaces.h"
#include "games/planes/settings/AerostatSettings.h"

namespace games::planes {

using engine::Camera;
using engine::SmoothDamp;
using namespace framework::core;

/// Except near the ground, the balloon stays between these fractions of the screen's height, measured from the top.
static constexpr float cameraPercentMin = 0.44f, cameraPercentMax = 0.56f;

void Aerostat::InitTarget(engine::Object* aim) {
    target = aim;
    const auto& config = AerostatConfig();
    GetTransform().SetLocalPosition(
        {GetTransform().Position().x, config.AltitudeMultiplier * float(config.AltitudeStart), 0});
    auto* follower = Camera::Main()->Get<ComponentTargetFollower>();
    if (Camera::Main()->orthographic || !follower)
        return;
    follower->SetEnabled(true);
    follower->SetTargetAndPlay(&GetObject());
}

void Aerostat::OnGameEntered() {
    Player().OnGroundNear.Add({this, &Aerostat::GroundNearEventHandler});
    Player().OnStateChanged.Add({this, &Aerostat::OnModelStateChangedHandler});
    for (auto& shape : StateShapes)
        shape->Init();
    altitude = float(AerostatConfig().AltitudeStart);
    UpdateHeight(altitude);
    OnModelStateChangedHandler();
}

void Aerostat::OnGamePauseChanged(bool isPaused) {
    if (isPaused)
        StopBurnerEffects();
}

/// Stops the flames, and the sounds of the burner and the propeller. They signal that the player's value is in the
/// target frame, so they must not continue during a pause.
void Aerostat::StopBurnerEffects() {
    for (auto* sound : {burnerAudio.Get(), propellerAudio.Get()})
        if (sound)
            sound->Stop();
    for (auto& shape : StateShapes)
        shape->SetFlameEnabled(false);
}

/// Changes `altitude` every ControlFrameRate seconds. The balloon accelerates upwards if the player's value is in the
/// target frame, and downwards otherwise. The altitude doesn't change during pauses or while a sensor isn't ready.
void Aerostat::OnFixedStep(float seconds) {
    if (!IsInGame() || Status().IsMenuPaused())
        return;
    time += seconds;
    if (time <= AerostatConfig().ControlFrameRate)
        return;
    time = 0;
    UpdateControl();
    UpdateThrust(seconds);
    altitude =
        std::clamp(altitude + thrust, std::min(float(AerostatConfig().AltitudeMin), MaxAltitude()), MaxAltitude());
}

void Aerostat::UpdateControl() {
    const bool isInFrame = Device().ReadCurrentFrame().Contains(Device().ReadValue());
    const bool burns = Device().IsConnected() && Status().IsDevicesReady() && isInFrame;
    const auto play = [this](engine::AudioSource* sound, bool on) {
        if (!sound || sound->IsPlaying() == on)
            return;
        sound->volume = volume;
        on ? sound->Play() : sound->Stop();
    };
    play(burnerAudio, burns && !HasPropeller());
    play(propellerAudio, burns && HasPropeller());
    moveUp = burns && CanMoveUp(1);
    StateShapes[size_t(Player().State())]->SetFlameEnabled(moveUp);
}

void Aerostat::UpdateThrust(float seconds) {
    const auto& config = AerostatConfig();
    if (!Status().IsDevicesReady())
        thrust = 0;
    else if (!moveUp)
        thrust -= thrust > config.PlayerThrustDown ? config.PlayerDrag : 0;
    else if (CanMoveUp(config.AltitudeMaxMultiplierCoef))
        thrust += thrust < config.PlayerThrustUp ? config.PlayerDrag : 0;
    else // slow down near the maximum altitude
        thrust = engine::Lerp(thrust, config.PlayerThrustUp * config.AltitudeMaxMultiplierThrust, seconds);
}

bool Aerostat::CanMoveUp(float maxAltitudeCoef) const {
    return Player().Height() <= std::max(maxAltitudeCoef, 0.f) * MaxAltitude();
}

float Aerostat::MaxAltitude() const {
    return float(AerostatConfig().AltitudeLevels[size_t(Player().State())]);
}

void Aerostat::UpdateHeight(float height) {
    Player().SetHeight(height);
    CheckAltitude();
    Managers().Achieves().SetCustomTriggerPoints(engine::Truncate(height), 0);
}

void Aerostat::CheckAltitude() {
    Player().OnGroundNear(Player().Height() < float(AerostatConfig().AlertAltitude));
}

/// Makes the pilot wave while the balloon is near the ground (`isActive`). Also plays a warning sound, but not during
/// pauses and not too often, so that the player stays calm.
void Aerostat::GroundNearEventHandler(bool isActive) {
    if (characterAnimation)
        characterAnimation->SetBool("Wave", isActive);
    constexpr double minAlertInterval = 30; // seconds
    const double now = Status().CurrentGameTime();
    if (!isActive || Status().IsPaused() || !alertSound || now < nextAlertTime)
        return;
    alertSound->Play();
    nextAlertTime = now + minAlertInterval;
}

/// Moves the balloon smoothly towards `altitude`, and tilts it.
void Aerostat::OnLateFrame(float seconds) {
    if (!IsInGame())
        return;
    MoveTowardsAltitude(seconds);
    Swing(seconds);
}

void Aerostat::MoveTowardsAltitude(float seconds) {
    glm::vec3 place = GetTransform().Position();
    place.y = SmoothDamp(place.y, altitude * AerostatConfig().AltitudeMultiplier, velocityMove,
                         AerostatConfig().PlayerSmoothPositionTime, seconds);
    GetTransform().SetPosition(place);
    UpdateHeight(altitude);
    if (target)
        target->transform.SetPosition({target->transform.Position().x, place.y, place.z});
    SetCameraAltitude(seconds);
}

void Aerostat::Swing(float seconds) {
    const float swing = engine::PingPong(engine::Clock::Get().Time(), 20) - 10;
    if (!TiltFollowsThrust())
        return aerostatVisual->transform.SetLocalEuler({0.75f * swing, swing + 90, 0.75f * swing});
    const float pitch = thrust == 0 ? 0.f : moveUp ? -11.f : 11.f;
    angle = SmoothDamp(angle, pitch, velocitySwing, AerostatConfig().PlayerSmoothRotationTime, seconds);
    aerostatVisual->transform.SetLocalEuler({angle, swing + 90, 0.75f * swing});
}

void Aerostat::SetCameraAltitude(float seconds) {
    Camera& camera = *Camera::Main();
    if (!camera.orthographic)
        return;
    const float half = camera.orthographicSize;
    const float wanted = GetTransform().Position().y + half * (2 * GetPlayerOffsetPercent() - 1);
    glm::vec3 place = camera.GetTransform().Position();
    place.y =
        SmoothDamp(place.y, std::max(wanted, half), velocityCamera, AerostatConfig().CameraSmoothPositionTime, seconds);
    camera.GetTransform().SetPosition(place);
}

/// Returns the balloon's position as a fraction of the screen's height, measured from the top. While the balloon
/// climbs, it is slightly below the middle of the screen, so that more of the sky is visible. While it sinks, it is
/// slightly above the middle.
float Aerostat::GetPlayerOffsetPercent() const {
    if (!CanMoveUp(0.99f))
        return cameraPercentMax;
    const float limit = thrust > 0 ? AerostatConfig().PlayerThrustUp : -AerostatConfig().PlayerThrustDown;
    return std::clamp(0.5f + (limit != 0 ? thrust / limit : 0), cameraPercentMin, cameraPercentMax);
}

void Aerostat::OnTriggerEnter(engine::Collider& other) {
    engine::Object& thing = other.GetObject();
    if (auto* danger = thing.Get<IDamagable>()) {
        LosePoints(danger->Damage());
        if (auto* bomb = thing.Get<IExplosible>())
            bomb->Explode();
    }
    if (auto* help = thing.Get<IAidable>())
        GainPoints(help->Aid());
    UpgradeIfEnoughPoints();
    auto* pickup = thing.Get<ICollectable>();
    if (!pickup)
        return;
    pickup->Collect();
    if (auto* sound = Get<engine::AudioSource>(); sound && !collectAudios.empty())
        sound->PlayOneShot(engine::Random::Shared().Pick(collectAudios));
    SpawnEffect(collectEffect);
}

/// Upgrades the balloon to the next AerostatState if the player has enough points. Called at each collision.
void Aerostat::UpgradeIfEnoughPoints() {
    const int state = Player().State();
    if (state < StateMax && Player().Points() >= float(AerostatConfig().LevelPerPoints[size_t(state)]))
        Player().SetState(state + 1);
}

void Aerostat::OnModelStateChangedHandler() {
    const auto state = size_t(Player().State());
    for (size_t i = 0; i < StateShapes.size(); ++i)
        StateShapes[i]->GetObject().SetActive(i == state);
    if (state + 1 >= StateShapes.size())
        Managers().Achieves().AddCustomPoints(1, 0);
    SpawnEffect(upgradeEffect);
    if (TiltFollowsThrust())
        aerostatVisual->transform.SetLocalEuler({0, 90, 0});
}

void Aerostat::SpawnEffect(engine::Object* effect) {
    if (!effect)
        return;
    auto& copy = engine::World::Get().Instantiate(*effect, &GetObject());
    copy.transform.SetLocalPosition({0, 0, 0});
    copy.transform.SetLocalScale(glm::vec3(5));
}

} // namespace games::planes
