#pragma once

#include "widgets/Widget.h"

namespace widgets {

enum class Sorting { None, Alphabetic };
BOOST_DESCRIBE_ENUM(Sorting, None, Alphabetic)

/// Arranges the active children of its object in cells of the same size, starting at the upper left.
class Grid : public engine::Component {
public:
    Sorting sorting = Sorting::None; ///< None keeps the children's order, Alphabetic sorts them by name
    /// Point of the grid that is placed at the object's position. TopLeft is the centre of the top left cell.
    Pivot pivot = Pivot::TopLeft;
    int maxPerLine = 0; ///< 0 puts all children into one line
    float cellWidth = 200, cellHeight = 200;
    bool needsReposition = true; ///< set this to call Reposition() in the next frame

    void Reposition(); ///< arranges the children immediately, not in the next frame
    std::vector<engine::Object*> GetChildList() const;

    void OnFrame(float) override;

private:
    BOOST_DESCRIBE_CLASS(Grid, (Component), (sorting, pivot, maxPerLine, cellWidth, cellHeight, Reposition), (), ())
};

} // namespace widgets
