#pragma once

#include "widgets/Widget.h"

namespace widgets {

enum class Arrangement { Horizontal, Vertical };
BOOST_DESCRIBE_ENUM(Arrangement, Horizontal, Vertical)

enum class Sorting { None, Alphabetic };
BOOST_DESCRIBE_ENUM(Sorting, None, Alphabetic)

/// Puts its object's children into cells of one size, from the upper left on.
class Grid : public engine::Component {
public:
    Arrangement arrangement = Arrangement::Horizontal;
    Sorting sorting = Sorting::None; ///< by the children's order, or by their names
    Pivot pivot = Pivot::TopLeft; ///< the object's place within the block of cells
    int maxPerLine = 0; ///< 0: all in one line
    float cellWidth = 200, cellHeight = 200;
    bool hideInactive = true; ///< inactive children take no cell
    bool repositionNow = true; ///< places them in the next frame

    void Reposition(); ///< at once
    std::vector<engine::Object*> GetChildList() const;

    void OnFrame(float) override;

private:
    BOOST_DESCRIBE_CLASS(Grid, (Component),
                         (arrangement, sorting, pivot, maxPerLine, cellWidth, cellHeight, hideInactive, Reposition), (),
                         ())
};

} // namespace widgets
