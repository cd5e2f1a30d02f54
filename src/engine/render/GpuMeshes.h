#pragma once

#include "engine/render/Gpu.h"
#include "engine/render/Mesh.h"

namespace engine {

struct Mesh::OnGpu {
    GpuObject layout{GpuKind::VertexArray};
    GpuObject vertices{GpuKind::Buffer};
    GpuObject triangles{GpuKind::Buffer};
};

/// Brings meshes to the graphics memory when they are used.
class GpuMeshes {
public:
    /// Where the shaders find a vertex and its instance.
    enum Place { Position, Normal, Uv, VertexColor, Outward, InstanceX, InstanceY, InstanceZ, InstanceColor };
    static constexpr GLuint VertexSlot = 0;
    static constexpr GLuint InstanceSlot = 1; ///< the caller binds a buffer of Instance to it

    static void Bind(Mesh& mesh);

private:
    static void Upload(Mesh& mesh);
};

} // namespace engine
