#pragma once

#include "engine/render/Canvas.h"
#include "engine/render/GpuTextures.h"
#include "engine/render/PixelArea.h"

#include <span>

namespace engine {

/// Draws a UI screen's draw list into the bound framebuffer.
class QuadCanvas {
public:
    explicit QuadCanvas(GpuTextures& textures);
    /// Draws the part of the draw list inside `area`. `pixels` is the size of the framebuffer. If it is smaller than
    /// the simulated phone's resolution, set `widenThinLines`. Otherwise, carets, underlines and the grids of charts
    /// disappear wherever they lie between the centres of two pixels.
    void Draw(const DrawList& drawList, glm::ivec2 pixels, const PixelArea& area, bool widenThinLines = false);

private:
    void Upload(std::span<const QuadVertex> vertices);
    void ReserveQuadIndices(size_t count);

    GpuTextures& textures;
    GpuObject program;
    GpuObject layout{GpuObjectKind::VertexArray};
    GpuObject vertexBuffer{GpuObjectKind::Buffer};
    GpuObject indexBuffer{GpuObjectKind::Buffer};
    GLint viewUniform = 0;
    size_t indexedQuadCount = 0;
    std::vector<QuadVertex> widened; ///< for Draw(), which would otherwise allocate them in each frame
};

} // namespace engine
