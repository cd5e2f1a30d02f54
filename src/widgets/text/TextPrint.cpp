#include "widgets/text/CustomPrintedTextUIText.h"
#include "widgets/text/TextCodes.h"

namespace widgets {

using engine::Color;
using engine::Lerp;

constexpr float tolerance = 0.01f;
constexpr float subscriptDrop = 0.4f, superscriptRise = 0.05f; ///< of the font size
constexpr Color noOutlineMark(-1, 1, 1, 0); ///< the label gives such quads no effect

/// One text on its way into quads.
class TextPrinting {
public:
    TextPrinting(TextPrinter& printer, Geometry& out) : printer(printer), out(out) {
        lineBegin = out.vertices.size();
        limit = float(printer.regionWidth) + tolerance;
        color = printer.tint;
        bottom = printer.tint * printer.gradientBottom;
        top = printer.tint * printer.gradientTop;
        if (auto* font = printer.bitmapFont; font && font->texture)
            pixel = font->uvSize / font->texture->Size();
    }

    void Print(std::u16string_view text) {
        for (size_t i = 0; i < text.size();) {
            auto item = printer.ItemAt(text, i, style);
            i += item.length;
            if (item.kind == Item::Paragraph)
                BreakLine(printer.customSpacingY);
            if (item.kind == Item::LineBreak)
                BreakLine(printer.finalLineHeight);
            if (item.kind == Item::Tag)
                UpdateColor();
            if (item.kind == Item::Symbol && !PrintSymbol(*item.symbol))
                return;
            if (item.kind == Item::Character && !PrintCharacter(item.character))
                return;
        }
        AlignLine();
    }

private:
    using Item = TextPrinter::Item;

    void AlignLine() {
        if (printer.alignment != Alignment::Left)
            printer.Align(out.vertices, lineBegin, x - printer.finalSpacingX, 4);
        lineBegin = out.vertices.size();
    }

    void BreakLine(float advance) {
        AlignLine();
        previous = 0;
        x = 0;
        y += advance;
    }

    void UpdateColor() {
        auto& colors = printer.colors;
        Color last = colors.back();
        color = style.ignoreColor ? Color(glm::vec3(last), last.a * printer.tint.a) : printer.tint * last;
        color.a *= printer.alpha;
        for (size_t i = 0; i + 2 < colors.size(); ++i)
            color.a *= colors[i].a;
        if (printer.gradient) {
            bottom = printer.gradientBottom * color;
            top = printer.gradientTop * color;
        }
    }

    /// Makes room on the next line when this one is full. False when it would not fit there either.
    bool MakeRoom(float width) {
        if (x + width <= limit)
            return true;
        if (x == 0)
            return false;
        AlignLine();
        x = 0;
        y += printer.finalLineHeight;
        return true;
    }

    bool PrintSymbol(const BitmapFont::Symbol& symbol) {
        float scale = printer.fontScale, width = printer.ScaleFor(style) * float(symbol.advance);
        if (!MakeRoom(width))
            return false;
        float left = x + scale * float(symbol.offsetX), right = left + scale * float(symbol.width);
        float high = -(y + scale * float(symbol.offsetY)), low = high - scale * float(symbol.height);
        AddQuad({left, low}, {left, high}, {right, high}, {right, low});
        glm::vec2 min = symbol.uvMin, max = min + symbol.uvSize;
        AddUvs({min, {min.x, max.y}, max, {max.x, min.y}});
        Color tint(1, 1, 1, color.a);
        if (printer.symbolStyle == SymbolStyle::Colored)
            tint = color;
        if (printer.symbolStyle == SymbolStyle::NoOutline)
            tint = noOutlineMark;
        out.colors.insert(out.colors.end(), 4, tint);
        x += width + printer.finalSpacingX;
        previous = 0;
        return true;
    }

    bool PrintCharacter(char32_t character) {
        float scale = printer.ScaleFor(style);
        if (!printer.GetGlyph(character, previous, scale))
            return true;
        GlyphInfo glyph = printer.glyph;
        float fontHeight = printer.fontScale * float(printer.fontSize);
        float shift = style.subscriptMode == 1 ? -subscriptDrop : style.subscriptMode == 2 ? superscriptRise : 0;
        glyph.v0.y += shift * fontHeight;
        glyph.v1.y += shift * fontHeight;
        if (!MakeRoom(glyph.advance + printer.finalSpacingX))
            return false;
        float begin = x;
        x += glyph.advance + printer.finalSpacingX;
        if (style.subscriptMode)
            x = std::nearbyint(x);
        bool hasLine = style.underline || style.strike;
        if (!IsSpace(character) || hasLine)
            DrawGlyph(glyph, begin);
        if (hasLine)
            DrawLine(character, begin, scale);
        previous = character;
        return true;
    }

    /// Bold characters are drawn several times, a little apart.
    std::span<const glm::vec2> Copies() const {
        static constexpr glm::vec2 boldOffset[] = {{-0.25f, 0}, {0.25f, 0}, {0, -0.25f}, {0, 0.25f}};
        static constexpr glm::vec2 semiBoldOffset[] = {{-0.25f, 0}, {0, 0.25f}};
        static constexpr glm::vec2 single[] = {{0, 0}};
        if (style.bold)
            return boldOffset;
        if (style.semiBold)
            return semiBoldOffset;
        return single;
    }

