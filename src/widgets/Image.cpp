#include "widgets/Image.h"

#include "engine/core/Rounding.h"
#include "widgets/drawing/SpriteAtlas.h"

namespace widgets {

using engine::Color;
using engine::Rect;
using engine::RoundHalfEven;

void Image::SetTexture(std::shared_ptr<engine::Texture> shown) {
    sprite = nullptr;
    texture = std::move(shown);
}

void Image::SetSprite(std::shared_ptr<Sprite> shown) {
    texture = nullptr;
    sprite = std::move(shown);
}

void Image::SetAtlas(const std::string& name) {
    SetSprite(SpriteAtlas::Load(name)->GetSprite(sprite ? sprite->name : ""));
}

std::shared_ptr<engine::Texture> Image::GetTexture() {
    if (texture)
        return texture;
    if (sprite)
        return sprite->texture;
    return material ? material->texture : nullptr;
}

glm::vec4 Image::Border() const {
    return UsesSprite() ? sprite->border : border;
}

int Image::MinLength(int axis) const {
    int minLength = axis == 0 ? Widget::MinWidth() : Widget::MinHeight();
    if (type != SpriteType::Sliced && type != SpriteType::Advanced)
        return minLength;
    glm::vec4 edge = Border(), around = Padding();
    int length = RoundHalfEven((edge[axis] + edge[axis + 2]) * PixelSize());
    length += RoundHalfEven((around[axis] + around[axis + 2]) * PixelSize());
    return std::max(minLength, RoundUpToEven(length));
}

/// Returns the picture's size in pixels, including the sprite's transparent padding.
glm::vec2 Image::PictureSize() const {
    if (UsesSprite()) {
        glm::vec4 around = sprite->padding;
        return {float(sprite->width) + around.x + around.z, float(sprite->height) + around.y + around.w};
    }
    auto shown = const_cast<Image*>(this)->GetTexture();
    return shown ? glm::vec2(RoundUpToEven(shown->Width()), RoundUpToEven(shown->Height())) : glm::vec2(0);
}

void Image::MakePixelPerfect() {
    Widget::MakePixelPerfect();
    if (type == SpriteType::Tiled || !GetTexture())
        return;
    if (type != SpriteType::Simple && type != SpriteType::Filled && HasBorder())
        return;
    glm::vec2 size = PictureSize() * PixelSize();
    SetSize(RoundUpToEven(RoundHalfEven(size.x)), RoundUpToEven(RoundHalfEven(size.y)));
}

void Image::SubtractSpritePadding(Rect& rect) const {
    glm::vec4 around = sprite->padding;
    if (type != SpriteType::Simple && sprite->pixelSize != 1)
        around = glm::roundEven(around * sprite->pixelSize);
    glm::vec2 scale(1), size = PictureSize();
    if (size.x > 0 && size.y > 0 && (type == SpriteType::Simple || type == SpriteType::Filled)) {
        around.z += float(int(size.x) & 1);
        around.w += float(int(size.y) & 1);
        scale = glm::vec2(Width(), Height()) / size;
    }
    if (flip == Flip::Horizontally || flip == Flip::Both)
        std::swap(around.x, around.z);
    if (flip == Flip::Vertically || flip == Flip::Both)
        std::swap(around.y, around.w);
    rect.min += scale * glm::vec2(around.x, around.y);
    rect.max -= scale * glm::vec2(around.z, around.w);
}

/// Makes the rectangle one texture pixel narrower if the texture's width is odd, because PictureSize() has rounded the
/// width up to an even number. Does the same for the height.
void Image::SubtractRoundingPixel(Rect& rect) const {
    auto shown = const_cast<Image*>(this)->GetTexture();
    if (!shown || (type != SpriteType::Simple && type != SpriteType::Filled))
        return;
    const bool flipped[] = {flip == Flip::Horizontally || flip == Flip::Both,
                            flip == Flip::Vertically || flip == Flip::Both};
    const int pixels[] = {shown->Width(), shown->Height()}, size[] = {Width(), Height()};
    for (int axis = 0; axis < 2; ++axis) {
        if (pixels[axis] % 2 == 0)
            continue;
        float pixel = float(size[axis]) / float(pixels[axis]);
        if (flipped[axis])
            rect.min[axis] += pixel;
        else
            rect.max[axis] -= pixel;
    }
}

Rect Image::DrawingDimensions() const {
    const glm::vec2 size(Width(), Height());
    Rect rect{-PivotOffset() * size, {}};
    rect.max = rect.min + size;
    if (type != SpriteType::Tiled) {
        if (UsesSprite())
            SubtractSpritePadding(rect);
        else
            SubtractRoundingPixel(rect);
    }
    if (drawRegion == glm::vec4(0, 0, 1, 1))
        return rect;
    const glm::vec4 edge = fixedAspect ? glm::vec4(0) : Border() * PixelSize();
    const glm::vec2 edges(edge.x + edge.z, edge.y + edge.w);
    const glm::vec4 region = glm::clamp(drawRegion, 0.f, 1.f);
    return {glm::mix(rect.min, rect.max - edges, glm::vec2(region.x, region.y)),
            glm::mix(rect.min + edges, rect.max, glm::vec2(region.z, region.w))};
}

void Image::BeforeRefresh() {
    if (std::exchange(wasAspectFixed, bool(fixedAspect)) && !fixedAspect)
        drawRegion = {0, 0, 1, 1};
    glm::vec2 picture = PictureSize(), size(Width(), Height());
    if (!fixedAspect || picture.x <= 0 || picture.y <= 0 || size.x <= 0 || size.y <= 0)
        return;
    float aspect = picture.x / picture.y;
    if (aspect < size.x / size.y) {
        float spare = (size.x - aspect * size.y) / size.x * 0.5f;
        drawRegion = {spare, 0, 1 - spare, 1};
    } else {
        float spare = (size.y - size.x / aspect) / size.y * 0.5f;
        drawRegion = {0, spare, 1, 1 - spare};
    }
}

bool Image::IsPremultiplied() const {
    return UsesSprite() ? sprite->premultipliedAlpha : Widget::IsPremultiplied();
}

void Image::OnFill(Geometry& geometry) {
    settingsAtFill = *this;
    auto shown = GetTexture();
    if (!shown)
        return;
    size_t first = geometry.vertices.size();
    glm::vec4 outer = uvRect, inner = uvRect;
    const glm::vec2 pixels = shown->Size();
    if (UsesSprite()) {
        outer = sprite->OuterUv();
        inner = sprite->InnerUv();
    } else {
        inner += glm::vec4(border.x / pixels.x, border.y / pixels.y, -(border.x + border.z) / pixels.x,
                           -(border.y + border.w) / pixels.y);
    }
    SpriteFill fill{.settings = *this,
                    .area = DrawingDimensions(),
                    .outer = outer,
                    .inner = inner,
                    .border = Border() * PixelSize(),
                    .padding = Padding() * PixelSize(),
                    .tileSize = glm::vec2(inner.z, inner.w) * pixels * PixelSize(),
                    .color = PremultiplyIfNeeded(Color(glm::vec3(color), DrawnAlpha())),
                    .height = float(Height())};
    fill.Fill(geometry);
    onPostFill(*this, first, geometry);
}

} // namespace widgets
