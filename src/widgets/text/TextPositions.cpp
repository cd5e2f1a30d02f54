#include "widgets/text/TextLayout.h"

namespace widgets {

void CustomPrintedTextUIText::PrintApproximateCharacterPositions(std::u16string_view text,
                                                                 std::vector<glm::vec2>& vertices,
                                                                 std::vector<int>& indices) {
    const float middle = fontScale * float(fontSize) * 0.5f;
    for (const PlacedItem& item : TextLayout(*this, text).items) {
        vertices.push_back({item.CaretBefore(), item.top - middle});
        indices.push_back(int(item.index));
        if (!item.IsPrinted())
            continue;
        vertices.push_back({item.CaretAfter(), item.top - middle});
        indices.push_back(int(item.index + item.length));
    }
}

void CustomPrintedTextUIText::PrintExactCharacterPositions(std::u16string_view text, std::vector<glm::vec2>& vertices,
                                                           std::vector<int>& indices) {
    const float height = fontScale * float(fontSize);
    for (const PlacedItem& item : TextLayout(*this, text).items) {
        if (!item.IsPrinted())
            continue;
        vertices.push_back({item.left, item.top - height});
        vertices.push_back({item.next, item.top});
        indices.push_back(int(item.index));
    }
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

static void AddBoxCorners(std::vector<glm::vec2>& vertices, float left, float right, float top, float height) {
    const float bottom = top - height;
    vertices.insert(vertices.end(), {{left, bottom}, {left, top}, {right, top}, {right, bottom}});
}

void CustomPrintedTextUIText::PrintCaretAndSelection(std::u16string_view text, int start, int end,
                                                     std::vector<glm::vec2>* caret, std::vector<glm::vec2>* highlight) {
    // Width of the mark for a selected line break, in layout units. The line break itself has no width.
    constexpr float markWidth = 2;
    const float height = fontScale * float(fontSize);
    const TextLayout layout(*this, text);
    if (caret && !layout.items.empty()) {
        const auto reached = std::ranges::find_if(layout.items, [&](auto& item) { return int(item.index) >= end; });
        const PlacedItem& place = reached == layout.items.end() ? layout.items.back() : *reached;
        AddBoxCorners(*caret, place.CaretBefore() - 1, place.CaretBefore() + 1, place.top, height);
    }
    if (!highlight)
        return;

    const int first = std::min(start, end), last = std::max(start, end);
    const PlacedItem* begun = nullptr; // first selected character of the current line
    const PlacedItem* marked = nullptr; // last selected character so far
    auto finishLine = [&] {
        if (begun)
            AddBoxCorners(*highlight, std::min(begun->left, marked->left), std::max(begun->right, marked->right),
                          begun->top, height);
        begun = nullptr;
    };
    for (const PlacedItem& item : layout.items) {
        if (begun && item.top != begun->top)
            finishLine();
        const bool isEnd = item.kind == PlacedItem::End;
        if (int(item.index) < first || (isEnd ? first == last || int(item.index) != last : int(item.index) >= last))
            continue;
        if (item.IsPrinted()) {
            begun = begun ? begun : &item;
            marked = &item;
        } else if (!begun && item.kind != PlacedItem::Tag && item.kind != PlacedItem::Skipped) {
            AddBoxCorners(*highlight, item.left, item.left + markWidth, item.top, height);
        }
    }
    finishLine();
}

} // namespace widgets
