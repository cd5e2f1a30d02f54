#pragma once

#include <cstddef>
#include <memory>
#include <span>
#include <vector>

namespace engine {

/// Bytes in the graphics memory, for programs that compute there. Needs a display.
class GpuBuffer {
public:
    explicit GpuBuffer(size_t size);
    ~GpuBuffer();

    size_t Size() const { return size; }
    bool IsAlive() const; ///< false when the display was renewed since, and all that it held is gone
    void Write(std::span<const std::byte> bytes, size_t offset = 0);
    template <class T>
    void Write(const std::vector<T>& values) {
        Write(std::as_bytes(std::span(values)));
    }
    std::vector<std::byte> Read() const; ///< waits until the graphics unit has finished; for tests and tools

private:
    friend class ShaderProgram;
    friend class SceneDrawer;
    struct OnGpu;

    size_t size;
    std::unique_ptr<OnGpu> onGpu;
};

} // namespace engine
