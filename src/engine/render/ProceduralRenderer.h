#pragma once

#include "engine/render/Renderer.h"
#include "engine/render/ShaderProgram.h"

namespace engine {

/// Draws triangles that a shader program computes. Reads their number from `arguments`, a buffer in GPU memory, so that
/// the CPU doesn't have to know it.
class ProceduralRenderer : public Renderer {
public:
    std::optional<ShaderProgram> program;
    /// The arguments of glDrawArraysIndirect(): vertex count, instance count, first vertex, 0.
    std::shared_ptr<GpuBuffer> arguments;
    Bounds worldBounds;
    bool castsShadow = false;

    Bounds LocalBounds() const override { return {}; }
    Bounds WorldBounds() const override { return worldBounds; }
    Mesh* GetMesh() const override { return nullptr; }

private:
    BOOST_DESCRIBE_CLASS(ProceduralRenderer, (Renderer), (), (), ())
};

} // namespace engine
