#include "widgets/text/CustomPrintedTextUIText.h"

namespace widgets {

constexpr float tolerance = 0.01f;

void CustomPrintedTextUIText::PrintApproximateCharacterPositions(std::u16string_view text,
                                                                 std::vector<glm::vec2>& vertices,
                                                                 std::vector<int>& indices) {
    if (text.empty())
        text = u" ";
    Prepare();
    TextStyle style;
    float x = 0, y = 0;
    size_t lineBegin = vertices.size();
    char32_t previous = 0;
    auto add = [&](size_t index) {
        vertices.push_back({x, -y - 0.5f * ScaleFor(style)});
        indices.push_back(int(index));
    };
    auto endLine = [&](float advance) {
        Align(vertices, lineBegin, x - finalSpacingX, 1);
        lineBegin = vertices.size();
        x = 0;
        y += advance;
        previous = 0;
    };
    for (size_t i = 0; i < text.size();) {
        add(i);
        Item item = ItemAt(text, i, style);
        size_t index = i;
        i += item.length;
        if (item.kind == Item::Paragraph)
            endLine(customSpacingY);
        if (item.kind == Item::LineBreak)
            endLine(finalLineHeight);
        if (item.kind == Item::Skipped)
            previous = 0;
        if (item.kind != Item::Symbol && item.kind != Item::Character)
            continue;
        float width = WidthOf(item, previous, style);
        if (width == 0)
            continue;
        width += finalSpacingX;
        if (x + width > float(regionWidth) + tolerance) {
            if (x == 0)
                return;
            endLine(finalLineHeight);
        }
        x += width;
        add(index + 1);
        previous = item.character;
    }
    Align(vertices, lineBegin, x - finalSpacingX, 1);
}

void CustomPrintedTextUIText::PrintExactCharacterPositions(std::u16string_view text, std::vector<glm::vec2>& vertices,
                                                           std::vector<int>& indices) {
    if (text.empty())
        text = u" ";
    Prepare();
    TextStyle style;
    const float height = fontScale * float(fontSize);
    float x = 0, y = 0;
    size_t lineBegin = vertices.size();
    char32_t previous = 0;
    auto endLine = [&](float advance) {
        Align(vertices, lineBegin, x - finalSpacingX, 2);
        lineBegin = vertices.size();
        x = 0;
        y += advance;
        previous = 0;
    };
    for (size_t i = 0; i < text.size();) {
        Item item = ItemAt(text, i, style);
        if (item.kind == Item::Paragraph)
            endLine(customSpacingY);
        if (item.kind == Item::LineBreak)
            endLine(finalLineHeight);
        if (item.kind == Item::Skipped)
            previous = 0;
        if (item.kind == Item::Symbol || item.kind == Item::Character) {
            float width = WidthOf(item, previous, style);
            if (width != 0) {
                float right = x + width + finalSpacingX;
                if (right > float(regionWidth) + tolerance) {
                    if (x == 0)
                        return;
                    endLine(finalLineHeight);
                    continue;
                }
                indices.push_back(int(i));
                vertices.push_back({x, -y - height});
                vertices.push_back({right, -y});
                x = right;
            }
            previous = item.character;
        }
        i += item.length;
    }
    Align(vertices, lineBegin, x - finalSpacingX, 2);
}

int CustomPrintedTextUIText::GetExactCharacterIndex(const std::vector<glm::vec2>& vertices,
                                                    const std::vector<int>& indices, glm::vec2 point, int missed) {
    for (size_t i = 0; i < indices.size(); ++i) {
        glm::vec2 min = vertices[i * 2], max = vertices[i * 2 + 1];
        if (point.x >= min.x && point.x <= max.x && point.y >= min.y && point.y <= max.y)
            return indices[i];
    }
    return missed;
}

int CustomPrintedTextUIText::GetApproximateCharacterIndex(const std::vector<glm::vec2>& vertices,
                                                          const std::vector<int>& indices, glm::vec2 point) {
    size_t best = 0;
    glm::vec2 bestDistance(std::numeric_limits<float>::max());
    for (size_t i = 0; i < vertices.size(); ++i) {
        glm::vec2 distance = glm::abs(point - vertices[i]);
        if (distance.y > bestDistance.y || (distance.y == bestDistance.y && distance.x >= bestDistance.x))
            continue;
        bestDistance = distance;
        best = i;
    }
    return indices.empty() ? 0 : indices[best];
}

/// The caret and the marked part of one text, line by line.
class CaretPrinting {
public:
    CaretPrinting(TextPrinter& printer, int start, int end, std::vector<glm::vec2>* caret,
                  std::vector<glm::vec2>* highlight)
        : printer(printer), first(std::min(start, end)), last(std::max(start, end)), caretIndex(end), caret(caret),
          highlight(highlight), caretBegin(caret ? caret->size() : 0),
          highlightBegin(highlight ? highlight->size() : 0) {}

