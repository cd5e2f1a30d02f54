#pragma once

#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"

namespace games::grass {

/// Renders the ground from above into a texture, from which the grass takes its colours. Place this object before the
/// grass in the scene, and put objects that don't belong to the ground into another layer.
///
/// Shaders can read the texture as the global value "_TerrainDiffuse". It covers a square around "_OrthographicCamPos"
/// with a width of twice "_OrthographicCamSize".
class RenderTerrainMap : public engine::Component {
public:
    /// Camera that renders the texture. Must look straight down. If null, the first camera on this object or its
    /// children is used.
    engine::Ref<engine::Camera> camToDrawWith;
    int layer = -1; ///< mask of the layers that are rendered
    std::vector<engine::Ref<engine::Renderer>> renderers; ///< renderers of the ground
    int resolution = 512;
    /// The texture covers a square whose width is the ground's diagonal, multiplied by 2 / adjustScaling.
    float adjustScaling = 2.5f;
    bool realTimeDiffuse = false; ///< if true, renders the ground in each frame, not only once

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void OnBeforeDraw();
    engine::Bounds GroundBounds() const;
    void DrawDiffuseMap();

    bool isMapDrawn = false;

    BOOST_DESCRIBE_CLASS(RenderTerrainMap, (Component),
                         (camToDrawWith, layer, renderers, resolution, adjustScaling, realTimeDiffuse), (), ())
};

} // namespace games::grass
