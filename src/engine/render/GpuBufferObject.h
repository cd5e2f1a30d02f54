#pragma once

#include "engine/render/Gpu.h"
#include "engine/render/GpuBuffer.h"

namespace engine {

struct GpuBuffer::OnGpu {
    GpuObject buffer{GpuKind::Buffer};
};

} // namespace engine
