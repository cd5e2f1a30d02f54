#pragma once

#include "engine/render/Gpu.h"
#include "engine/render/Mesh.h"

namespace engine {

struct Mesh::GpuData {
    GpuObject layout{GpuObjectKind::VertexArray};
    GpuObject vertices{GpuObjectKind::Buffer};
    GpuObject triangles{GpuObjectKind::Buffer};
};

/// Uploads meshes to the GPU when they are first used.
class GpuMeshes {
public:
    /// Locations of the vertex and instance attributes in the shaders.
    enum AttributeLocation {
        Position,
        Normal,
        Uv,
        VertexColor,
        SmoothNormal,
        InstanceRowX,
        InstanceRowY,
        InstanceRowZ,
        InstanceColor
    };
    static constexpr GLuint vertexSlot = 0;
    static constexpr GLuint instanceSlot = 1; ///< the caller binds a buffer of Instance objects to this slot

    static void Bind(Mesh& mesh);

private:
    static void Upload(Mesh& mesh);
};

} // namespace engine
