#pragma once

#include <GLES3/gl31.h>

#include <string>
#include <utility>

namespace engine {

/// The OpenGL context. At most one exists. All GPU objects become invalid when it is destroyed.
namespace Gpu {

bool IsReady();
unsigned Generation(); ///< increases with each new context
void SetReady(bool ready);

/// Compiles and links a shader program. If this fails, throws std::runtime_error with the compiler's messages.
GLuint Compile(const std::string& vertex, const std::string& fragment);
GLuint CompileCompute(const std::string& source);

} // namespace Gpu

enum class GpuKind { Buffer, Texture, Framebuffer, Renderbuffer, VertexArray, Program, Sampler };

/// Owns one OpenGL object.
class GpuObject {
public:
    GpuObject() = default;
    explicit GpuObject(GpuKind kind); ///< creates an object of any kind except Program
    GpuObject(GpuKind kind, GLuint id) : kind(kind), id(id), generation(Gpu::Generation()) {}
    GpuObject(GpuObject&& other) noexcept
        : kind(other.kind), id(std::exchange(other.id, 0)), generation(other.generation) {}
    GpuObject& operator=(GpuObject&& other) noexcept {
        std::swap(kind, other.kind);
        std::swap(id, other.id);
        std::swap(generation, other.generation);
        return *this;
    }
    ~GpuObject();

    /// Returns false if there is no OpenGL object, or if its context no longer exists.
    bool IsAlive() const { return id && Gpu::IsReady() && generation == Gpu::Generation(); }
    operator GLuint() const { return id; }

private:
    GpuKind kind = GpuKind::Buffer;
    GLuint id = 0;
    unsigned generation = 0;
};

} // namespace engine
