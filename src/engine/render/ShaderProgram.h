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

/// Values for programs on the graphics unit, by the names they have there. A buffer's name is that of its block, or of
/// the atomic counter that it holds.
class ShaderValues {
public:
    void Set(std::string_view name, ShaderValue value);
    const ShaderValue* Find(std::string_view name) const;
    const std::vector<std::pair<std::string, ShaderValue>>& All() const { return values; }

    static ShaderValues& Global(); ///< every program sees them

private:
    std::vector<std::pair<std::string, ShaderValue>> values;
};

/// A program of our own for the graphics unit, in its language (GLSL ES 3.1; the version line is added). Copies share
/// the program and have values of their own.
class ShaderProgram {
public:
    static ShaderProgram Computing(std::string source);
    /// Draws triangles out of buffers. `toClip` takes places relative to `cameraPosition`; both are set when used, as
    /// are the camera's `haze` and `hazeRange`.
    static ShaderProgram Drawing(std::string vertex, std::string fragment);

    /// False without a display, or when it can't be compiled, which is logged.
    bool IsUsable() const;
    glm::ivec3 GroupSize() const;
    void Run(int groupsX, int groupsY = 1, int groupsZ = 1) const;

    ShaderValues values;

private:
    friend class SceneDrawer;
    struct Compiled;
    explicit ShaderProgram(std::shared_ptr<Compiled> compiled) : compiled(std::move(compiled)) {}
    unsigned Use() const; ///< with all its values; its name in the graphics unit
    void Apply(const ShaderValues& source, int& textures) const;
    void BindBuffer(const std::string& name, const GpuBuffer& buffer) const;

    std::shared_ptr<Compiled> compiled;
};

} // namespace engine
