#pragma once

#include "widgets/drawing/SpriteFill.h"
#include "widgets/Widget.h"

namespace widgets {

/// A picture: a sprite, or a texture or part of it. Without one it draws nothing; sprite="plain" is a plain area.
///
///     <Image sprite="button" type="Sliced" color="#FF7010"/>
class Image : public Widget, public SpriteSettings {
public:
    using SpriteSettings::type;

    /// Shows this texture, whatever it showed before; none shows nothing.
    void SetTexture(std::shared_ptr<engine::Texture> shown);
    void SetSprite(std::shared_ptr<Sprite> shown);
    /// Shows the atlas's sprite of the same name as before, else its first one.
    void SetAtlas(const std::string& name);
    std::shared_ptr<engine::Texture> GetTexture() override;

    bool HasBorder() const { return Border() != glm::vec4(0); }
    glm::vec4 Border() const; ///< in pixels: left, bottom, right, top
    float PixelSize() const { return UsesSprite() ? sprite->pixelSize : 1; }
    int MinWidth() const override { return LeastLength(0); }
    int MinHeight() const override { return LeastLength(1); }
    /// The picture's own size, unless it is made to be stretched.
    void MakePixelPerfect() override;

    void SetFillCenter(bool on) { centerType = on ? AdvancedType::Sliced : AdvancedType::Invisible; }
    bool FillCenter() const { return centerType != AdvancedType::Invisible; }

    engine::Rect DrawingDimensions() const; ///< where the picture goes, in the widget's units
    void OnFill(Geometry& geometry) override;
    bool IsPremultiplied() const override;

protected:
    void BeforeFill() override;
    bool LooksChanged() override { return filledSettings != static_cast<const SpriteSettings&>(*this); }

private:
    bool UsesSprite() const { return sprite && !texture; }
    glm::vec4 Padding() const { return UsesSprite() ? sprite->padding : glm::vec4(0); }
    int LeastLength(int axis) const;
    glm::vec2 PictureSize() const;
    void TrimSprite(engine::Rect& rect) const;
    void TrimTexture(engine::Rect& rect) const;

    SpriteSettings filledSettings;
    bool wasFixed = false; ///< the draw region is the picture's

    BOOST_DESCRIBE_CLASS(Image, (Widget, SpriteSettings), (SetAtlas, SetFillCenter), (), ())
};

// The image's names among the screens.

using CustomUIBasicSprite = Image;
using CustomUISprite = Image;
using CustomUITexture = Image;

} // namespace widgets
