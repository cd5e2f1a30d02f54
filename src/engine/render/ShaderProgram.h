#pragma once

#include "engine/render/GpuBuffer.h"
#include "engine/render/Texture.h"

#include <glm/glm.hpp>

#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace engine {

using ShaderValue = std::variant<int, float, glm::vec4, glm::mat4, std::vector<glm::vec4>, std::shared_ptr<Texture>,
                                 std::shared_ptr<GpuBuffer>>;

/// Uniforms, textures and buffers for shader programs, by name. To bind a buffer, use the name of its storage block in
/// the shader, or the name of an atomic counter that the buffer contains.
class ShaderValues {
public:
    void Set(std::string_view name, ShaderValue value);
    const ShaderValue* Find(std::string_view name) const;
    const std::vector<std::pair<std::string, ShaderValue>>& All() const { return values; }

    static ShaderValues& Global(); ///< values that are set in every program

private:
    std::vector<std::pair<std::string, ShaderValue>> values;
};

/// A custom shader program in GLSL ES 3.1. The version line is added to the source automatically. Copies share the
/// compiled program, but each copy has its own `values`.
class ShaderProgram {
public:
    static ShaderProgram MakeComputeProgram(std::string source);
    /// Returns a program that draws triangles from buffers. The uniforms `toClip`, `cameraPosition`, `haze` and
    /// `hazeRange` are set automatically. To transform a world position to clip space, subtract `cameraPosition`, then
    /// multiply by `toClip`.
    static ShaderProgram MakeDrawProgram(std::string vertex, std::string fragment);

    /// Returns false if there is no display or the source can't be compiled. Logs the compiler's messages.
    bool EnsureCompiled() const;
    glm::ivec3 WorkGroupSize() const;
    void Run(int groupsX, int groupsY = 1, int groupsZ = 1) const;

    ShaderValues values;

private:
    friend class SceneDrawer;
    struct SharedProgram;
    explicit ShaderProgram(std::shared_ptr<SharedProgram> program) : sharedProgram(std::move(program)) {}
    unsigned Use() const; ///< makes the program current, sets its values, and returns its OpenGL name
    void Apply(const ShaderValues& source, int& textures) const;
    void BindBuffer(const std::string& name, const GpuBuffer& buffer) const;

    std::shared_ptr<SharedProgram> sharedProgram;
};

} // namespace engine
