#pragma once

#include "widgets/Widget.h"

namespace widgets {

enum class Arrangement { Horizontal, Vertical };
BOOST_DESCRIBE_ENUM(Arrangement, Horizontal, Vertical)

enum class Sorting { None, Alphabetic };
BOOST_DESCRIBE_ENUM(Sorting, None, Alphabetic)

/// Arranges the children of its object in cells of the same size, starting at the upper left.
class Grid : public engine::Component {
public:
    Arrangement arrangement = Arrangement::Horizontal;
    Sorting sorting = Sorting::None; ///< None keeps the children's order, Alphabetic sorts them by name
    Pivot pivot = Pivot::TopLeft; ///< position of the object's origin in the block of cells
    int maxPerLine = 0; ///< 0 puts all children into one line
    float cellWidth = 200, cellHeight = 200;
    bool hideInactive = true; ///< skips inactive children
    bool repositionNow = true; ///< set this to call Reposition() in the next frame

    void Reposition(); ///< arranges the children now
    std::vector<engine::Object*> GetChildList() const;

    void OnFrame(float) override;

private:
    BOOST_DESCRIBE_CLASS(Grid, (Component),
                         (arrangement, sorting, pivot, maxPerLine, cellWidth, cellHeight, hideInactive, Reposition), (),
                         ())
};

} // namespace widgets
