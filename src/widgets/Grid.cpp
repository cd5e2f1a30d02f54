#include "widgets/Grid.h"

namespace widgets {

std::vector<engine::Object*> Grid::GetChildList() const {
    auto children = GetObject().Children();
    std::erase_if(children, [](auto* child) { return !child->IsActive(); });
    if (sorting == Sorting::Alphabetic)
        std::ranges::stable_sort(children, {}, [](auto* child) { return child->Name(); });
    return children;
}

void Grid::OnFrame(float) {
    if (needsReposition)
        Reposition();
}

void Grid::Reposition() {
    needsReposition = false;
    auto children = GetChildList();
    const int count = int(children.size()), perLine = maxPerLine > 0 ? maxPerLine : std::max(count, 1);
    const glm::ivec2 cells(std::min(count, perLine), (count + perLine - 1) / perLine);
    // Calculate the position of the top left cell. Positions refer to the centres of cells, so `start` is 0 if `pivot`
    // is TopLeft.
    glm::vec2 share(float(int(pivot) % 3) * 0.5f, float(int(pivot) / 3) * 0.5f);
    glm::vec2 start = glm::max(glm::vec2(cells - 1), glm::vec2(0)) * share * glm::vec2(-cellWidth, cellHeight);
    for (int i = 0; i < count; ++i) {
        const glm::ivec2 cell(i % perLine, i / perLine);
        auto& transform = children[size_t(i)]->transform;
        glm::vec2 place = start + glm::vec2(cell) * glm::vec2(cellWidth, -cellHeight);
        transform.SetLocalPosition({place, transform.LocalPosition().z});
    }
}

} // namespace widgets
