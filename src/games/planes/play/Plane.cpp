#include "games/planes/play/Plane.h"

#include "engine/physics/Collider.h"
#include "framework/core/GameInterfaces.h"
#include "games/flight/UIHelper.h"

namespace games::planes {

using namespace framework::core;
using flight::UIHelper;

void Plane::InitTarget(engine::Object* aim) {
    target = aim;
    if (target)
        target->transform.SetLocalPosition(GetTransform().LocalPosition() + glm::vec3(10, 0, 0));
}

void Plane::OnGameTick(float seconds) {
    UpdateAltitude();
    Glide(seconds);
}

void Plane::UpdateAltitude() {
    const float percent = std::clamp(float(Device().ReadValue()), PercentageAltitudeMin, PercentageAltitudeMax);
    altitude = UIHelper::GetVerticalScreenPosition(percent, false).y;
    if (!target)
        return;
    const glm::vec3 place = target->transform.Position();
    target->transform.SetPosition({place.x, altitude, place.z});
}

void Plane::Glide(float seconds) {
    const glm::vec3 place = GetTransform().Position();
    const glm::vec3 wanted(UIHelper::GetPlayerStartOffset(), altitude, place.z);
    GetTransform().SetPosition(
        engine::SmoothDamp(place, wanted, velocity, Config().SubmarineSmoothPositionTime, seconds));
    if (!target)
        return;
    const auto nose = engine::LookRotation(target->transform.Position() - GetTransform().Position());
    GetTransform().SetRotation(
        engine::Slerp(GetTransform().Rotation(), nose, seconds * Config().SubmarineSmoothRotationTime));
}

void Plane::OnTriggerEnter(engine::Collider& other) {
    engine::Object& thing = other.GetObject();
    if (auto* danger = thing.Get<IDamagable>())
        OnHit(danger->Damage());
    if (auto* bomb = thing.Get<IExplosible>()) {
        bomb->Explode();
        if (DamageSource)
            DamageSource->Play();
    }
    if (auto* help = thing.Get<IAidable>())
        OnAid(thing.Get<Base>()->Type, help->Aid());
    if (auto* pickup = thing.Get<ICollectable>()) {
        pickup->Collect();
        if (CollectSource)
            CollectSource->Play();
    }
}

} // namespace games::planes
