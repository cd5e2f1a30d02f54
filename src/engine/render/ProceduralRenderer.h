#pragma once

#include "engine/render/ShaderProgram.h"
#include "engine/render/Visual.h"

namespace engine {

/// Shows triangles that a program on the graphics unit makes; how many is known only there.
class ProceduralRenderer : public Visual {
public:
    std::optional<ShaderProgram> program;
    std::shared_ptr<GpuBuffer> arguments; ///< four whole numbers: vertices, instances, first vertex, 0
    Bounds worldBounds;
    bool throwsShadow = false;

    Bounds LocalBounds() const override { return {}; }
    Bounds WorldBounds() const override { return worldBounds; }
    Mesh* GetMesh() const override { return nullptr; }

private:
    BOOST_DESCRIBE_CLASS(ProceduralRenderer, (Visual), (), (), ())
};

} // namespace engine
