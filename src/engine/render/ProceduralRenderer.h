#pragma once

#include "engine/render/Renderer.h"
#include "engine/render/ShaderProgram.h"

namespace engine {

/// Draws triangles that a shader program generates. Their number is only stored in GPU memory.
class ProceduralRenderer : public Renderer {
public:
    std::optional<ShaderProgram> program;
    /// The arguments of glDrawArraysIndirect(): vertex count, instance count, first vertex, 0.
    std::shared_ptr<GpuBuffer> arguments;
    Bounds worldBounds;
    bool throwsShadow = false;

    Bounds LocalBounds() const override { return {}; }
    Bounds WorldBounds() const override { return worldBounds; }
    Mesh* GetMesh() const override { return nullptr; }

private:
    BOOST_DESCRIBE_CLASS(ProceduralRenderer, (Renderer), (), (), ())
};

} // namespace engine
