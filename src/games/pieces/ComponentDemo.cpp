#include "games/pieces/ComponentDemo.h"

#include "engine/core/Format.h"
#include "engine/scene/World.h"

namespace games::pieces {

static engine::Transform& TransformOf(framework::core::IPlayable& thing) {
    return dynamic_cast<engine::Component&>(thing).GetTransform();
}

void ComponentDemo::OnGameEntered() {
    for (auto& thing : passing)
        starts.push_back(TransformOf(*thing).Position());
    RestartPassingObjects();
    value->Initialize();
    Strike();
}

void ComponentDemo::RestartPassingObjects() {
    passed = 0;
    for (size_t i = 0; i < passing.size(); ++i) {
        passing[i]->Stop();
        TransformOf(*passing[i]).SetPosition(starts[i]);
        passing[i]->Play();
    }
}

void ComponentDemo::Strike() {
    if (standing) {
        standing->setDamage(0.4f);
        if (!standing)
            fallen->OnVariableChanged(++fallenTowerCount);
    } else {
        auto& built = engine::World::Get().Instantiate(*tower);
        standing = built.Get<defense::Fortification>();
        OnPrefabInstantiate(&built);
    }
    stopwatch->Enable(hitInterval);
}

void ComponentDemo::OnGameTick(float seconds) {
    passed += seconds;
    if (passed > passingTime)
        RestartPassingObjects();
    ShowMeasurements();
}

void ComponentDemo::ShowMeasurements() {
    const auto frame = Device().ReadCurrentFrame();
    value->SetProgressValues(Device().ReadValueF(), float(frame.top) * 0.01f, float(frame.bottom) * 0.01f);
    value->SetProgressColorType(Device().ReadColorGroup());
    distance->Value->text = engine::Format("{0:F1}", ruler->GetDistance());
    boxSize->Value->text = engine::Format("{0} x {1}", box->size.x, box->size.y);
}

} // namespace games::pieces
