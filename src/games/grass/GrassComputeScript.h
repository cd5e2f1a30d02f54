#pragma once

#include "engine/render/ProceduralRenderer.h"
#include "games/grass/GrassPainter.h"
#include "games/grass/ShaderInteractor.h"

namespace games::grass {

/// Grass in the wind, which the graphics unit grows anew in each frame around the roots of a GrassPainter.
///
///     <object name="grass" layer="1"><GrassPainter ground="#hill" density="4"/><GrassComputeScript/></object>
///
/// Up to sixteen things with a ShaderInteractor bend it. With a RenderTerrainMap in the scene it has the colours and
/// the light of its ground. Its shaders tell what they make of the values here.
class GrassComputeScript : public engine::Component {
public:
    bool disableGOIfNotSupported = true; ///< the object; else it tries in any case
    engine::Ref<GrassPainter> grassPainter; ///< none: that of this object
    std::string computeShader = "kit/grass/grow.comp";
    std::string material = "kit/grass/blade"; ///< two shaders: .vert and .frag

    int allowedBladesPerVertex = 4; ///< around each root
    int allowedSegmentsPerBlade = 5;
    float grassRandomHeight = 0.25f;
    float bladeRadius = 0.2f; ///< how far from the root
    float bladeForwardAmount = 0.38f;
    float bladeCurveAmount = 2;
    float bottomWidth = 0.1f;
    float windSpeed = 10; ///< units a second
    float windStrength = 0.05f;
    float affectStrength = 1; ///< of what bends it
    float minFadeDistance = 40, maxFadeDistance = 60; ///< from the main camera
    engine::Color topTint{1}, bottomTint{0, 0, 1, 1}; ///< over the ground's colour
    bool castShadow = false;

    /// Some drivers promise what is needed here, and fail.
    static bool IsSupportedGpu(std::string gpuName);

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    bool CheckSupport();
    void MakeBuffers();
    void SetValues();
    void FindInteractors();
    void Grow();
    void TellInteractors();

    std::optional<engine::ShaderProgram> growing, drawing; ///< as authored
    std::optional<engine::ShaderProgram> ownGrowing; ///< while it is on
    engine::Ref<engine::ProceduralRenderer> blades;
    std::shared_ptr<engine::GpuBuffer> sourceVertBuffer, drawBuffer, argsBuffer;
    int dispatchSize = 0;
    std::vector<engine::Ref<ShaderInteractor>> interactors; ///< those that were there when it was switched on

    BOOST_DESCRIBE_CLASS(GrassComputeScript, (Component),
                         (disableGOIfNotSupported, grassPainter, computeShader, material, allowedBladesPerVertex,
                          allowedSegmentsPerBlade, grassRandomHeight, bladeRadius, bladeForwardAmount, bladeCurveAmount,
                          bottomWidth, windSpeed, windStrength, affectStrength, minFadeDistance, maxFadeDistance,
                          topTint, bottomTint, castShadow),
                         (), ())
};

} // namespace games::grass