    void DrawGlyph(const GlyphInfo& glyph, float begin) {
        float left = begin + glyph.v0.x, right = begin + glyph.v1.x;
        float y0 = glyph.v0.y - y, y1 = glyph.v1.y - y;
        float shear = style.italic ? (y1 - y0) * 0.1f : 0;
        std::array<glm::vec2, 4> uvs{glyph.u0, glyph.u1, glyph.u2, glyph.u3};
        if (printer.bitmapFont) {
            uvs[0] = ToTexture(glyph.u0);
            uvs[2] = ToTexture(glyph.u2);
            uvs[1] = {uvs[0].x, uvs[2].y};
            uvs[3] = {uvs[2].x, uvs[0].y};
        }
        for (glm::vec2 copy : Copies()) {
            AddQuad(copy + glm::vec2(left - shear, y0), copy + glm::vec2(left + shear, y1),
                    copy + glm::vec2(right + shear, y1), copy + glm::vec2(right - shear, y0));
            AddUvs(uvs);
            if (glyph.channel != 0 && glyph.channel != 15)
                out.colors.insert(out.colors.end(), 4, PackedColor(glyph.channel));
            else
                AddColors(glyph.v0.y / printer.fontScale, glyph.v1.y / printer.fontScale);
        }
    }

    /// Under or through the character, from a dash stretched to its width.
    void DrawLine(char32_t character, float begin, float scale) {
        if (!printer.GetGlyph(style.strike ? '-' : '_', character, scale))
            return;
        GlyphInfo dash = printer.glyph;
        float y0 = dash.v0.y - y, y1 = dash.v1.y - y;
        if (style.underline && printer.useCustomUnderLineHeight) {
            float thinner = ((y1 - y0) - (y1 - y0) * printer.customUnderLineHeightRatio) * 0.5f;
            y0 += thinner;
            y1 -= thinner;
        }
        glm::vec2 u0 = dash.u0, u2 = dash.u2;
        if (printer.bitmapFont) {
            u0 = ToTexture(u0);
            u2 = ToTexture(u2);
        }
        float middle = (u0.x + u2.x) * 0.5f;
        for (glm::vec2 copy : Copies()) {
            AddQuad(copy + glm::vec2(begin, y0), copy + glm::vec2(begin, y1), copy + glm::vec2(x, y1),
                    copy + glm::vec2(x, y0));
            AddUvs({{{middle, u0.y}, {middle, u2.y}, {middle, u2.y}, {middle, u0.y}}});
            AddColors(dash.v0.y / scale, dash.v1.y / scale);
        }
    }

    glm::vec2 ToTexture(glm::vec2 place) const {
        auto& font = *printer.bitmapFont;
        return {font.uvMin.x + pixel.x * place.x, font.uvMin.y + font.uvSize.y - pixel.y * place.y};
    }

    /// Selects one of the four pictures that share the pixels.
    Color PackedColor(int channel) const {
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

    void AddColors(float y0, float y1) {
        if (!printer.gradient) {
            out.colors.insert(out.colors.end(), 4, color);
            return;
        }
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
    TextStyle style;
    float x = 0, y = 0, limit = 0;
    char32_t previous = 0;
    size_t lineBegin = 0;
    Color color, bottom, top;
    glm::vec2 pixel{0};
};

void CustomPrintedTextUIText::Print(std::u16string_view text, Geometry& geometry) {
    if (text.empty())
        return;
    Prepare();
    colors.push_back(Color(1));
    alpha = 1;
    TextPrinting(*this, geometry).Print(text);
    colors.clear();
}

void CustomPrintedTextUIText::Align(std::vector<glm::vec2>& vertices, size_t indexOffset, float printedWidth,
                                    int elements) const {
    const float width = float(rectWidth);
    float pad = 0;
    if (alignment == Alignment::Right)
        pad = width - printedWidth;
    if (alignment == Alignment::Center) {
        pad = (width - printedWidth) * 0.5f;
        auto isOdd = [](float value) { return std::fmod(std::nearbyint(value), 2.f) != 0; };
        if (pad >= 0 && isOdd(width - printedWidth) != isOdd(width))
            pad += 0.5f * fontScale;
    }
    if (pad > 0)
        for (size_t i = indexOffset; i < vertices.size(); ++i)
            vertices[i].x += pad;
    if (alignment != Alignment::Justified)
        return;

    const size_t count = (vertices.size() - indexOffset) / size_t(elements);
    if (printedWidth < width * 0.65f || (width - printedWidth) * 0.5f < 1 || count < 1)
        return;
    const float scale = width / printedWidth, step = 1 / float(count - 1);
    for (size_t k = 1; k < count; ++k) {
        glm::vec2* corner = &vertices[indexOffset + k * size_t(elements)];
        float x0 = corner[0].x, x1 = corner[elements / 2].x, glyphWidth = x1 - x0;
        float place = float(k) * step;
        float newLeft = std::nearbyint(Lerp(x0 * scale, x1 * scale - glyphWidth, place));
        float newRight = std::nearbyint(Lerp(x0 * scale + glyphWidth, x1 * scale, place));
        for (int i = 0; i < elements; ++i)
            corner[i].x = i < (elements + 1) / 2 ? newLeft : newRight;
    }
}

} // namespace widgets
