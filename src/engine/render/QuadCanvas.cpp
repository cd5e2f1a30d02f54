#include "engine/render/QuadCanvas.h"

#include "engine/render/Texture.h"

#include <cstddef>

namespace engine {

static const char* const vertexSource = R"(#version 310 es
layout(location = 0) in vec2 position;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec4 color;
uniform vec4 view; // xy: lower left corner of the visible rectangle; zw: its size
out vec2 pictureUv;
out vec4 tint;
void main() {
    gl_Position = vec4((position - view.xy) / view.zw * 2.0 - 1.0, 0, 1);
    pictureUv = uv;
    tint = color;
}
)";

static const char* const fragmentSource = R"(#version 310 es
precision highp float;
in vec2 pictureUv;
in vec4 tint;
uniform sampler2D picture;
layout(location = 0) out vec4 result;
void main() {
    result = texture(picture, pictureUv) * tint;
}
)";

QuadCanvas::QuadCanvas(GpuTextures& textures) : textures(textures) {
    program = GpuObject(GpuObjectKind::Program, Gpu::Compile(vertexSource, fragmentSource));
    viewUniform = glGetUniformLocation(program, "view");
    glBindVertexArray(layout);
    glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer);
    for (GLuint location = 0; location < 3; ++location)
        glEnableVertexAttribArray(location);
    auto offset = [](size_t bytes) { return reinterpret_cast<const void*>(bytes); };
    glVertexAttribPointer(0, 2, GL_FLOAT, GL_FALSE, sizeof(QuadVertex), offset(offsetof(QuadVertex, position)));
    glVertexAttribPointer(1, 2, GL_FLOAT, GL_FALSE, sizeof(QuadVertex), offset(offsetof(QuadVertex, uv)));
    glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(QuadVertex), offset(offsetof(QuadVertex, color)));
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer);
    glBindVertexArray(0);
}

/// Returns the batch's clip rectangle in pixels, or the whole framebuffer if the batch isn't clipped.
static PixelArea ClipOf(const QuadBatch& batch, const Rect& view, glm::ivec2 pixels) {
    if (!batch.clip)
        return {{0, 0}, pixels};
    glm::vec2 scale = glm::vec2(pixels) / view.Size();
    return {glm::clamp(glm::round((batch.clip->min - view.min) * scale), glm::vec2(0), glm::vec2(pixels)),
            glm::clamp(glm::round((batch.clip->max - view.min) * scale), glm::vec2(0), glm::vec2(pixels))};
}

static void UseBlending(Blending blending) {
    const bool adds = blending.additive;
    glBlendFuncSeparate(blending.premultiplied ? GL_ONE : GL_SRC_ALPHA, adds ? GL_ONE : GL_ONE_MINUS_SRC_ALPHA,
                        adds ? GL_ZERO : GL_ONE, adds ? GL_ONE : GL_ONE_MINUS_SRC_ALPHA);
}

/// Makes a line at least one pixel wide, so that it is visible wherever it lies. `pixel` is the size of a pixel.
static void WidenThinLine(std::span<QuadVertex, 4> corners, glm::vec2 pixel) {
    constexpr float minWidth = 0.25f; // pixels; narrower quads are meant to be empty, such as a bar at zero
    if (corners[0].color != corners[2].color)
        return; // the soft edge of a line
    glm::vec2 min = corners[0].position, max = min;
    for (auto& corner : corners) {
        min = glm::min(min, corner.position);
        max = glm::max(max, corner.position);
    }
    for (int axis : {0, 1}) {
        const float width = (max[axis] - min[axis]) / pixel[axis], middle = (min[axis] + max[axis]) * 0.5f;
        if (width > minWidth && width < 1)
            for (auto& corner : corners)
                corner.position[axis] = middle + (corner.position[axis] - middle) / width;
    }
}

void QuadCanvas::Draw(const DrawList& drawList, glm::ivec2 pixels, const PixelArea& area, bool widenThinLines) {
    const Rect& view = drawList.view;
    glBindVertexArray(layout);
    if (widenThinLines) {
        widened = drawList.vertices;
        for (size_t first = 0; first < widened.size(); first += 4)
            WidenThinLine(std::span<QuadVertex, 4>(&widened[first], 4), view.Size() / glm::vec2(pixels));
    }
    Upload(widenThinLines ? widened : drawList.vertices);
    glUseProgram(program);
    glUniform4f(viewUniform, view.min.x, view.min.y, view.Size().x, view.Size().y);
    glViewport(0, 0, pixels.x, pixels.y);
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_CULL_FACE);
    glEnable(GL_BLEND);
    glEnable(GL_SCISSOR_TEST);
    size_t nextQuad = 0;
    for (auto& batch : drawList.batches) {
        const size_t first = std::exchange(nextQuad, nextQuad + batch.quadCount);
        const PixelArea part = ClipOf(batch, view, pixels).Intersection(area);
        if (part.IsEmpty())
            continue;
        glScissor(part.min.x, part.min.y, part.Size().x, part.Size().y);
        textures.Bind(0, batch.texture.get());
        UseBlending(batch.blending);
        glDrawElements(GL_TRIANGLES, GLsizei(batch.quadCount * 6), GL_UNSIGNED_INT,
                       reinterpret_cast<const void*>(first * 6 * sizeof(uint32_t)));
    }
    glDisable(GL_SCISSOR_TEST);
    glDisable(GL_BLEND);
    glBindVertexArray(0);
}

void QuadCanvas::Upload(std::span<const QuadVertex> vertices) {
    ReserveQuadIndices(vertices.size() / 4);
    glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer);
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(vertices.size_bytes()), vertices.data(), GL_STREAM_DRAW);
}

void QuadCanvas::ReserveQuadIndices(size_t count) {
    if (count <= indexedQuadCount)
        return;
    indexedQuadCount = std::max<size_t>(count, indexedQuadCount * 2);
    std::vector<uint32_t> indices;
    indices.reserve(indexedQuadCount * 6);
    for (uint32_t first = 0; first < indexedQuadCount * 4; first += 4)
        for (int corner : {0, 1, 2, 0, 2, 3})
            indices.push_back(first + corner);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(indices.size() * sizeof(uint32_t)), indices.data(),
                 GL_STATIC_DRAW);
}

} // namespace engine
