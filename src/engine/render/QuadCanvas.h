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
    /// Draws the part of the draw list that is inside `area`. `pixels` is the size of the framebuffer. Set
    /// `widenThinLines` if the framebuffer is smaller than the simulated phone's screen. Thin lines, such as carets and
    /// underlines, are then at least one pixel wide. Otherwise, some of them would be invisible.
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
