#pragma once

#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"

namespace games::grass {

/// Renders the ground from above into a texture, the global shader value "_TerrainDiffuse". The texture covers a square
/// around "_OrthographicCamPos" with a width of twice "_OrthographicCamSize". Put objects that don't belong to the
/// ground into another layer. Place this object before the grass in the scene, because the grass takes its colours from
/// the texture.
class RenderTerrainMap : public engine::Component {
public:
    /// Must look straight down. If null, the first camera on this object or its children is used.
    engine::Ref<engine::Camera> camToDrawWith;
    int layer = -1; ///< mask of the layers that are rendered
    std::vector<engine::Ref<engine::Renderer>> renderers; ///< renderers of the ground
    int resolution = 512;
    float adjustScaling = 2.5f; ///< ratio of the ground's diagonal to half the map's width
    bool realTimeDiffuse = false; ///< renders the ground in each frame instead of once

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void OnBeforeDraw();
    engine::Bounds GroundBounds() const;
    void DrawDiffuseMap();

    bool isDrawn = false;

    BOOST_DESCRIBE_CLASS(RenderTerrainMap, (Component),
                         (camToDrawWith, layer, renderers, resolution, adjustScaling, realTimeDiffuse), (), ())
};

} // namespace games::grass
