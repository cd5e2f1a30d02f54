#pragma once

#include "engine/render/Mesh.h"
#include "engine/render/Renderer.h"
#include "games/planes/play/LightStream.h"

namespace games::planes {

/// Base class of the components that draw a LightStream as a row of straight segments. The stream shows the range that
/// the player's value must reach during the next few seconds.
class StreamRenderer : public engine::Renderer {
public:
    engine::Ref<LightStream> stream;

    engine::Bounds LocalBounds() const override { return {}; }
    engine::Bounds WorldBounds() const override { return {GetTransform().Position(), glm::vec3(100, 100, 1)}; }
    engine::Mesh* GetMesh() const override {
        return stream && !stream->CrossSections().empty() ? segment.get() : nullptr;
    }

protected:
    /// Returns a segment whose ends are the given cross-sections.
    engine::Instance SegmentInstance(const engine::CameraView& view, const LightStream::CrossSection& left,
                                     const LightStream::CrossSection& right) const;

private:
    /// Returns a quad whose vertices have z = x * y. The third column of an instance's matrix is multiplied by z, so it
    /// can make one end of the quad taller than the other.
    static std::shared_ptr<engine::Mesh> MakeSegmentMesh();

    engine::MeshRef segment = MakeSegmentMesh();

    BOOST_DESCRIBE_CLASS(StreamRenderer, (Renderer), (stream), (), ())
};

/// Draws a coloured band along the stream of light in which the player should keep the craft. By default, the band
/// covers the whole stream.
class StreamBand : public StreamRenderer {
public:
    float low = 0, high = 1; ///< part of the stream that the band covers: 0 is the lower edge, 1 the upper edge
    float below = 0, above = 0; ///< extra height of the band below `low` and above `high`, in world units

    void AddInstances(const engine::CameraView& view, std::vector<engine::Instance>& instances) const override;

private:
    BOOST_DESCRIBE_CLASS(StreamBand, (StreamRenderer), (low, high, below, above), (), ())
};

/// Draws short strokes that move with the stream of light in which the player should keep the craft.
class StreamStrokes : public StreamRenderer {
public:
    int count = 40;
    glm::vec2 length{1, 2.5f};
    float thickness = 0.06f;

    void AddInstances(const engine::CameraView& view, std::vector<engine::Instance>& instances) const override;

private:
    BOOST_DESCRIBE_CLASS(StreamStrokes, (StreamRenderer), (count, length, thickness), (), ())
};

} // namespace games::planes
