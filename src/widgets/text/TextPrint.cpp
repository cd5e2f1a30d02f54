#include "widgets/text/TextCodes.h"
#include "widgets/text/TextLayout.h"

namespace widgets {

using engine::Color;
using engine::Lerp;

constexpr float subscriptDrop = 0.4f, superscriptRise = 0.05f; ///< vertical shifts, as fractions of the font size
constexpr Color noOutlineMark(-1, 1, 1, 0); ///< Label draws quads of this colour without shadow or outline

/// Converts the characters and inline images of a text into quads, after the layout has set their positions.
class TextGeometryBuilder {
public:
    TextGeometryBuilder(TextPrinter& printer, Geometry& out) : printer(printer), out(out) {
        if (auto* font = printer.bitmapFont; font && font->texture)
            pixel = font->uvSize / font->texture->Size();
    }

    void Print(const PlacedItem& item) {
        if (item.kind == PlacedItem::Symbol)
            PrintSymbol(item);
        if (item.kind == PlacedItem::Character)
            PrintCharacter(item);
    }

private:
    void PrintSymbol(const PlacedItem& item) {
        const BitmapFont::Symbol& symbol = *item.symbol;
        const float scale = printer.fontScale;
        float left = item.left + scale * float(symbol.offsetX), right = left + scale * float(symbol.width);
        float high = item.top - scale * float(symbol.offsetY), low = high - scale * float(symbol.height);
        AddQuad({left, low}, {left, high}, {right, high}, {right, low});
        glm::vec2 min = symbol.uvMin, max = min + symbol.uvSize;
        AddUvs({min, {min.x, max.y}, max, {max.x, min.y}});
        Color tint(1, 1, 1, item.color.a);
        if (printer.symbolStyle == SymbolStyle::Colored)
            tint = item.color;
        if (printer.symbolStyle == SymbolStyle::NoOutline)
            tint = noOutlineMark;
        out.colors.insert(out.colors.end(), 4, tint);
    }

    void PrintCharacter(const PlacedItem& item) {
        const TextStyle& style = item.style;
        const bool hasLine = style.underline || style.strike;
        if (!IsSpace(item.character) || hasLine)
            DrawGlyph(item);
        if (hasLine)
            DrawTextDecoration(item);
    }

    /// Returns the offsets of the copies that make a character bold, as multiples of `boldness`.
    static std::span<const glm::vec2> BoldCopyOffsets(const TextStyle& style) {
        static constexpr glm::vec2 boldOffset[] = {{-1, 0}, {1, 0}, {0, -1}, {0, 1}};
        static constexpr glm::vec2 semiBoldOffset[] = {{-1, 0}, {0, 1}};
        static constexpr glm::vec2 single[] = {{0, 0}};
        if (style.bold)
            return boldOffset;
        if (style.semiBold)
            return semiBoldOffset;
        return single;
    }

    void DrawGlyph(const PlacedItem& item) {
        const GlyphInfo& glyph = item.glyph;
        const int mode = item.style.subscriptMode;
        const float shift = (mode == 1   ? -subscriptDrop
                             : mode == 2 ? superscriptRise
                                         : 0) *
                            printer.fontScale * float(printer.fontSize);
        const float low = glyph.v0.y + shift, high = glyph.v1.y + shift;
        float left = item.left + glyph.v0.x, right = item.left + glyph.v1.x;
        float y0 = item.top + low, y1 = item.top + high;
        float shear = item.style.italic ? (y1 - y0) * 0.1f : 0;
        std::array<glm::vec2, 4> uvs{glyph.u0, glyph.u1, glyph.u2, glyph.u3};
        if (printer.bitmapFont) {
            uvs[0] = PixelToUv(glyph.u0);
            uvs[2] = PixelToUv(glyph.u2);
            uvs[1] = {uvs[0].x, uvs[2].y};
            uvs[3] = {uvs[2].x, uvs[0].y};
        }
        for (glm::vec2 direction : BoldCopyOffsets(item.style)) {
            const glm::vec2 copy = direction * boldness;
            AddQuad(copy + glm::vec2(left - shear, y0), copy + glm::vec2(left + shear, y1),
                    copy + glm::vec2(right + shear, y1), copy + glm::vec2(right - shear, y0));
            AddUvs(uvs);
            if (glyph.channel != 0 && glyph.channel != 15)
                out.colors.insert(out.colors.end(), 4, PackChannelIntoColor(glyph.channel, item.color));
            else
                AddColors(item.color, low / printer.fontScale, high / printer.fontScale);
        }
    }

