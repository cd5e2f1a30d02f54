#pragma once

#include <GLES3/gl31.h>

#include <string>
#include <utility>

namespace engine {

/// The OpenGL context. At most one exists. All GPU objects become invalid when it is destroyed.
namespace Gpu {

bool IsReady();
unsigned ContextVersion(); ///< increases with each new context
void SetReady(bool ready);
std::string Name(); ///< name of the GPU, or of the software renderer; empty if there is no context

/// Compiles and links a shader program. If this fails, throws std::runtime_error with the compiler's messages.
GLuint Compile(const std::string& vertex, const std::string& fragment);
GLuint CompileCompute(const std::string& source);

} // namespace Gpu

enum class GpuObjectKind { Buffer, Texture, Framebuffer, Renderbuffer, VertexArray, Program, Sampler };

/// Owns one OpenGL object.
class GpuObject {
public:
    GpuObject() = default;
    explicit GpuObject(GpuObjectKind kind); ///< creates an object of any kind except Program
    GpuObject(GpuObjectKind kind, GLuint id) : kind(kind), id(id), contextVersion(Gpu::ContextVersion()) {}
    GpuObject(GpuObject&& other) noexcept
        : kind(other.kind), id(std::exchange(other.id, 0)), contextVersion(other.contextVersion) {}
    GpuObject& operator=(GpuObject&& other) noexcept {
        std::swap(kind, other.kind);
        std::swap(id, other.id);
        std::swap(contextVersion, other.contextVersion);
        return *this;
    }
    ~GpuObject();

    /// Returns false if there is no OpenGL object, or if its context no longer exists.
    bool IsAlive() const { return id && Gpu::IsReady() && contextVersion == Gpu::ContextVersion(); }
    operator GLuint() const { return id; }

private:
    GpuObjectKind kind = GpuObjectKind::Buffer;
    GLuint id = 0;
    unsigned contextVersion = 0;
};

} // namespace engine
