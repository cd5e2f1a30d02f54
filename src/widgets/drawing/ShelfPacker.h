#pragma once

#include <glm/vec2.hpp>

#include <algorithm>
#include <optional>
#include <vector>

namespace widgets {

/// Packs small images into a large one. Images of about the same height are placed side by side in a row, called a
/// shelf.
class ShelfPacker {
public:
    ShelfPacker() = default;
    ShelfPacker(int width, int height) : width(width), height(height) {}

    void Grow(int newHeight) { height = newHeight; }

    std::optional<glm::ivec2> Add(glm::ivec2 size) {
        Shelf* best = nullptr;
        for (auto& shelf : shelves) {
            bool fits = shelf.height >= size.y && shelf.used + size.x <= width;
            if (fits && shelf.height <= size.y + size.y / 4 + 4 && (!best || shelf.height < best->height))
                best = &shelf;
        }
        if (!best) {
            int bottom = shelves.empty() ? 0 : shelves.back().bottom + shelves.back().height;
            if (size.x > width || bottom + size.y > height)
                return std::nullopt;
            best = &shelves.emplace_back(Shelf{bottom, size.y, 0});
        }
        glm::ivec2 place(best->used, best->bottom);
        best->used += size.x;
        return place;
    }

private:
    struct Shelf {
        int bottom = 0, height = 0, used = 0;
    };

    int width = 0, height = 0;
    std::vector<Shelf> shelves;
};

} // namespace widgets
