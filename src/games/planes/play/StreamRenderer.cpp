#include "games/planes/play/StreamRenderer.h"

#include <cmath>

namespace games::planes {

using engine::Lerp;

std::shared_ptr<engine::Mesh> StreamRenderer::MakeSegmentMesh() {
    const auto quad = engine::Mesh::Load("quad");
    auto vertices = quad->Vertices();
    for (auto& vertex : vertices)
        vertex.position.z = vertex.position.x * vertex.position.y;
    return std::make_shared<engine::Mesh>(std::move(vertices), quad->Triangles());
}

engine::Instance StreamRenderer::SegmentInstance(const engine::CameraView& view, const LightStream::CrossSection& left,
                                                 const LightStream::CrossSection& right) const {
    const auto middleOf = [](const LightStream::CrossSection& section) {
        return glm::vec2(section.x, (section.bottom + section.top) * 0.5f);
    };
    const glm::vec2 from = middleOf(left), to = middleOf(right), middle = (from + to) * 0.5f;
    const float leftHeight = left.top - left.bottom, rightHeight = right.top - right.bottom;
    const glm::mat4 place({to - from, 0, 0}, {0, (leftHeight + rightHeight) * 0.5f, 0, 0},
                          {0, rightHeight - leftHeight, 0, 0}, {middle, GetTransform().Position().z, 1});
    return {place, view.position, color};
}

void StreamBand::AddInstances(const engine::CameraView& view, std::vector<engine::Instance>& instances) const {
    const auto bandAt = [this](const LightStream::CrossSection& section) -> LightStream::CrossSection {
        return {section.x, Lerp(section.bottom, section.top, low) - below,
                Lerp(section.bottom, section.top, high) + above};
    };
    const auto& sections = stream->CrossSections();
    for (size_t i = 0; i + 1 < sections.size(); ++i)
        instances.push_back(SegmentInstance(view, bandAt(sections[i]), bandAt(sections[i + 1])));
}

/// Returns a pseudorandom number from 0 to 1, which is always the same for the same stroke and seed.
static float Draw(int stroke, float seed) {
    const float wild = std::sin(float(stroke) * 12.99f + seed) * 4375.85f;
    return wild - std::floor(wild);
}

void StreamStrokes::AddInstances(const engine::CameraView& view, std::vector<engine::Instance>& instances) const {
    // Strokes that leave the area on its left side appear again on its right side. The area is wider than the stream,
    // so that they are completely outside the screen by then.
    const float left = stream->CrossSections().front().x - length.y / 2, width = stream->Width() + length.y;
    for (int i = 0; i < count; ++i) {
        const float unwrapped = Draw(i, 1) * width - stream->TravelledDistance();
        const float x = unwrapped - std::floor((unwrapped - left) / width) * width;
        const float half = Lerp(length.x, length.y, Draw(i, 2)) * 0.5f;
        const auto strokeAt = [&, lane = 0.06f + 0.88f * Draw(i, 3)](float at) -> LightStream::CrossSection {
            const auto section = stream->At(at);
            const float middle = Lerp(section.bottom, section.top, lane);
            return {at, middle - thickness * 0.5f, middle + thickness * 0.5f};
        };
        instances.push_back(SegmentInstance(view, strokeAt(x - half), strokeAt(x + half)));
    }
}

} // namespace games::planes
