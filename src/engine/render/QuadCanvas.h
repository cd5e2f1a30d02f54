#pragma once

#include "engine/render/Canvas.h"
#include "engine/render/GpuTextures.h"
#include "engine/render/PixelArea.h"

namespace engine {

/// Draws sheets of quads into the bound framebuffer.
class QuadCanvas {
public:
    explicit QuadCanvas(GpuTextures& textures);
    /// Draws only inside `area`.
    void Draw(const QuadSheet& sheet, glm::ivec2 pixels, const PixelArea& area);

private:
    void Upload(const QuadSheet& sheet);
    void ReserveQuads(size_t count);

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
