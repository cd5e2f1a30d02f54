#include "engine/render/GpuMeshes.h"

#include "engine/render/Instance.h"

#include <array>
#include <cstddef>
#include <map>

namespace engine {

namespace {

struct GpuVertex {
    Mesh::Vertex vertex;
    glm::vec3 smoothNormal; ///< average of all normals at this position; outlines use it to avoid gaps at edges
};

std::vector<GpuVertex> WithSmoothNormals(const std::vector<Mesh::Vertex>& vertices) {
    std::map<std::array<float, 3>, glm::vec3> sums;
    auto key = [](const Mesh::Vertex& vertex) {
        return std::array{vertex.position.x, vertex.position.y, vertex.position.z};
    };
    for (auto& vertex : vertices)
        sums[key(vertex)] += vertex.normal;
    std::vector<GpuVertex> result;
    result.reserve(vertices.size());
    for (auto& vertex : vertices) {
        glm::vec3 sum = sums[key(vertex)];
        result.push_back({vertex, glm::dot(sum, sum) > 1e-6f ? glm::normalize(sum) : vertex.normal});
    }
    return result;
}

void SetAttributeFormat(GLuint location, GLuint slot, GLint count, size_t offset, GLenum type = GL_FLOAT) {
    glEnableVertexAttribArray(location);
    glVertexAttribFormat(location, count, type, type == GL_UNSIGNED_BYTE, GLuint(offset));
    glVertexAttribBinding(location, slot);
}

} // namespace

void GpuMeshes::Bind(Mesh& mesh) {
    if (!mesh.gpuData || !mesh.gpuData->vertices.IsAlive())
        Upload(mesh);
    glBindVertexArray(mesh.gpuData->layout);
}

void GpuMeshes::Upload(Mesh& mesh) {
    auto& gpu = *(mesh.gpuData = std::make_unique<Mesh::GpuData>());
    glBindVertexArray(gpu.layout);
    auto vertices = WithSmoothNormals(mesh.vertices);
    glBindBuffer(GL_ARRAY_BUFFER, gpu.vertices);
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(vertices.size() * sizeof(GpuVertex)), vertices.data(), GL_STATIC_DRAW);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, gpu.triangles);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(mesh.triangles.size() * sizeof(uint32_t)), mesh.triangles.data(),
                 GL_STATIC_DRAW);
    glBindVertexBuffer(vertexSlot, gpu.vertices, 0, sizeof(GpuVertex));
    SetAttributeFormat(Position, vertexSlot, 3, offsetof(Mesh::Vertex, position));
    SetAttributeFormat(Normal, vertexSlot, 3, offsetof(Mesh::Vertex, normal));
    SetAttributeFormat(Uv, vertexSlot, 2, offsetof(Mesh::Vertex, uv));
    SetAttributeFormat(VertexColor, vertexSlot, 4, offsetof(Mesh::Vertex, color), GL_UNSIGNED_BYTE);
    SetAttributeFormat(SmoothNormal, vertexSlot, 3, offsetof(GpuVertex, smoothNormal));
    for (GLuint row = 0; row < 4; ++row)
        SetAttributeFormat(InstanceRowX + row, instanceSlot, 4, row * sizeof(glm::vec4));
    glVertexBindingDivisor(instanceSlot, 1);
}

} // namespace engine
