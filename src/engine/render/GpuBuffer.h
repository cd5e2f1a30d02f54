#pragma once

#include <cstddef>
#include <memory>
#include <span>
#include <vector>

namespace engine {

/// A buffer in GPU memory for shader programs. Create it after the OpenGL context. Otherwise, Write() has no effect,
/// and Read() returns zeros.
class GpuBuffer {
public:
    explicit GpuBuffer(size_t size);
    ~GpuBuffer();

    size_t Size() const { return size; }
    bool IsAlive() const; ///< false if the buffer's content was lost because the GPU context was replaced
    void Write(std::span<const std::byte> bytes, size_t offset = 0);
    template <class T>
    void Write(const std::vector<T>& values) {
        Write(std::as_bytes(std::span(values)));
    }
    /// Returns the content. Use it only in tests and tools, because it waits for the GPU.
    std::vector<std::byte> Read() const;

private:
    friend class ShaderProgram;
    friend class SceneDrawer;
    struct GpuData;

    size_t size;
    std::unique_ptr<GpuData> gpuData;
};

} // namespace engine
