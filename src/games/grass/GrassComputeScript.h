#pragma once

#include "engine/render/ProceduralRenderer.h"
#include "games/grass/GrassPainter.h"
#include "games/grass/ShaderInteractor.h"

namespace games::grass {

/// Grass in the wind. A compute shader creates its blades in each frame, around the roots of a GrassPainter.
///
///     <object name="grass" layer="1"><GrassPainter ground="#hill" density="4"/><GrassComputeScript/></object>
///
/// Up to sixteen objects with a ShaderInteractor bend it. With a RenderTerrainMap in the scene, it takes the colours
/// and the light of its ground. The shaders define what exactly the values below do.
class GrassComputeScript : public engine::Component {
public:
    bool disableGOIfNotSupported = true; ///< disables the object if the GPU is unsuitable; false: tries anyway
    engine::Ref<GrassPainter> grassPainter; ///< null: this object's
    std::string computeShader = "kit/grass/grow.comp";
    std::string material = "kit/grass/blade"; ///< two shaders: .vert and .frag

    int allowedBladesPerVertex = 4; ///< around each root
    int allowedSegmentsPerBlade = 5;
    float grassRandomHeight = 0.25f;
    float bladeRadius = 0.2f; ///< greatest distance from the root
    float bladeForwardAmount = 0.38f;
    float bladeCurveAmount = 2;
    float bottomWidth = 0.1f;
    float windSpeed = 10; ///< units per second
    float windStrength = 0.05f;
    float affectStrength = 1; ///< strength of the ShaderInteractors
    float minFadeDistance = 40, maxFadeDistance = 60; ///< distances from the main camera
    engine::Color topTint{1}, bottomTint{0, 0, 1, 1}; ///< multiplied with the ground's colour
    bool castShadow = false;

    /// Returns false for GPUs whose drivers report the required features but fail to run the shader.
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

    std::optional<engine::ShaderProgram> growing, drawing; ///< as loaded from the assets
    std::optional<engine::ShaderProgram> ownGrowing; ///< copy of `growing`, while this component is enabled
    engine::Ref<engine::ProceduralRenderer> blades;
    std::shared_ptr<engine::GpuBuffer> sourceVertBuffer, drawBuffer, argsBuffer;
    int dispatchSize = 0;
    std::vector<engine::Ref<ShaderInteractor>> interactors; ///< those that existed when this component was enabled

    BOOST_DESCRIBE_CLASS(GrassComputeScript, (Component),
                         (disableGOIfNotSupported, grassPainter, computeShader, material, allowedBladesPerVertex,
                          allowedSegmentsPerBlade, grassRandomHeight, bladeRadius, bladeForwardAmount, bladeCurveAmount,
                          bottomWidth, windSpeed, windStrength, affectStrength, minFadeDistance, maxFadeDistance,
                          topTint, bottomTint, castShadow),
                         (), ())
};

} // namespace games::grass
