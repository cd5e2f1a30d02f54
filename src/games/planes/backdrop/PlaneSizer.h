#pragma once

#include "engine/render/MeshRenderer.h"

namespace games::planes {

/// A strip of the backdrop: a textured rectangle that faces the camera. It is as wide as the view, and moves by
/// scrolling its texture.
class PlaneSizer : public engine::Component {
public:
    /// Vertical position of this object.
    enum class AlignMode {
        None = 0,
        CameraCenter = 1, ///< centred at the camera's height
        CameraBottom = 2, ///< centred slightly above the lower edge of the view; the camera must be at y = 0
        Bottom = 3, ///< lower edge at y = 0
    };

    float scrollSpeed = 0.5f; ///< texture widths per second
    float HeightCoeff = 1; ///< height of this object as a fraction of the view's height
    AlignMode Align = AlignMode::CameraBottom;
    float BottomOffset = 0;

    void Set(float heightCoeff, float bottomOffset) {
        HeightCoeff = heightCoeff;
        BottomOffset = bottomOffset;
    }
    void SetTexture(const engine::TextureRef& texture) { Get<engine::MeshRenderer>()->texture = texture; }

    void OnFrame(float seconds) override;
    void OnLateFrame(float) override;

private:
    float shift = 0; ///< texture offset, 0..1

    BOOST_DESCRIBE_NESTED_ENUM(AlignMode, None, CameraCenter, CameraBottom, Bottom)
    BOOST_DESCRIBE_CLASS(PlaneSizer, (Component), (scrollSpeed, HeightCoeff, Align, BottomOffset), (), ())
};

} // namespace games::planes
