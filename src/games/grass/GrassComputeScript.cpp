#include "games/grass/GrassComputeScript.h"

#include "engine/assets/AssetFiles.h"
#include "engine/core/Clock.h"
#include "engine/core/Format.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/render/Camera.h"
#include "engine/render/Gpu.h"
#include "engine/render/RenderRegistry.h"

namespace games::grass {

using engine::GpuBuffer;
using engine::ShaderProgram;

static constexpr size_t sourceVertStride = 44, drawTriangleStride = 108, indirectArgsStride = 16; ///< sizes in bytes

/// A tuft of grass, as stored in the buffer of the compute shader. The shader declares the buffer as an array of
/// floats, because GLSL would align each vec3 to 16 bytes.
struct SourceVertex {
    glm::vec3 position, normal;
    glm::vec2 uv;
    glm::vec3 color;
};
static_assert(sizeof(SourceVertex) == sourceVertStride);

void GrassComputeScript::OnCreated() {
    if (const auto source = engine::ReadAsset(computeShader))
        growShader = ShaderProgram::MakeComputeProgram(*source);
    const auto vertex = engine::ReadAsset(material + ".vert"), fragment = engine::ReadAsset(material + ".frag");
    if (vertex && fragment)
        drawShader = ShaderProgram::MakeDrawProgram(*vertex, *fragment);
}

void GrassComputeScript::OnEnabled() {
    if (!grassPainter)
        grassPainter = Get<GrassPainter>();
    const bool hasRoots = grassPainter && grassPainter->mesh && !grassPainter->mesh->Vertices().empty();
    if (!hasRoots || !growShader || !drawShader || !EnsureSupported())
        return;
    timeWhenEnabled = engine::Clock::Get().Time();
    growShaderInstance = growShader;
    blades = &GetObject().Add<engine::ProceduralRenderer>();
    blades->program = drawShader;
    MakeBuffers();
    SetShaderValues();
    CollectInteractors();
    engine::RenderRegistry::Get().onBeforeDraw.AddUnique({this, &GrassComputeScript::Grow});
}

bool GrassComputeScript::IsSupportedGpu(std::string gpuName) {
    return engine::ToLower(gpuName).find("mali") == std::string::npos;
}

bool GrassComputeScript::EnsureSupported() {
    if (!disableGOIfNotSupported)
        return true;
    const bool shaderExists = growShader->EnsureCompiled();
    const std::string gpu = engine::Gpu::Name();
    const bool isMali = !IsSupportedGpu(gpu);
    if (shaderExists && !isMali)
        return true;
    engine::Log::Info(
        engine::Format("Disable ComputeShader (shaderExists {0}, isMali {1}, gpu {2})", shaderExists, isMali, gpu));
    GetObject().SetActive(false);
    return false;
}

void GrassComputeScript::MakeBuffers() {
    const auto& mesh = *grassPainter->mesh;
    std::vector<SourceVertex> sources;
    for (auto& vertex : mesh.Vertices())
        sources.push_back({vertex.position, vertex.normal, vertex.uv, glm::vec3(vertex.color) / 255.f});
    const int bladesPerVertex = std::max(1, allowedBladesPerVertex);
    const int segments = std::max(1, allowedSegmentsPerBlade);
    sourceVertBuffer = std::make_shared<GpuBuffer>(sources.size() * sourceVertStride);
    sourceVertBuffer->Write(sources);
    drawBuffer =
        std::make_shared<GpuBuffer>(sources.size() * size_t(bladesPerVertex * (2 * segments - 1)) * drawTriangleStride);
    argsBuffer = std::make_shared<GpuBuffer>(indirectArgsStride);
    blades->arguments = argsBuffer;
    blades->program->values.Set("_DrawTriangles", drawBuffer);

    auto& values = growShaderInstance->values;
    values.Set("_SourceVertices", sourceVertBuffer);
    values.Set("_DrawTriangles", drawBuffer);
    values.Set("_IndirectArgsBuffer", argsBuffer);
    values.Set("_NumSourceVertices", int(sources.size()));
    values.Set("_MaxBladesPerVertex", bladesPerVertex);
    values.Set("_MaxSegmentsPerBlade", segments);
    const int groupSize = growShaderInstance->WorkGroupSize().x;
    workGroupCount = (int(sources.size()) + groupSize - 1) / groupSize;
}

void GrassComputeScript::SetShaderValues() {
    const glm::mat4 toWorld = GetTransform().ToWorld();
    engine::Bounds bounds = grassPainter->mesh->GetBounds();
    bounds.extents += 1.f;
    blades->worldBounds = bounds.Transformed(toWorld);
    blades->castsShadow = castShadow;
    blades->program->values.Set("_TopTint", topTint);
    blades->program->values.Set("_BottomTint", bottomTint);

    auto& values = growShaderInstance->values;
    values.Set("_LocalToWorld", toWorld);
    values.Set("_GrassRandomHeight", grassRandomHeight);
    values.Set("_WindSpeed", windSpeed);
    values.Set("_WindStrength", windStrength);
    values.Set("_InteractorStrength", affectStrength);
    values.Set("_BladeRadius", bladeRadius);
    values.Set("_BladeForward", bladeForwardAmount);
    values.Set("_BladeCurve", std::max(bladeCurveAmount, 0.f));
    values.Set("_BottomWidth", bottomWidth);
    values.Set("_MinFadeDist", minFadeDistance);
    values.Set("_MaxFadeDist", maxFadeDistance);
}

void GrassComputeScript::CollectInteractors() {
    interactors.clear();
    for (auto* each : engine::World::Get().FindAll<ShaderInteractor>())
        interactors.emplace_back(each);
}

void GrassComputeScript::Grow() {
    if (!argsBuffer->IsAlive())
        MakeBuffers();
    argsBuffer->Write(std::vector<int>{0, 1, 0, 0});
    auto& values = growShaderInstance->values;
    values.Set("_Time", float(engine::Clock::Get().Time() - timeWhenEnabled));
    if (auto* camera = engine::Camera::Main())
        values.Set("_CameraPositionWS", glm::vec4(camera->GetTransform().Position(), 0));
    if (!interactors.empty())
        SetShaderInteractors();
    growShaderInstance->Run(workGroupCount);
}

void GrassComputeScript::SetShaderInteractors() {
    std::vector<glm::vec4> places;
    for (auto& each : interactors)
        if (each && each->IsActiveAndEnabled())
            places.emplace_back(each->GetTransform().Position(), each->radius);
    growShaderInstance->values.Set("_InteractorsLength", float(places.size()));
    growShaderInstance->values.Set("_PositionsMoving", std::move(places));
}

void GrassComputeScript::OnDisabled() {
    if (!blades)
        return;
    engine::RenderRegistry::Get().onBeforeDraw.Remove({this, &GrassComputeScript::Grow});
    blades->Destroy();
    blades = nullptr;
    growShaderInstance.reset();
    sourceVertBuffer = drawBuffer = argsBuffer = nullptr;
}

} // namespace games::grass
