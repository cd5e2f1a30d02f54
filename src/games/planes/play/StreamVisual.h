#pragma once

#include "engine/render/Mesh.h"
#include "engine/render/Visual.h"
#include "games/planes/play/Stream.h"

namespace games::planes {

/// Base of what shows the stream, made of pieces that follow its course.
class StreamVisual : public engine::Visual {
public:
    engine::Ref<Stream> stream;

    engine::Bounds LocalBounds() const override { return {}; }
    engine::Bounds WorldBounds() const override { return {GetTransform().Position(), glm::vec3(100, 100, 1)}; }
    engine::Mesh* GetMesh() const override { return stream && !stream->Edges().empty() ? quad.get() : nullptr; }

protected:
    /// A piece from one place to another, of this height at both ends.
    engine::Instance Piece(const engine::CameraView& view, glm::vec2 from, glm::vec2 to, float height) const;

private:
    engine::MeshRef quad = engine::Mesh::Load("quad");

    BOOST_DESCRIBE_CLASS(StreamVisual, (Visual), (stream), (), ())
};

/// An area along the whole stream: all of it, or one of its edges.
class StreamBand : public StreamVisual {
public:
    float low = 0, high = 1; ///< parts of the frame that it begins and ends at
    float below = 0, above = 0; ///< and how far beyond

    void Place(const engine::CameraView& view, std::vector<engine::Instance>& instances) const override;

private:
    BOOST_DESCRIBE_CLASS(StreamBand, (StreamVisual), (low, high, below, above), (), ())
};

/// Light strokes that drift along inside.
class StreamStrokes : public StreamVisual {
public:
    int count = 40;
    glm::vec2 length{1, 2.5f};
    float thickness = 0.06f;

    void Place(const engine::CameraView& view, std::vector<engine::Instance>& instances) const override;

private:
    BOOST_DESCRIBE_CLASS(StreamStrokes, (StreamVisual), (count, length, thickness), (), ())
};

} // namespace games::planes
