#pragma once

#include "engine/render/Canvas.h"
#include "engine/render/PixelArea.h"

namespace engine {

/// Finds the part of the screen where the draw lists of a new frame differ from those of the last drawn frame.
class DirtyAreaCalculator {
public:
    using DrawLists = std::vector<std::shared_ptr<const DrawList>>;

    /// Returns the area to redraw on a screen of this size, or an empty area if nothing changed. If a draw list is the
    /// same object as in the last drawn frame, only checks whether its textures have changed.
    PixelArea CalculateDirtyArea(const DrawLists& drawLists, glm::ivec2 pixels);
    /// Stores the draw lists of a frame for the next CalculateDirtyArea(). Call this after drawing them.
    void StoreDrawLists(const DrawLists& drawLists);

private:
    struct Quad {
        const QuadBatch* batch;
        const QuadVertex* corners;
        bool operator==(const Quad& other) const;
    };
    using Quads = std::vector<Quad>;

    static void CollectQuads(const DrawList& drawList, Quads& quads);
    void AddDifferences(const DrawList& before, const DrawList& after);
    void Add(const Quad& quad);
    bool HasChanged(const std::shared_ptr<Texture>& texture) const;

    DrawLists drawn; ///< draw lists of the last drawn frame
    /// The textures that the last drawn frame used, each with its Texture::Version() at that time.
    std::vector<std::pair<Texture*, unsigned>> textures;
    Quads previousQuads, currentQuads;
    Rect changed; ///< changed area of the current draw list, in canvas units
};

} // namespace engine
