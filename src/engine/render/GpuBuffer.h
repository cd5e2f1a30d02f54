#pragma once

#include <cstddef>
#include <memory>
#include <span>
#include <vector>

namespace engine {

/// A buffer in GPU memory for shader programs. Requires a display.
class GpuBuffer {
public:
    explicit GpuBuffer(size_t size);
    ~GpuBuffer();

    size_t Size() const { return size; }
    bool IsAlive() const; ///< false if the GPU context was replaced, which loses the content
    void Write(std::span<const std::byte> bytes, size_t offset = 0);
    template <class T>
    void Write(const std::vector<T>& values) {
        Write(std::as_bytes(std::span(values)));
    }
    std::vector<std::byte> Read() const; ///< waits until the GPU has finished; for tests and tools

private:
    friend class ShaderProgram;
    friend class SceneDrawer;
    struct GpuData;

    size_t size;
    std::unique_ptr<GpuData> gpuData;
};

} // namespace engine
