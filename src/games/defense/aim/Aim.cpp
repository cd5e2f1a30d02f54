#include "games/defense/aim/Aim.h"

#include "engine/physics/Physics.h"
#include "games/defense/aim/Angles.h"

namespace games::defense {

void Aim::OnGameEntered() {
    const glm::vec3 player = PlayerTransform->transform.Position();
    GetTransform().SetPosition({player.x, 0, player.z});
    frameAngleLR = {YawTowards(*leftBorder), YawTowards(*rightBorder)};
    frameArea->SetMaxLRBounds();
}

float Aim::YawTowards(const engine::Object& border) const {
    const auto& pivot = columnAreaPivot->transform;
    const glm::vec3 place = pivot.Position();
    const float away = glm::length(place);
    const glm::vec3 from = away > 1e-5f ? place / away : glm::vec3(0);
    const glm::vec3 point(targetPosition->transform.Position().x, 0, border.transform.Position().z);
    return AngleBetween(point - from, pivot.Forward()) - 90;
}

void Aim::OnGameTick(float seconds) {
    ScanTick(seconds);
    const auto frame = Device().ReadCurrentFrame();
    SetAreaToFrame(float(frame.bottom) / 100, float(frame.top) / 100);
    SetYaw(*columnAreaPivot, YawAt(Device().ReadValueF()));
}

void Aim::SetAreaToFrame(float bottom, float top) {
    const float width = top - bottom;
    SetYaw(*frameAreaPivot, YawAt(bottom + width * 0.5f));
    frameArea->SetSizeAngle(width * (frameAngleLR.y - frameAngleLR.x) * 0.5f);
    frameArea->SetScaleSize(width * (leftBorder->transform.Position().z - rightBorder->transform.Position().z));
}

void Aim::SetYaw(engine::Object& pivot, float yaw) {
    const glm::vec3 angles = pivot.transform.Euler();
    pivot.transform.SetLocalEuler({angles.x, yaw, angles.z});
}

void Aim::ScanTick(float seconds) {
    scanTimer -= seconds;
    if (scanTimer >= 0)
        return;
    scanTimer += 1 / float(scanFreqency);
    Scan();
}

void Aim::Scan() {
    const AimArea& widest = columnArea->distance > frameArea->distance ? *columnArea : *frameArea;
    const size_t count =
        engine::Physics::Get().OverlapSphere(widest.GetTransform().Position(), widest.distance, colliders, mask);
    objectsToShoot.clear();
    objectsToFail.clear();
    for (size_t i = 0; i < count; ++i) {
        auto& object = colliders[i]->GetObject();
        if (IsInSightColumn(object))
            (IsInSightFrame(object) ? objectsToShoot : objectsToFail).emplace_back(&object);
    }
}

const Aim::Objects& Aim::RemoveDestroyed(Objects& objects) {
    std::erase_if(objects, [](auto& object) { return !object; });
    return objects;
}

} // namespace games::defense
