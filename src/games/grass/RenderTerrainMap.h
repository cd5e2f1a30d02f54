#pragma once

#include "engine/render/Camera.h"
#include "engine/render/Visual.h"

namespace games::grass {

/// A picture of the ground from above, for every shader: "_TerrainDiffuse", taken with half the width
/// "_OrthographicCamSize" around "_OrthographicCamPos". What it shall not show lies in another layer. It stands before
/// the grass in the scene, whose colours are taken from it.
class RenderTerrainMap : public engine::Component {
public:
    engine::Ref<engine::Camera> camToDrawWith; ///< looks straight down; none: the first one below this object
    int layer = -1; ///< a bit for each layer in the picture
    std::vector<engine::Ref<engine::Visual>> renderers; ///< the ground
    int resolution = 512;
    float adjustScaling = 2.5f; ///< the ground's diagonal against half the picture's width
    bool realTimeDiffuse = false; ///< anew in each frame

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