    void Print(std::u16string_view text) {
        for (size_t i = 0; i < text.size();) {
            auto item = printer.ItemAt(text, i, style);
            if (!caretPlaced && int(i) >= caretIndex)
                PlaceCaret();
            if (item.kind == Item::Paragraph)
                EndLine(int(i), printer.customSpacingY);
            if (item.kind == Item::LineBreak)
                EndLine(int(i), printer.finalLineHeight);
            if (item.kind == Item::Skipped)
                previous = 0;
            if ((item.kind == Item::Character || item.kind == Item::Symbol) && !PassCharacter(int(i), item))
                return;
            i += item.length;
        }
        if (!caretPlaced)
            PlaceCaret();
        FreezeCaret();
        if (selectionOpen)
            CloseSelection();
        else if (highlight && first < int(text.size()) && int(text.size()) == last)
            AddMark();
        AlignHighlight();
    }

private:
    using Item = TextPrinter::Item;
    static constexpr float markWidth = 2;

    float Top() const { return -y; }
    float Bottom() const { return -y - printer.fontScale * float(printer.fontSize); }
    bool IsMarked(int index) const { return index >= first && index < last; }

    void PlaceCaret() {
        caretPlaced = true;
        if (caret)
            caret->insert(caret->end(), {{x - 1, Bottom()}, {x - 1, Top()}, {x + 1, Top()}, {x + 1, Bottom()}});
    }

    void FreezeCaret() {
        if (!caretPlaced || caretFrozen)
            return;
        caretFrozen = true;
        if (caret)
            printer.Align(*caret, caretBegin, x - printer.finalSpacingX, 4);
    }

    void CloseSelection() {
        highlight->insert(highlight->end(), {{lastRight, Top()}, {lastRight, Bottom()}});
        selectionOpen = false;
    }

    /// Shows that a line's end, which has no width, is marked too.
    void AddMark() {
        highlight->insert(highlight->end(),
                          {{x, Bottom()}, {x, Top()}, {x + markWidth, Top()}, {x + markWidth, Bottom()}});
    }

    void AlignHighlight() {
        if (!highlight)
            return;
        if (highlight->size() > highlightBegin)
            printer.Align(*highlight, highlightBegin, x - printer.finalSpacingX, 4);
        highlightBegin = highlight->size();
    }

    void EndLine(int index, float advance) {
        FreezeCaret();
        if (selectionOpen)
            CloseSelection();
        else if (highlight && IsMarked(index))
            AddMark();
        AlignHighlight();
        x = 0;
        previous = 0;
        y += advance;
    }

    bool PassCharacter(int index, const Item& item) {
        float width = printer.WidthOf(item, previous, style);
        if (width == 0)
            return true;
        if (x + width + printer.finalSpacingX > float(printer.regionWidth) + tolerance) {
            if (x == 0)
                return false;
            EndLine(index, printer.finalLineHeight);
        }
        if (highlight && IsMarked(index) && !selectionOpen) {
            highlight->insert(highlight->end(), {{x, Bottom()}, {x, Top()}});
            selectionOpen = true;
        } else if (selectionOpen && !IsMarked(index)) {
            CloseSelection();
        }
        lastRight = x + width;
        x += width + printer.finalSpacingX;
        previous = item.character;
        return true;
    }

    TextPrinter& printer;
    const int first, last, caretIndex;
    std::vector<glm::vec2>* caret;
    std::vector<glm::vec2>* highlight;
    size_t caretBegin, highlightBegin;
    TextStyle style;
    float x = 0, y = 0, lastRight = 0;
    char32_t previous = 0;
    bool caretPlaced = false, caretFrozen = false, selectionOpen = false;
};

void CustomPrintedTextUIText::PrintCaretAndSelection(std::u16string_view text, int start, int end,
                                                     std::vector<glm::vec2>* caret, std::vector<glm::vec2>* highlight) {
    if (text.empty())
        text = u" ";
    Prepare();
    CaretPrinting(*this, start, end, caret, highlight).Print(text);
    colors.clear();
}

} // namespace widgets
