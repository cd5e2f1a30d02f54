#pragma once

#include "engine/render/Canvas.h"
#include "engine/render/PixelArea.h"

namespace engine {

/// Remembers the sheets of the picture that was drawn last, and finds out which part of it others change.
class SheetChanges {
public:
    using Sheets = std::vector<std::shared_ptr<const QuadSheet>>;

    /// Empty when the picture would look the same. The same sheet is never looked through again.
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
    std::vector<std::pair<Texture*, unsigned>> textures; ///< theirs, as they looked then
    Quads former, latter;
    Rect changed; ///< of the sheet in hand, in its units
};

} // namespace engine
