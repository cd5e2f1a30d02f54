#include "games/pieces/PiecesShow.h"

#include "engine/core/Format.h"
#include "engine/scene/World.h"

namespace games::pieces {

static engine::Transform& PlaceOf(framework::core::IPlayable& thing) {
    return dynamic_cast<engine::Component&>(thing).GetTransform();
}

void PiecesShow::OnGameEntered() {
    for (auto& thing : passing)
        starts.push_back(PlaceOf(*thing).Position());
    SendPassing();
    value->Initialize();
    Strike();
}

void PiecesShow::SendPassing() {
    passed = 0;
    for (size_t i = 0; i < passing.size(); ++i) {
        passing[i]->Stop();
        PlaceOf(*passing[i]).SetPosition(starts[i]);
        passing[i]->Play();
    }
}

void PiecesShow::Strike() {
    if (standing) {
        standing->setDamage(0.4f);
        if (!standing)
            fallen->OnVariableChanged(++fallenCount);
    } else {
        auto& built = engine::World::Get().Instantiate(*tower);
        standing = built.Get<defense::Fortification>();
        OnPrefabInstantiate(&built);
    }
    stopwatch->Enable(strokeTime);
}

void PiecesShow::OnGameTick(float seconds) {
    passed += seconds;
    if (passed > passingTime)
        SendPassing();
    ShowMeasures();
}

void PiecesShow::ShowMeasures() {
    const auto frame = Device().ReadCurrentFrame();
    value->SetProgressValues(Device().ReadValueF(), float(frame.top) * 0.01f, float(frame.bottom) * 0.01f);
    value->SetProgressColorType(Device().ReadColorGroup());
    distance->Value->text = engine::Format("{0:F1}", ruler->GetDistance());
    boxSize->Value->text = engine::Format("{0} x {1}", box->size.x, box->size.y);
}

} // namespace games::pieces
