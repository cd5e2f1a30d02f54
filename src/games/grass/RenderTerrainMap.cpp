#include "games/grass/RenderTerrainMap.h"

#include "engine/render/RenderRegistry.h"
#include "engine/render/ShaderProgram.h"

namespace games::grass {

void RenderTerrainMap::OnCreated() {
    if (!camToDrawWith)
        camToDrawWith = GetObject().GetInSubtree<engine::Camera>();
    camToDrawWith->target = std::make_shared<engine::Texture>(resolution, resolution, engine::Texture::Format::Target);
    camToDrawWith->orthographic = true;
    camToDrawWith->layers = layer;
    camToDrawWith->SetEnabled(false); // it renders only when DrawDiffuseMap() calls Render()
}

void RenderTerrainMap::OnEnabled() {
    isMapDrawn = false;
    engine::RenderRegistry::Get().onBeforeDraw.AddUnique({this, &RenderTerrainMap::OnBeforeDraw});
}

void RenderTerrainMap::OnBeforeDraw() {
    if (!std::exchange(isMapDrawn, true) || realTimeDiffuse || !camToDrawWith->target->IsAlive())
        DrawDiffuseMap();
}

engine::Bounds RenderTerrainMap::GroundBounds() const {
    engine::Bounds bounds{GetTransform().Position()};
    for (auto& each : renderers)
        bounds = bounds.Union(each->WorldBounds());
    return bounds;
}

void RenderTerrainMap::DrawDiffuseMap() {
    const auto bounds = GroundBounds();
    auto& camera = *camToDrawWith;
    camera.orthographicSize = glm::length(bounds.extents * 2.f) / adjustScaling;
    camera.GetTransform().SetPosition(bounds.center + glm::vec3(0, bounds.extents.y + 5, 0));
    camera.Render();
    auto& shaders = engine::ShaderValues::Global();
    shaders.Set("_OrthographicCamSize", camera.orthographicSize);
    shaders.Set("_OrthographicCamPos", glm::vec4(camera.GetTransform().Position(), 0));
    shaders.Set("_TerrainDiffuse", camera.target);
}

/// Clears the shader values. Otherwise, grass in a later scene without a RenderTerrainMap would take its colours from
/// this ground.
void RenderTerrainMap::OnDisabled() {
    engine::RenderRegistry::Get().onBeforeDraw.Remove({this, &RenderTerrainMap::OnBeforeDraw});
    auto& shaders = engine::ShaderValues::Global();
    shaders.Set("_OrthographicCamSize", 0.f);
    shaders.Set("_TerrainDiffuse", std::shared_ptr<engine::Texture>());
}

} // namespace games::grass
