#include "engine/render/Mesh.h"

#include "engine/assets/AssetFiles.h"
#include "engine/core/Log.h"
#include "engine/render/AssetCache.h"
#include "engine/render/GpuMeshes.h"
#include "engine/render/MeshFile.h"
#include "engine/render/Primitives.h"

namespace engine {

/// Loads a model file, or one of its objects if the name ends with '#' and the object's name. Reads the file only once:
/// all its objects stay in memory as long as one of them is used.
static std::shared_ptr<Mesh> LoadFile(const std::string& name) {
    static AssetCache<Model> models;
    auto hash = std::min(name.find('#'), name.size());
    auto file = name.substr(0, hash), part = name.substr(std::min(hash + 1, name.size()));
    auto model = models.Get(part.empty() ? file : file + "#", [&] {
        auto text = ReadAsset(file);
        if (!text)
            throw std::runtime_error("no such model");
        return ReadModel(*text, !part.empty());
    });
    auto found = model->find(part);
    if (found == model->end())
        throw std::runtime_error("the model has no object \"" + part + "\"");
    return {model, &found->second};
}

Mesh::Mesh() = default;
Mesh::~Mesh() = default;

Mesh::Mesh(std::vector<Vertex> vertices, std::vector<uint32_t> triangles) {
    Set(std::move(vertices), std::move(triangles));
}

std::shared_ptr<Mesh> Mesh::Load(const std::string& name) {
    static AssetCache<Mesh> cache;
    return cache.Get(name, [&] {
        if (auto solid = MakePrimitive(name))
            return solid;
        try {
            return LoadFile(name);
        } catch (const std::exception& error) {
            Log::Fault(name + ": " + error.what());
            return MakePrimitive("cube");
        }
    });
}

void Mesh::Set(std::vector<Vertex> newVertices, std::vector<uint32_t> newTriangles) {
    for (auto index : newTriangles)
        if (index >= newVertices.size())
            throw std::out_of_range("a triangle refers to a vertex that doesn't exist");
    if (newTriangles.size() % 3)
        throw std::invalid_argument("the number of triangle corners isn't a multiple of 3");
    vertices = std::move(newVertices);
    triangles = std::move(newTriangles);
    gpuData.reset();
    bounds = {};
    if (vertices.empty())
        return;
    glm::vec3 min = vertices[0].position, max = min;
    for (auto& vertex : vertices) {
        min = glm::min(min, vertex.position);
        max = glm::max(max, vertex.position);
    }
    bounds = Bounds::Between(min, max);
}

bool Mesh::IsFlat() const {
    return std::min({bounds.extents.x, bounds.extents.y, bounds.extents.z}) <= 0;
}

void Mesh::ComputeNormals() {
    for (auto& vertex : vertices)
        vertex.normal = glm::vec3(0);
    for (size_t i = 0; i + 2 < triangles.size(); i += 3) {
        Vertex &a = vertices[triangles[i]], &b = vertices[triangles[i + 1]], &c = vertices[triangles[i + 2]];
        glm::vec3 normal = glm::cross(b.position - a.position, c.position - a.position);
        for (auto* corner : {&a, &b, &c})
            corner->normal += normal;
    }
    for (auto& vertex : vertices) {
        float length = glm::length(vertex.normal);
        vertex.normal = length > 0 ? vertex.normal / length : glm::vec3(0, 1, 0);
    }
    gpuData.reset();
}

} // namespace engine
