#pragma once

#include "engine/render/AssetRef.h"
#include "engine/render/Bounds.h"

#include <glm/ext/vector_uint4_sized.hpp>

#include <cstdint>
#include <vector>

namespace engine {

/// A triangle mesh whose front faces are wound clockwise. Can be used without a display.
class Mesh {
public:
    struct Vertex {
        glm::vec3 position{0};
        glm::vec3 normal{0, 1, 0};
        glm::vec2 uv{0}; ///< position in the texture; 0,0 is its lower left corner
        glm::u8vec4 color{255};
    };

    Mesh();
    Mesh(std::vector<Vertex> vertices, std::vector<uint32_t> triangles);
    ~Mesh();
    Mesh(const Mesh&) = delete;

    /// Loads a mesh. `name` is a primitive ("cube", "sphere", "plane", "cylinder", "cone", "capsule", "quad"), a model
    /// file such as "models/tower.obj", or one object in it: "models/tower.obj#door". If the file is missing or
    /// invalid, logs an error and returns a cube.
    static std::shared_ptr<Mesh> Load(const std::string& name);

    const std::vector<Vertex>& Vertices() const { return vertices; }
    const std::vector<uint32_t>& Triangles() const { return triangles; } ///< three indices per triangle
    void Set(std::vector<Vertex> newVertices, std::vector<uint32_t> newTriangles);
    void ComputeNormals(); ///< averages the normals of triangles that share a vertex
    const Bounds& GetBounds() const { return bounds; }
    bool IsFlat() const; ///< true for meshes without volume, such as a quad or plane

private:
    friend class GpuMeshes;
    struct GpuData;

    std::vector<Vertex> vertices;
    std::vector<uint32_t> triangles;
    Bounds bounds;
    std::unique_ptr<GpuData> gpuData;
};

using MeshRef = AssetRef<Mesh>;

} // namespace engine
