#include "games/hunt/scope/ScopeProgress.h"

namespace games::hunt {

using engine::Clamp01;

void ScopeProgress::OnGameEntered() {
    EnemyCollection::Instance()->FirstEnemyChanged.Add({this, &ScopeProgress::OnFirstEnemyChanged});
    scopeDiameter = HuntSettings().CircleScopeSize;
}

void ScopeProgress::OnFirstEnemyChanged(EnemyControl*) {
    progress = zoneType == records::EFrameZoneType::GREEN ? 0.5f : 0;
}

void ScopeProgress::SetPosition(float value, records::EFrameZoneType zone, float size) {
    position = std::clamp(value, -1.f, 1.f);
    zoneType = zone;
    zoneSize = Clamp01(size);
}

void ScopeProgress::AddProgress(float value) {
    if (!IsProgressFull())
        progress = Clamp01(progress + value);
}

} // namespace games::hunt
