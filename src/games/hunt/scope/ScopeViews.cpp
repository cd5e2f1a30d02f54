#include "games/hunt/scope/ScopeViews.h"

#include "engine/core/Clock.h"

namespace games::hunt {

using records::EFrameZoneType;

void ScopeMover::OnGameTick(float) {
    const float range = HuntSettings().CircleScopeRange / 2.2f;
    crosshair->transform.SetLocalPosition({0, -range * ScopeProgress::Instance()->CurrentScopePosition(), 0});
}

engine::Routine ScopeRotate::Swing() {
    for (float side = 1;; side = -side) {
        co_await Turn(side * HuntSettings().MaxScopeRotateAngle, HuntSettings().ScopeRotateTime * 0.5f);
        co_await engine::NextFrame();
    }
}

engine::Routine ScopeRotate::Turn(float angle, float duration) {
    const glm::quat from = GetTransform().LocalRotation(), to = engine::AxisAngle({0, 0, 1}, angle);
    for (float elapsed = 0; elapsed < duration; elapsed += engine::Clock::Get().Delta()) {
        GetTransform().SetLocalRotation(engine::Lerp(from, to, elapsed / duration));
        if (scope)
            scope->transform.SetLocalRotation(glm::inverse(GetTransform().LocalRotation()));
        co_await engine::NextFrame();
    }
    GetTransform().SetLocalRotation(to);
}

void ScopeScaler::OnGameTick(float) {
    constexpr float divide = 5;
    const float scale = engine::Lerp(HuntSettings().ScopeScaleMin, HuntSettings().ScopeScaleDefault,
                                     ScopeProgress::Instance()->PositionNormalize());
    GetTransform().SetLocalScale(glm::vec3(scale / divide));
}

void ScopeColor::OnGameTick(float) {
    const auto zone = ScopeProgress::Instance()->ZoneType();
    if (zone == EFrameZoneType::GREEN)
        scopeRenderer->texture = greenScope;
    else if (zone == EFrameZoneType::ORANGE_DOWN || zone == EFrameZoneType::ORANGE_UP)
        scopeRenderer->texture = orangeScope;
    else if (zone == EFrameZoneType::RED_DOWN || zone == EFrameZoneType::RED_UP)
        scopeRenderer->texture = redScope;
}

void CircleScopeColor::OnGameTick(float) {
    const bool isFull = ScopeProgress::Instance()->IsProgressFull();
    leftScopeRenderer->texture = rightScopeRenderer->texture = isFull ? greenScope : blueScope;
    topScopeRenderer->texture = bottomScopeRenderer->texture = isFull ? greenScope : redScope;
}

void ScopeProgressView::OnGameTick(float) {
    const float away = HuntSettings().CircleScopeRange * 0.5f * (1 - ScopeProgress::Instance()->CurrentProgress());
    const auto place = [](engine::Object& mark, float height) {
        mark.transform.SetPosition(mark.Parent()->transform.Position() + glm::vec3(0, height, 0));
    };
    place(*topProgressView, away);
    place(*bottomProgressView, -away);
}

void AllScopeScale::OnGameEntered() {
    scopeRoot->transform.SetLocalScale(glm::vec3(HuntSettings().AllScopeScale));
}

void ScopeBillboard::OnFrame(float) {
    for (auto& object : scopeObjects)
        object->transform.LookAt(targetObject->transform.Position());
}

void TriangleDrawer::OnGameEntered() {
    heightFromCenter = HuntSettings().CircleScopeSize * 0.5f;
    centralAngle = 360 - 2 * HuntSettings().MaxScopeRotateAngle;
    Draw();
}

void TriangleDrawer::Draw() {
    const float half = glm::radians(centralAngle * 0.5f);
    const float x = heightFromCenter * std::cos(half), y = heightFromCenter * std::sin(half);
    std::vector<engine::Mesh::Vertex> vertices(3);
    vertices[1].position = {x, y, 0};
    vertices[2].position = {-x, y, 0};
    for (auto& vertex : vertices)
        vertex.normal = {0, 0, 1};
    Get<engine::MeshRenderer>()->mesh =
        std::make_shared<engine::Mesh>(std::move(vertices), std::vector<uint32_t>{0, 1, 2});
}

} // namespace games::hunt
