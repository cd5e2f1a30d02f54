#include "games/planes/play/StreamRenderer.h"

#include <cmath>

namespace games::planes {

using engine::Lerp;

engine::Instance StreamRenderer::Piece(const engine::CameraView& view, glm::vec2 from, glm::vec2 to,
                                       float height) const {
    const glm::vec2 along = to - from, middle = (from + to) * 0.5f;
    const glm::mat4 place({along, 0, 0}, {0, height, 0, 0}, {0, 0, 1, 0}, {middle, GetTransform().Position().z, 1});
    return {place, view.position, color};
}

void StreamBand::Place(const engine::CameraView& view, std::vector<engine::Instance>& instances) const {
    const auto& edges = stream->Edges();
    for (size_t i = 0; i + 1 < edges.size(); ++i) {
        const auto middleOf = [&](const Stream::Edge& edge) {
            const float bottom = Lerp(edge.bottom, edge.top, low) - below,
                        top = Lerp(edge.bottom, edge.top, high) + above;
            return glm::vec3(edge.x, (bottom + top) * 0.5f, top - bottom);
        };
        const glm::vec3 from = middleOf(edges[i]), to = middleOf(edges[i + 1]);
        instances.push_back(Piece(view, from, to, (from.z + to.z) * 0.5f));
    }
}

/// Returns a pseudorandom number from 0 to 1, which is always the same for the same stroke and seed.
static float Draw(int stroke, float seed) {
    const float wild = std::sin(float(stroke) * 12.99f + seed) * 4375.85f;
    return wild - std::floor(wild);
}

void StreamStrokes::Place(const engine::CameraView& view, std::vector<engine::Instance>& instances) const {
    const float left = stream->Edges().front().x, width = stream->Edges().back().x - left;
    for (int i = 0; i < count; ++i) {
        const float part = Draw(i, 1) - stream->Travelled() / width;
        const float x = left + (part - std::floor(part)) * width;
        const float half = Lerp(length.x, length.y, Draw(i, 2)) * 0.5f;
        const auto placeAt = [&, lane = 0.06f + 0.88f * Draw(i, 3)](float at) {
            const auto edge = stream->At(at);
            return glm::vec2(at, Lerp(edge.bottom, edge.top, lane));
        };
        instances.push_back(Piece(view, placeAt(x - half), placeAt(x + half), thickness));
    }
}

} // namespace games::planes
