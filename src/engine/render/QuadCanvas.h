#pragma once

#include "engine/render/Canvas.h"
#include "engine/render/GpuTextures.h"

namespace engine {

/// Draws runs of quads into the bound framebuffer.
class QuadCanvas {
public:
    explicit QuadCanvas(GpuTextures& textures);
    void Draw(const Rect& view, std::span<const QuadRun* const> runs, glm::ivec2 pixels);

private:
    void Upload(std::span<const QuadRun* const> runs);
    void ReserveQuads(size_t count);
    /// False when nothing of the run can be seen.
    bool SetClip(const QuadRun& run, const Rect& view, glm::ivec2 pixels);

    GpuTextures& textures;
    GpuObject program;
    GpuObject layout{GpuKind::VertexArray};
    GpuObject vertexBuffer{GpuKind::Buffer};
    GpuObject indexBuffer{GpuKind::Buffer};
    GLint viewPlace = 0;
    size_t indexedQuads = 0;
    std::vector<QuadVertex> vertices;
};

} // namespace engine
