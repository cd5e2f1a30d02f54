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

/// Named values for shader programs. A buffer's name is that of its storage block or of an atomic counter in it.
class ShaderValues {
public:
    void Set(std::string_view name, ShaderValue value);
    const ShaderValue* Find(std::string_view name) const;
    const std::vector<std::pair<std::string, ShaderValue>>& All() const { return values; }

    static ShaderValues& Global(); ///< set in every program

private:
    std::vector<std::pair<std::string, ShaderValue>> values;
};

/// A custom GLSL ES 3.1 program; the version line is added to the source. Copies share the compiled program and have
/// their own values.
class ShaderProgram {
public:
    static ShaderProgram Computing(std::string source);
    /// Draws triangles from buffers. `toClip` takes positions relative to `cameraPosition`. Both are set automatically,
    /// as are the camera's `haze` and `hazeRange`.
    static ShaderProgram Drawing(std::string vertex, std::string fragment);

    /// False without a display, or if the source can't be compiled, which is logged.
    bool IsUsable() const;
    glm::ivec3 GroupSize() const;
    void Run(int groupsX, int groupsY = 1, int groupsZ = 1) const;

    ShaderValues values;

private:
    friend class SceneDrawer;
    struct Compiled;
    explicit ShaderProgram(std::shared_ptr<Compiled> compiled) : compiled(std::move(compiled)) {}
    unsigned Use() const; ///< makes it current with all its values; returns its OpenGL name
    void Apply(const ShaderValues& source, int& textures) const;
    void BindBuffer(const std::string& name, const GpuBuffer& buffer) const;

    std::shared_ptr<Compiled> compiled;
};

} // namespace engine