    /// Underlines or strikes out the character with an underscore or hyphen that is stretched to the character's width.
    void DrawTextDecoration(const PlacedItem& item) {
        const float scale = printer.ScaleFor(item.style);
        if (!printer.GetGlyph(item.style.strike ? '-' : '_', item.character, scale))
            return;
        const GlyphInfo& dash = printer.glyph;
        float y0 = item.top + dash.v0.y, y1 = item.top + dash.v1.y;
        if (item.style.underline && printer.useCustomUnderLineHeight) {
            float thinner = ((y1 - y0) - (y1 - y0) * printer.customUnderLineHeightRatio) * 0.5f;
            y0 += thinner;
            y1 -= thinner;
        }
        glm::vec2 u0 = dash.u0, u2 = dash.u2;
        if (printer.bitmapFont) {
            u0 = PixelToUv(u0);
            u2 = PixelToUv(u2);
        }
        float middle = (u0.x + u2.x) * 0.5f;
        for (glm::vec2 direction : BoldCopyOffsets(item.style)) {
            const glm::vec2 copy = direction * boldness;
            AddQuad(copy + glm::vec2(item.left, y0), copy + glm::vec2(item.left, y1), copy + glm::vec2(item.next, y1),
                    copy + glm::vec2(item.next, y0));
            AddUvs({{{middle, u0.y}, {middle, u2.y}, {middle, u2.y}, {middle, u0.y}}});
            AddColors(item.color, dash.v0.y / scale, dash.v1.y / scale);
        }
    }

    glm::vec2 PixelToUv(glm::vec2 place) const {
        auto& font = *printer.bitmapFont;
        return {font.uvMin.x + pixel.x * place.x, font.uvMin.y + font.uvSize.y - pixel.y * place.y};
    }

    /// Returns a colour that also encodes which channel of the texture contains the character.
    static Color PackChannelIntoColor(int channel, Color color) {
        Color packed = color * 0.49f;
        if (channel == 1)
            packed.b += 0.51f;
        if (channel == 2)
            packed.g += 0.51f;
        if (channel == 4)
            packed.r += 0.51f;
        if (channel == 8)
            packed.a += 0.51f;
        return packed;
    }

    void AddColors(Color color, float y0, float y1) {
        if (!printer.gradient) {
            out.colors.insert(out.colors.end(), 4, color);
            return;
        }
        const Color bottom = printer.gradientBottom * color, top = printer.gradientTop * color;
        float height = printer.pixelDensity * float(printer.finalSize);
        Color c0 = Lerp(bottom, top, (height + y0) / height), c1 = Lerp(bottom, top, (height + y1) / height);
        out.colors.insert(out.colors.end(), {c0, c1, c1, c0});
    }

    void AddQuad(glm::vec2 a, glm::vec2 b, glm::vec2 c, glm::vec2 d) {
        out.vertices.insert(out.vertices.end(), {a, b, c, d});
    }
    void AddUvs(const std::array<glm::vec2, 4>& uvs) { out.uvs.insert(out.uvs.end(), uvs.begin(), uvs.end()); }

    TextPrinter& printer;
    Geometry& out;
    const float boldness = 0.02f * printer.fontScale * float(printer.fontSize);
    glm::vec2 pixel{0};
};

void CustomPrintedTextUIText::Print(std::u16string_view text, Geometry& geometry) {
    TextGeometryBuilder builder(*this, geometry);
    for (const PlacedItem& item : TextLayout(*this, text).items)
        builder.Print(item);
}

} // namespace widgets
