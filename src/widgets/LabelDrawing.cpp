#include "widgets/Label.h"

namespace widgets {

using engine::Color;

std::shared_ptr<engine::Texture> Label::GetTexture() {
    if (bitmapFont)
        return bitmapFont->texture;
    return font ? font->GetTexture() : nullptr;
}

bool Label::HasAppearanceChanged() {
    return processedVersionAtFill != processedVersion ||
           (!bitmapFont && font && textureVersionAtFill != font->TextureVersion());
}

/// Returns false for scalable fonts, because only bitmap fonts can have premultiplied colours.
bool Label::IsPremultiplied() const {
    return bitmapFont && (bitmapFont->premultipliedAlpha || Widget::IsPremultiplied());
}

void Label::OnFill(Geometry& geometry) {
    if (!IsValid())
        return;
    processedVersionAtFill = processedVersion;
    textureVersionAtFill = !bitmapFont && font ? font->TextureVersion() : 0;
    size_t first = geometry.vertices.size();
    TextPrinter printer;
    UpdateCustomUIText(printer);
    printer.tint = PremultiplyIfNeeded(Color(glm::vec3(color), DrawnAlpha()));
    printer.Print(processedText, geometry);
    ApplyOffset(geometry.vertices, first);
    if (bitmapFont && bitmapFont->packed)
        return;

    // Each iteration appends a copy of the text, and turns the previous copy into a shadow. So the last copy, which is
    // drawn on top, is the text itself.
    static constexpr glm::vec2 directions[] = {{1, -1}, {-1, 1}, {1, 1}, {-1, -1}, {-1, 0}, {1, 0}, {0, 1}, {0, -1}};
    constexpr int copies[] = {0, 1, 4, 8};
    size_t block = first;
    for (int i = 0; i < copies[int(effectStyle)]; ++i) {
        size_t end = geometry.vertices.size();
        if (i > 0)
            block = end - (end - first) / size_t(i + 1);
        ApplyShadow(geometry, block, end, directions[i].x * effectDistance.x, directions[i].y * effectDistance.y);
    }
    if (symbolStyle == SymbolStyle::NoOutline)
        for (auto& each : geometry.colors)
            if (each.r == -1)
                each = Color(1);
    onPostFill(*this, block, geometry);
}

/// Appends a copy of the quads between `start` and `end`, and turns the originals into the shadow of the copy.
void Label::ApplyShadow(Geometry& geometry, size_t start, size_t end, float x, float y) const {
    Color shade = PremultiplyIfNeeded(Color(glm::vec3(effectColor), effectColor.a * DrawnAlpha()));
    for (size_t i = start; i < end; ++i) {
        geometry.vertices.push_back(glm::vec2(geometry.vertices[i]));
        geometry.uvs.push_back(glm::vec2(geometry.uvs[i]));
        geometry.colors.push_back(Color(geometry.colors[i]));
        geometry.vertices[i] += glm::vec2(x, y);
        float alpha = geometry.colors[i].a;
        geometry.colors[i] = Color(glm::vec3(shade), alpha == 1 ? shade.a : shade.a * alpha);
    }
}

/// Moves the text into the label's rectangle. Aligns it with the top, middle or bottom, depending on the pivot.
glm::vec2 Label::ApplyOffset(std::vector<glm::vec2>& vertices, size_t start) const {
    glm::vec2 pivotOffset = PivotOffset();
    glm::vec2 offset =
        glm::roundEven(glm::vec2(-float(Width()) * pivotOffset.x, (1 - pivotOffset.y) * calculatedSize.y));
    for (size_t i = start; i < vertices.size(); ++i)
        vertices[i] += offset;
    return offset;
}

void Label::PrintOverlay(int start, int end, Geometry& caret, Geometry* highlight, Color caretColor,
                         Color highlightColor) {
    caret.Clear();
    if (highlight)
        highlight->Clear();
    if (!IsValid())
        return;
    Process();
    TextPrinter printer;
    UpdateCustomUIText(printer);
    if (start == end)
        highlight = nullptr;
    printer.PrintCaretAndSelection(processedText, start, end, &caret.vertices,
                                   highlight ? &highlight->vertices : nullptr);
    float alpha = FinalAlpha();
    auto finish = [&](Geometry& part, Color shade) {
        ApplyOffset(part.vertices, 0);
        part.uvs.resize(part.vertices.size(), glm::vec2(0.5f));
        part.colors.resize(part.vertices.size(), Color(glm::vec3(shade), shade.a * alpha));
    };
    finish(caret, caretColor);
    if (highlight)
        finish(*highlight, highlightColor);
}

} // namespace widgets
