#pragma once

#include "engine/render/Canvas.h"
#include "engine/render/PixelArea.h"

namespace engine {

/// Finds the part of the screen where new sheets differ from the ones that were drawn last.
class SheetChanges {
public:
    using Sheets = std::vector<std::shared_ptr<const QuadSheet>>;

    /// Returns an empty area if nothing changed. A sheet that was already drawn isn't compared again.
    PixelArea Find(const Sheets& sheets, glm::ivec2 pixels);
    void Remember(const Sheets& sheets);

private:
    struct Quad {
        const QuadRun* run;
        const QuadVertex* corners;
        bool operator==(const Quad& other) const;
    };
    using Quads = std::vector<Quad>;

    static void List(const QuadSheet& sheet, Quads& quads);
    void AddDifferences(const QuadSheet& before, const QuadSheet& after);
    void Add(const Quad& quad);
    bool HasChanged(const std::shared_ptr<Texture>& texture) const;

    Sheets drawn;
    std::vector<std::pair<Texture*, unsigned>> textures; ///< of the drawn sheets, with their versions at that time
    Quads former, latter;
    Rect changed; ///< area found so far in the current sheet, in its units
};

} // namespace engine
