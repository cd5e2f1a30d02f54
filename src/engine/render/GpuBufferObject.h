#pragma once

#include "engine/render/Gpu.h"
#include "engine/render/GpuBuffer.h"

namespace engine {

struct GpuBuffer::GpuData {
    GpuObject buffer{GpuObjectKind::Buffer};
};

} // namespace engine
