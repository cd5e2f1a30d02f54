#pragma once

#include "widgets/drawing/SpriteFill.h"
#include "widgets/Widget.h"

namespace widgets {

/// Shows a sprite, a texture or a part of a texture. Use sprite="plain" to fill the rectangle with a colour.
///
///     <Image sprite="button" type="Sliced" color="#FF7010"/>
class Image : public Widget, public SpriteSettings {
public:
    using SpriteSettings::type;

    /// Replaces the current texture or sprite. If the new one is null, the material's texture is shown.
    void SetTexture(std::shared_ptr<engine::Texture> shown);
    void SetSprite(std::shared_ptr<Sprite> shown);
    /// Replaces the current sprite with the sprite of the same name in this atlas. If the atlas doesn't contain it,
    /// shows the atlas's first sprite.
    void SetAtlas(const std::string& name);
    std::shared_ptr<engine::Texture> GetTexture() override;

    bool HasBorder() const { return Border() != glm::vec4(0); }
    glm::vec4 Border() const; ///< widths of the borders in pixels: left, bottom, right, top
    float PixelSize() const { return UsesSprite() ? sprite->pixelSize : 1; }
    int MinWidth() const override { return MinLength(0); }
    int MinHeight() const override { return MinLength(1); }
    /// Resizes the widget to the size of its picture. Tiled images, and sliced ones with borders, keep their size.
    void MakePixelPerfect() override;

    void SetFillCenter(bool on) { centerType = on ? AdvancedType::Sliced : AdvancedType::Invisible; }
    bool FillCenter() const { return centerType != AdvancedType::Invisible; }

    engine::Rect DrawingDimensions() const; ///< the rectangle that the image fills, in the widget's local coordinates
    void OnFill(Geometry& geometry) override;
    bool IsPremultiplied() const override;

protected:
    void BeforeRefresh() override;
    bool HasAppearanceChanged() override { return settingsAtFill != static_cast<const SpriteSettings&>(*this); }

private:
    bool UsesSprite() const { return sprite && !texture; }
    glm::vec4 Padding() const { return UsesSprite() ? sprite->padding : glm::vec4(0); }
    int MinLength(int axis) const;
    glm::vec2 PictureSize() const;
    void SubtractSpritePadding(engine::Rect& rect) const;
    void SubtractRoundingPixel(engine::Rect& rect) const;

    SpriteSettings settingsAtFill;
    bool wasAspectFixed = false; ///< value of `fixedAspect` at the last BeforeRefresh()

    BOOST_DESCRIBE_CLASS(Image, (Widget, SpriteSettings), (SetAtlas, SetFillCenter), (), ())
};

using CustomUIBasicSprite = Image;
using CustomUISprite = Image;
using CustomUITexture = Image;

} // namespace widgets
