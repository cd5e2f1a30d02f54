#pragma once

#include "engine/render/Mesh.h"
#include "engine/render/Renderer.h"
#include "games/planes/play/Stream.h"

namespace games::planes {

/// Base class of the components that draw a Stream: a band that shows how the target frame will change. They draw it as
/// a row of straight pieces.
class StreamRenderer : public engine::Renderer {
public:
    engine::Ref<Stream> stream;

    engine::Bounds LocalBounds() const override { return {}; }
    engine::Bounds WorldBounds() const override { return {GetTransform().Position(), glm::vec3(100, 100, 1)}; }
    engine::Mesh* GetMesh() const override { return stream && !stream->Edges().empty() ? quad.get() : nullptr; }

protected:
    /// Returns a straight piece of the stream between two points, with the given height.
    engine::Instance Piece(const engine::CameraView& view, glm::vec2 from, glm::vec2 to, float height) const;

private:
    engine::MeshRef quad = engine::Mesh::Load("quad");

    BOOST_DESCRIBE_CLASS(StreamRenderer, (Renderer), (stream), (), ())
};

/// Draws a coloured band along the stream. By default, the band covers the whole stream.
class StreamBand : public StreamRenderer {
public:
    float low = 0, high = 1; ///< lower and upper edge of the band: 0 is the target frame's bottom, 1 its top
    float below = 0, above = 0; ///< world units by which the band extends below `low` and above `high`

    void Place(const engine::CameraView& view, std::vector<engine::Instance>& instances) const override;

private:
    BOOST_DESCRIBE_CLASS(StreamBand, (StreamRenderer), (low, high, below, above), (), ())
};

/// Draws short strokes that move with the stream.
class StreamStrokes : public StreamRenderer {
public:
    int count = 40;
    glm::vec2 length{1, 2.5f};
    float thickness = 0.06f;

    void Place(const engine::CameraView& view, std::vector<engine::Instance>& instances) const override;

private:
    BOOST_DESCRIBE_CLASS(StreamStrokes, (StreamRenderer), (count, length, thickness), (), ())
};

} // namespace games::planes
