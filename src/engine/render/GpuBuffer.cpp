#include "engine/render/GpuBufferObject.h"

#include <cstring>
#include <stdexcept>

namespace engine {

GpuBuffer::GpuBuffer(size_t size) : size(size) {
    if (!Gpu::IsReady())
        return;
    gpuData = std::make_unique<GpuData>();
    glBindBuffer(GL_COPY_WRITE_BUFFER, gpuData->buffer);
    std::vector<std::byte> zeros(size);
    glBufferData(GL_COPY_WRITE_BUFFER, GLsizeiptr(size), zeros.data(), GL_DYNAMIC_DRAW);
}

GpuBuffer::~GpuBuffer() = default;

bool GpuBuffer::IsAlive() const {
    return gpuData && gpuData->buffer.IsAlive();
}

void GpuBuffer::Write(std::span<const std::byte> bytes, size_t offset) {
    if (offset > size || bytes.size() > size - offset)
        throw std::out_of_range("the data doesn't fit into the GPU buffer");
    if (!gpuData)
        return;
    glBindBuffer(GL_COPY_WRITE_BUFFER, gpuData->buffer);
    glBufferSubData(GL_COPY_WRITE_BUFFER, GLintptr(offset), GLsizeiptr(bytes.size()), bytes.data());
}

std::vector<std::byte> GpuBuffer::Read() const {
    std::vector<std::byte> bytes(size);
    if (!gpuData || size == 0)
        return bytes;
    glBindBuffer(GL_COPY_READ_BUFFER, gpuData->buffer);
    if (void* mapped = glMapBufferRange(GL_COPY_READ_BUFFER, 0, GLsizeiptr(size), GL_MAP_READ_BIT))
        std::memcpy(bytes.data(), mapped, size);
    glUnmapBuffer(GL_COPY_READ_BUFFER);
    return bytes;
}

} // namespace engine
