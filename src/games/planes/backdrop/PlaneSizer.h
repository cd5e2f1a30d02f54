#pragma once

#include "engine/render/MeshRenderer.h"

namespace games::planes {

/// A strip of the backdrop, on a plane that faces the camera: as wide as the view, and moving by its picture.
class PlaneSizer : public engine::Component {
public:
    enum class AlignMode {
        None = 0,
        CameraCenter = 1, ///< at the camera's height
        CameraBottom = 2, ///< above the view's lower edge, by a part of its width
        Bottom = 3, ///< stands on y 0
    };

    float scrollSpeed = 0.5f; ///< pictures a second
    float HeightCoeff = 1; ///< part of the view's height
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
    float shift = 0; ///< of the picture, 0..1

    BOOST_DESCRIBE_NESTED_ENUM(AlignMode, None, CameraCenter, CameraBottom, Bottom)
    BOOST_DESCRIBE_CLASS(PlaneSizer, (Component), (scrollSpeed, HeightCoeff, Align, BottomOffset), (), ())
};

} // namespace games::planes
