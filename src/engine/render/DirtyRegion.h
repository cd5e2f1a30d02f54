#pragma once

#include "engine/render/Canvas.h"
#include "engine/render/PixelArea.h"

namespace engine {

/// Finds the part of the screen where new draw lists differ from the ones that were drawn last.
class DirtyRegion {
public:
    using DrawLists = std::vector<std::shared_ptr<const DrawList>>;

    /// Returns the area to redraw on a screen of this size, or an empty area if nothing changed. If a draw list is the
    /// same object as last time, only checks whether its textures have changed.
    PixelArea Find(const DrawLists& drawLists, glm::ivec2 pixels);
    void Remember(const DrawLists& drawLists);

private:
    struct Quad {
        const QuadRun* run;
        const QuadVertex* corners;
        bool operator==(const Quad& other) const;
    };
    using Quads = std::vector<Quad>;

    static void List(const DrawList& drawList, Quads& quads);
    void AddDifferences(const DrawList& before, const DrawList& after);
    void Add(const Quad& quad);
    bool HasChanged(const std::shared_ptr<Texture>& texture) const;

    DrawLists drawn;
    /// The textures of the last draw lists, with the versions that were drawn.
    std::vector<std::pair<Texture*, unsigned>> textures;
    Quads former, latter;
    Rect changed; ///< changed area found so far in the current draw list, in canvas units
};

} // namespace engine
