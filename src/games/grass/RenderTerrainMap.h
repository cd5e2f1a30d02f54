#pragma once

#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"

namespace games::grass {

/// Renders the ground from above into the global shader value "_TerrainDiffuse": an area around "_OrthographicCamPos"
/// with half the width "_OrthographicCamSize". Objects that the map must not show belong in another layer. Place this
/// object before the grass in the scene, because the grass takes its colours from the map.
class RenderTerrainMap : public engine::Component {
public:
    engine::Ref<engine::Camera> camToDrawWith; ///< looks straight down; null: the first camera on this object or below
    int layer = -1; ///< mask of the layers that the map shows
    std::vector<engine::Ref<engine::Renderer>> renderers; ///< the ground
    int resolution = 512;
    float adjustScaling = 2.5f; ///< ratio of the ground's diagonal to half the map's width
    bool realTimeDiffuse = false; ///< renders the map in each frame

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void OnBeforePicture();
    engine::Bounds GroundBounds() const;
    void DrawDiffuseMap();

    bool isDrawn = false;

    BOOST_DESCRIBE_CLASS(RenderTerrainMap, (Component),
                         (camToDrawWith, layer, renderers, resolution, adjustScaling, realTimeDiffuse), (), ())
};

} // namespace games::grass
