#pragma once

#include "engine/render/ProceduralRenderer.h"
#include "games/grass/GrassPainter.h"
#include "games/grass/ShaderInteractor.h"

namespace games::grass {

/// Grass that moves in the wind. A GrassPainter places the tufts. In each frame, a compute shader creates their blades.
///
///     <object name="grass" layer="1"><GrassPainter ground="#hill" density="4"/><GrassComputeScript/></object>
///
/// Up to sixteen objects with a ShaderInteractor bend the grass. If the scene has a RenderTerrainMap, the grass takes
/// its colours and its brightness from the ground. See the shaders for the exact effect of the values below.
class GrassComputeScript : public engine::Component {
public:
    /// If true, this object is disabled on GPUs that can't run the compute shader. If false, the GPU isn't checked.
    bool disableGOIfNotSupported = true;
    engine::Ref<GrassPainter> grassPainter; ///< if null, the GrassPainter on this object is used
    std::string computeShader = "kit/grass/grow.comp";
    std::string material = "kit/grass/blade"; ///< path of the .vert and .frag shaders, without the extension

    int allowedBladesPerVertex = 4; ///< number of blades of grass at each vertex of grassPainter's mesh
    int allowedSegmentsPerBlade = 5;
    float grassRandomHeight = 0.25f;
    float bladeRadius = 0.2f; ///< radius of the area around a vertex in which its blades grow, in world units
    float bladeForwardAmount = 0.38f;
    float bladeCurveAmount = 2;
    float bottomWidth = 0.1f;
    float windSpeed = 10; ///< speed at which gusts cross the grass, in world units per second
    float windStrength = 0.05f;
    float affectStrength = 1; ///< how strongly each ShaderInteractor bends the grass
    /// Distances from the main camera between which the grass fades out, in world units.
    float minFadeDistance = 40, maxFadeDistance = 60;
    /// Colours of the tip and the base of a blade, multiplied by the ground's colour.
    engine::Color topTint{1}, bottomTint{0, 0, 1, 1};
    bool castShadow = false;

    /// Returns false for Mali GPUs, whose drivers report the required features but fail to run the shader.
    static bool IsSupportedGpu(std::string gpuName);

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    bool EnsureSupported();
    void MakeBuffers();
    void SetShaderValues();
    void CollectInteractors();
    void Grow();
    void SetShaderInteractors();

    std::optional<engine::ShaderProgram> growShader, drawShader; ///< as loaded from the assets
    std::optional<engine::ShaderProgram> growShaderInstance; ///< copy of `growShader` with this component's parameters
    engine::Ref<engine::ProceduralRenderer> blades;
    std::shared_ptr<engine::GpuBuffer> sourceVertBuffer, drawBuffer, argsBuffer;
    int workGroupCount = 0;
    double timeWhenEnabled = 0; ///< as returned by Clock::Time()
    /// ShaderInteractor components that existed when this component was enabled.
    std::vector<engine::Ref<ShaderInteractor>> interactors;

    BOOST_DESCRIBE_CLASS(GrassComputeScript, (Component),
                         (disableGOIfNotSupported, grassPainter, computeShader, material, allowedBladesPerVertex,
                          allowedSegmentsPerBlade, grassRandomHeight, bladeRadius, bladeForwardAmount, bladeCurveAmount,
                          bottomWidth, windSpeed, windStrength, affectStrength, minFadeDistance, maxFadeDistance,
                          topTint, bottomTint, castShadow),
                         (), ())
};

} // namespace games::grass
