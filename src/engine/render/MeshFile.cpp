#include "engine/render/MeshFile.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <map>
#include <stdexcept>

namespace engine {

namespace {

class MeshReader {
public:
    explicit MeshReader(bool meshPerObject) : meshPerObject(meshPerObject) {}

    void ReadLine(std::string_view line) {
        rest = line;
        auto kind = ReadWord();
        if (kind == "v")
            ReadPosition();
        else if (kind == "vt")
            uvs.push_back({ReadNumber(), ReadNumber()});
        else if (kind == "vn")
            normals.push_back(glm::vec3{ReadNumber(), ReadNumber(), -ReadNumber()});
        else if ((kind == "o" || kind == "g") && meshPerObject)
            currentMesh = &meshes[std::string(ReadWord())];
        else if (kind == "f")
            ReadFace();
    }

    std::shared_ptr<Model> Finish() {
        std::erase_if(meshes, [](const auto& entry) { return entry.second.triangles.empty(); });
        if (meshes.empty() && positions.empty())
            throw std::runtime_error("the file contains neither faces nor vertices");
        if (meshes.empty())
            AddPoints(meshes[""]);
        auto model = std::make_shared<Model>();
        for (auto& [name, each] : meshes) {
            Mesh& mesh = (*model)[name];
            mesh.Set(std::move(each.vertices), std::move(each.triangles));
            if (!each.hasNormals && !mesh.Triangles().empty())
                mesh.ComputeNormals();
        }
        return model;
    }

private:
    using Corner = std::array<int, 3>; ///< indices of position, uv and normal; -1 if missing
    struct MeshData {
        std::map<Corner, uint32_t> corners;
        std::vector<Mesh::Vertex> vertices;
        std::vector<uint32_t> triangles;
        bool hasNormals = true;
    };

    void AddPoints(MeshData& mesh) const {
        for (size_t i = 0; i < positions.size(); ++i)
            mesh.vertices.push_back({positions[i], i < normals.size() ? normals[i] : glm::vec3(0, 1, 0),
                                     i < uvs.size() ? uvs[i] : glm::vec2(0), colors[i]});
    }

    std::string_view ReadWord() {
        auto start = std::min(rest.find_first_not_of(" \t\r"), rest.size());
        auto end = std::min(rest.find_first_of(" \t\r", start), rest.size());
        auto word = rest.substr(start, end - start);
        rest.remove_prefix(end);
        return word;
    }

    float ReadNumber() {
        auto word = ReadWord();
        float value = 0;
        auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), value);
        if (error != std::errc() || end != word.data() + word.size() || !std::isfinite(value))
            throw std::runtime_error("expected a number, found \"" + std::string(word) + "\"");
        return value;
    }

    void ReadPosition() {
        float x = ReadNumber(), y = ReadNumber(), z = ReadNumber();
        positions.push_back({x, y, -z});
        glm::u8vec4 color(255);
        if (rest.find_first_not_of(" \t\r") != rest.npos)
            for (int i = 0; i < 3; ++i)
                color[i] = uint8_t(std::clamp(ReadNumber(), 0.f, 1.f) * 255 + 0.5f);
        colors.push_back(color);
    }

    static int ParseIndex(std::string_view text, size_t count) {
        if (text.empty())
            return -1;
        int index = 0;
        std::from_chars(text.data(), text.data() + text.size(), index);
        index = index < 0 ? int(count) + index : index - 1;
        if (index < 0 || index >= int(count))
            throw std::runtime_error("a corner refers to an element that doesn't exist: \"" + std::string(text) + "\"");
        return index;
    }

    uint32_t AddCorner(std::string_view text) {
        std::array<std::string_view, 3> parts;
        for (auto& each : parts) {
            auto slash = std::min(text.find('/'), text.size());
            each = text.substr(0, slash);
            text.remove_prefix(std::min(slash + 1, text.size()));
        }
        Corner corner{ParseIndex(parts[0], positions.size()), ParseIndex(parts[1], uvs.size()),
                      ParseIndex(parts[2], normals.size())};
        if (corner[0] < 0)
            throw std::runtime_error("a corner has no position");
        auto [known, added] = currentMesh->corners.try_emplace(corner, uint32_t(currentMesh->vertices.size()));
        if (!added)
            return known->second;
        Mesh::Vertex vertex{positions[corner[0]], {0, 1, 0}, {0, 0}, colors[corner[0]]};
        if (corner[1] >= 0)
            vertex.uv = uvs[corner[1]];
        if (corner[2] >= 0)
            vertex.normal = normals[corner[2]];
        else
            currentMesh->hasNormals = false;
        currentMesh->vertices.push_back(vertex);
        return known->second;
    }

    /// Reads a polygon and splits it into triangles. Reverses the order of the corners, because, seen from the front,
    /// they are anticlockwise in OBJ files but clockwise in a Mesh.
    void ReadFace() {
        std::vector<uint32_t> face;
        for (auto word = ReadWord(); !word.empty(); word = ReadWord())
            face.push_back(AddCorner(word));
        if (face.size() < 3)
            throw std::runtime_error("a face needs three corners");
        for (size_t i = 2; i < face.size(); ++i)
            currentMesh->triangles.insert(currentMesh->triangles.end(), {face[0], face[i], face[i - 1]});
    }

    const bool meshPerObject;
    std::string_view rest;
    std::vector<glm::vec3> positions;
    std::vector<glm::u8vec4> colors;
    std::vector<glm::vec2> uvs;
    std::vector<glm::vec3> normals;
    std::map<std::string, MeshData> meshes;
    MeshData* currentMesh = &meshes[""]; ///< mesh that new faces are added to
};

} // namespace

std::shared_ptr<Model> ReadModel(std::string_view text, bool meshPerObject) {
    MeshReader reader(meshPerObject);
    for (int line = 1; !text.empty(); ++line) {
        auto end = std::min(text.find('\n'), text.size());
        try {
            reader.ReadLine(text.substr(0, end));
        } catch (const std::runtime_error& error) {
            throw std::runtime_error("line " + std::to_string(line) + ": " + error.what());
        }
        text.remove_prefix(std::min(end + 1, text.size()));
    }
    return reader.Finish();
}

} // namespace engine
